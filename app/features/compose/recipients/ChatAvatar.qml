import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// The picture of a chat, or the first letter of its title until the picture is there.
Rectangle {
    id: root

    required property chatRow row

    implicitWidth: 30
    implicitHeight: 30
    radius: 15
    color: Theme.alpha(row.color, 30)

    Label {
        anchors.centerIn: parent
        visible: picture.status !== Loader.Ready || picture.item?.status !== Image.Ready
        text: root.row.initial
        font: Theme.font(13, 700)
        color: root.row.color
        Accessible.ignored: true
    }
    Loader {
        id: picture
        anchors.fill: parent
        active: root.row.avatar
        sourceComponent: RoundImage {
            radius: 15
            source: Pictures.stored(root.row.avatar)
        }
    }
}
