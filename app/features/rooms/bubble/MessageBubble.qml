import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// The bubble of a message: the message that it answers, its banners, what it carries, its text and its time.
T.AbstractButton {
    id: root

    required property bubbleRow row
    // The greatest width that the bubble may take.
    required property real widest
    property RoomMedia media

    readonly property bool isBare: row.kind === "sticker"
    readonly property bool hasText: row.hasText
    readonly property bool hasMeta: hasText || !["sticker", "voice", "audio", "document", "unknown"].includes(row.kind)
    readonly property bool isMetaOver: !hasText && content.isPicture

    signal menuWanted
    signal quotedPressed(id: real)

    objectName: row.isPending ? "pending" : "message-" + row.id
    // A picture takes the whole width, whatever else the bubble holds. The Loaders' items are asked for their
    // widths, since an emptied Loader keeps that of its last item.
    implicitWidth: content.implicitWidth >= widest ? widest
                   : Math.min(widest, Math.max(88, reply.item?.implicitWidth ?? 0, notes.item?.implicitWidth ?? 0, content.implicitWidth,
                                               Math.ceil(words.implicitWidth) + 24, hasMeta ? meta.implicitWidth + 24 : 0))
    implicitHeight: column.height
    Accessible.name: row.spoken
    onClicked: menuWanted()

    // Lies over the content, whose buttons take short presses, so that a long press on them opens the menu, too.
    Item {
        anchors.fill: parent
        z: 1

        PointHandler {
            id: held

            readonly property bool isStill: Math.hypot(point.position.x - point.pressPosition.x, point.position.y - point.pressPosition.y) < 10
        }
        Timer {
            running: held.active && held.isStill
            interval: Application.styleHints.mousePressAndHoldInterval
            onTriggered: root.menuWanted()
        }
    }
    TapHandler {
        acceptedButtons: Qt.RightButton
        acceptedDevices: PointerDevice.Mouse | PointerDevice.TouchPad | PointerDevice.Stylus
        onTapped: root.menuWanted()
    }
    background: BubbleGround {
        color: root.isBare ? "transparent" : ChatTokens.bubble
        line: root.isBare ? "transparent" : Theme.alpha(ChatTokens.accent, 34)
        isTopTight: !root.row.joinsPrevious
        isBottomTight: root.row.endsGroup
        isMirrored: root.LayoutMirroring.enabled

        Ink {
            anchors.fill: parent
            control: root
            color: ChatTokens.accent
            radius: 18
        }
    }
    contentItem: Item {
        Column {
            id: column
            width: parent.width

            Loader {
                id: reply
                width: parent.width
                active: root.row.quoted.id !== 0
                visible: active
                sourceComponent: QuotedPreview {
                    quoted: root.row.quoted
                    isInBubble: true
                    isTopTight: !root.row.joinsPrevious
                    onClicked: root.quotedPressed(root.row.quoted.id)
                }
            }
            Loader {
                id: notes
                width: parent.width
                active: root.row.banners.length > 0
                visible: active
                sourceComponent: Banners { row: root.row }
            }
            BubbleContent {
                id: content
                width: parent.width
                row: root.row
                media: root.media
            }
            TextContent {
                id: words
                x: 12
                width: parent.width - 24
                visible: root.hasText
                topPadding: 8
                row: root.row
                widest: root.widest - 24
                message: root
            }
            Item {
                width: parent.width
                height: meta.height + (root.hasText ? 8 : 14)
                visible: root.hasMeta && !root.isMetaOver
            }
        }
        MessageMeta {
            id: meta
            anchors {
                left: parent.left
                leftMargin: root.isMetaOver ? 12 : parent.width - width - 12
                bottom: parent.bottom
                bottomMargin: root.isMetaOver ? 12 : 6
            }
            visible: root.hasMeta
            row: root.row
            overPicture: root.isMetaOver
        }
    }
}
