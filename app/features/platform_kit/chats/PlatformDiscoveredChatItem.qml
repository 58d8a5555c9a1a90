import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// A chat of one of the user's accounts: what it is, what it can be used for, and the button that adds it.
//
//     PlatformDiscoveredChatItem {
//         width: view.width
//         busy: picker.isAdding
//         onAdded: picker.pick(row.value)
//     }
FocusScope {
    id: root

    required property accountChat row
    // Whether any chat is being added; until then, this one can't be.
    property bool busy

    readonly property bool canAdd: row.isAddable && !row.isAdded

    signal added

    implicitHeight: column.height + 20
    // The button disappears once the chat is added. The keyboard stays at this chat, and Tab goes on from here.
    onCanAddChanged: if (!canAdd && activeFocus) addedMark.forceActiveFocus()

    // A click anywhere on the card adds the chat; the keyboard uses the button.
    CardButton {
        anchors.fill: parent
        radius: 14
        enabled: root.canAdd && !root.busy
        focusPolicy: Qt.NoFocus
        Accessible.ignored: true
        onClicked: root.added()
    }
    Column {
        id: column
        x: 14
        y: 10
        width: parent.width - 28
        spacing: 10

        Item {
            width: parent.width
            height: Math.max(48, title.height)

            PlatformAvatar {
                id: avatar
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                size: 38
                iconSize: 20
                icon: root.row.icon
                tint: Theme.onSurfaceVariant
                color: PlatformDesign.fill
            }
            Label {
                id: title
                anchors {
                    left: avatar.right
                    leftMargin: 12
                    right: ending.left
                    rightMargin: 12
                    verticalCenter: parent.verticalCenter
                }
                text: root.row.title
                font: Theme.font(13, 700)
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
            }
            Item {
                id: ending
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                width: root.canAdd ? add.width : root.row.isAdded ? 23 : 0
                height: parent.height

                AppIcon {
                    id: addedMark
                    anchors.centerIn: parent
                    opacity: root.row.isAdded ? 1 : 0
                    visible: opacity
                    icon: "check_circle_rounded"
                    size: 23
                    color: PlatformDesign.success
                    activeFocusOnTab: activeFocus
                    Accessible.ignored: !visible
                    Accessible.role: Accessible.Graphic
                    Accessible.name: tip.text

                    Behavior on opacity {
                        NumberAnimation { duration: Theme.duration(200) }
                    }
                    HoverHandler { id: pointer }
                    ToolTip {
                        id: tip
                        visible: pointer.hovered
                        text: App.text("افزوده‌شده", "Already added")
                    }
                }
                Button {
                    id: add
                    objectName: "add-" + root.row.value
                    anchors.centerIn: parent
                    opacity: root.canAdd ? 1 : 0
                    visible: opacity
                    focus: true
                    implicitHeight: 48
                    horizontalPadding: 16
                    tonal: true
                    busy: root.row.isBeingAdded
                    enabled: root.canAdd && !root.busy
                    text: App.text("افزودن", "Add")
                    Accessible.name: App.text("افزودن چت", "Add a chat") + "، " + root.row.title
                    onClicked: root.added()

                    Behavior on opacity {
                        NumberAnimation { duration: Theme.duration(200) }
                    }
                }
            }
        }
        ChatMarks {
            width: parent.width
            marks: root.row.marks
        }
        ChatMarks {
            width: parent.width
            marks: root.row.abilities
        }
        ChatNote {
            width: parent.width
            text: root.row.reason
            ink: root.row.isAddable ? Theme.onSurfaceVariant : PlatformDesign.error
        }
        ChatNote {
            objectName: "community-hint-" + root.row.value
            width: parent.width
            icon: "notifications_active_outlined"
            text: root.row.communityHint
        }
    }
}
