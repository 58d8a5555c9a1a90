import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// The frame of photos, GIFs and videos in a bubble: as wide as a bubble gets, with a card
// in their place once the file is gone.
Item {
    id: root

    required property bubbleRow row
    property RoomMedia media
    // The picture's height divided by its width.
    required property real ratio
    property string goneIcon: "image_not_supported_rounded"
    property alias address: kept.address
    default property Component content

    readonly property bool isGone: row.isExpired || !kept.address || kept.isGone
    readonly property bool isPicture: !isGone
    readonly property RoomFile file: kept

    implicitWidth: ChatTokens.maxBubbleWidth(Window.width)
    implicitHeight: (isGone ? place.item.implicitHeight : Math.floor(ratio * place.width)) + 8

    RoomFile {
        id: kept
        media: root.media
        messageId: root.row.id
    }
    Loader {
        id: place
        x: 4
        y: 4
        width: parent.width - 8
        height: parent.height - 8
        sourceComponent: root.isGone ? gone : root.content
    }
    Component {
        id: gone
        GoneCard {
            icon: root.goneIcon
            canRetry: !root.row.isExpired && kept.isGone
            onRetried: kept.askAgain()
        }
    }
}
