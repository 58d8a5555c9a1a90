import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// The message that another one answers, in one line: in the bubble of the answer, or above the composer.
T.AbstractButton {
    id: root

    required property quotedMessage quoted
    property bool isClosable
    // Whether the preview stands at the top of a bubble and takes the shape of its corners.
    property bool isInBubble
    property bool isTopTight

    signal closed

    readonly property bool hasPicture: quoted.thumbnail && !quoted.isDeleted
    readonly property real start: isInBubble ? 15 : 11
    readonly property real around: start + 10 + (hasPicture ? 42 : 0) + (isClosable ? 40 : 0)

    implicitWidth: around + Math.max(heading.implicitWidth, words.implicitWidth + (sign.visible ? 16 : 0))
    implicitHeight: 38 + (isClosable ? 16 : 12)
    Accessible.name: heading.text + ": " + words.text

    background: Item {
        Rectangle {
            anchors.fill: parent
            visible: !root.isInBubble
            color: Theme.alpha(ChatTokens.accent, 16)
        }
        BubbleGround {
            anchors.fill: parent
            visible: root.isInBubble
            color: Theme.alpha(ChatTokens.accent, 16)
            line: "transparent"
            isHead: true
            isTopTight: root.isTopTight
            isMirrored: root.LayoutMirroring.enabled
        }
        Rectangle {
            anchors {
                left: parent.left
                leftMargin: root.isInBubble ? 5 : 0
                top: parent.top
                bottom: parent.bottom
                topMargin: root.isInBubble ? 8 : 0
                bottomMargin: root.isInBubble ? 8 : 0
            }
            width: 3
            radius: root.isInBubble ? 1.5 : 0
            color: root.quoted.isDeleted ? Theme.outline : ChatTokens.accent
        }
        Ink {
            anchors.fill: parent
            control: root
            color: ChatTokens.accent
            ringDistance: -2
        }
    }
    contentItem: Item {
        Loader {
            id: picture
            anchors { left: parent.left; leftMargin: root.start; verticalCenter: parent.verticalCenter }
            width: active ? 34 : 0
            height: 34
            active: root.hasPicture
            sourceComponent: RoundImage {
                source: Pictures.stored(root.quoted.thumbnail)
                radius: 6
            }
        }
        Column {
            anchors {
                left: picture.right
                leftMargin: picture.active ? 8 : 0
                right: parent.right
                rightMargin: root.isClosable ? 44 : 8
                verticalCenter: parent.verticalCenter
            }

            Label {
                id: heading
                width: parent.width
                visible: !root.quoted.isDeleted
                text: App.text("در پاسخ به", "In reply to")
                font: Theme.font(11.5, 800)
                color: ChatTokens.accent
                elide: Text.ElideRight
                Accessible.ignored: true
            }
            Item {
                width: parent.width
                height: words.height

                AppIcon {
                    id: sign
                    anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                    visible: icon
                    icon: root.quoted.isDeleted ? "block_rounded" : root.quoted.icon
                    size: 12
                    color: Theme.alpha(Theme.onSurface, 140)
                }
                Label {
                    id: words
                    anchors { left: parent.left; leftMargin: sign.visible ? 16 : 0; right: parent.right }
                    text: root.quoted.isDeleted ? App.text("پیام حذف شده", "Deleted message") : root.quoted.text
                    isWritten: true
                    font.pixelSize: Theme.bodySmall.pixelSize
                    font.italic: root.quoted.isDeleted
                    color: Theme.alpha(Theme.onSurface, 180)
                    elide: Text.ElideRight
                    Accessible.ignored: true
                }
            }
        }
        ToolButton {
            objectName: "reply-clear"
            anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
            visible: root.isClosable
            icon.name: "close"
            icon.width: 18
            text: App.text("بستن", "Close")
            onClicked: root.closed()
        }
    }
}
