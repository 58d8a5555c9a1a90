import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// A sticker, without a bubble around it.
Loader {
    id: root

    required property bubbleRow row
    property RoomMedia media

    readonly property string address: Files.row(row.message).address

    sourceComponent: row.isExpired || !address ? gone : sticker

    Component {
        id: gone
        GoneCard { implicitWidth: 240 }
    }
    Component {
        id: sticker
        Item {
            readonly property real side: Math.max(110, Math.min(170, 0.38 * Window.width))

            implicitWidth: side
            implicitHeight: side

            MessagePicture {
                id: picture
                anchors.left: parent.left
                width: parent.side
                height: parent.side
                source: Pictures.stored(root.address)
                isMoving: true
                brokenIcon: ""
            }
            ToolButton {
                objectName: "sticker-again-" + root.row.id
                anchors.centerIn: picture
                visible: picture.hasFailed
                icon.name: "refresh_rounded"
                text: App.text("دریافت نشد؛ تلاش مجدد", "Didn't load. Try again")
                onClicked: picture.loadAgain()
            }
        }
    }
}
