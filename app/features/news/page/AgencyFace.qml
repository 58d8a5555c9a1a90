import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// An agency's logo, or a letter while the logo is loading or if there is none.
Rectangle {
    id: root

    required property newsFace face
    property real size: 40

    readonly property bool hasLogo: logo.status === Image.Ready

    implicitWidth: size
    implicitHeight: size
    radius: 0.3 * size
    color: hasLogo ? "white" : Theme.alpha(face.color, 30)

    Label {
        anchors.centerIn: parent
        visible: !root.hasLogo
        text: root.face.letter
        font: Theme.font(0.45 * root.size, 900)
        color: root.face.color
        Accessible.ignored: true
    }
    RoundImage {
        id: logo
        anchors.fill: parent
        radius: root.radius
        source: root.face.logo ? Pictures.stored(root.face.logo) : ""
    }
}
