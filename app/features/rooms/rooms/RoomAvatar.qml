import QtQuick
import Palindorvex.Core
import Palindorvex.Rooms

// A room's round picture, or its initials while there is none.
Item {
    id: root

    required property string title
    required property string address
    property real size: 46

    implicitWidth: size
    implicitHeight: size
    Accessible.ignored: true

    GradientBox {
        anchors.fill: parent
        visible: picture.status !== Image.Ready
        radius: width / 2
        from: RoomFace.from(root.title)
        to: RoomFace.to(root.title)
    }
    Text {
        anchors.centerIn: parent
        visible: picture.status !== Image.Ready
        text: RoomFace.initials(root.title)
        textFormat: Text.PlainText
        font: Theme.font(root.size > 50 ? Math.round(0.35 * root.size) : 14, 800)
        color: "white"
        Accessible.ignored: true
    }
    RoundImage {
        id: picture
        anchors.fill: parent
        radius: width / 2
        source: root.address ? Pictures.stored(root.address) : ""
    }
}
