import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Rooms

// A room's chats on one messenger.
Rectangle {
    id: root

    required property chatsOfMessenger row

    objectName: "room-chats-" + row.messenger
    implicitHeight: column.height + 24
    radius: 14
    color: Theme.surfaceContainerHigh
    border.width: 1
    border.color: Theme.alpha(Theme.outline, 70)

    Column {
        id: column
        x: 12
        y: 12
        width: parent.width - 24
        spacing: 8

        Item {
            width: parent.width
            height: 20

            AppIcon {
                id: logo
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: Messengers.icon(root.row.messenger)
                size: 18
            }
            Label {
                anchors { left: logo.right; leftMargin: 8; right: count.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                text: Messengers.name(root.row.messenger)
                font: Theme.font(13, 800)
                elide: Text.ElideRight
            }
            Label {
                id: count
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                text: App.digits(root.row.count)
                font: Theme.font(12, 700)
                color: Theme.onSurfaceVariant
            }
        }
        Flow {
            width: parent.width
            spacing: 6
            visible: root.row.titles.length > 0

            Repeater {
                // The model is only a number, so that the chips stay when the titles change.
                model: root.row.titles.length

                Rectangle {
                    id: chip

                    required property int index

                    width: Math.min(title.implicitWidth + 16, column.width)
                    height: 24
                    radius: 12
                    color: Theme.alpha(Theme.primary, Theme.dark ? 36 : 20)

                    Label {
                        id: title
                        anchors.centerIn: parent
                        width: Math.min(implicitWidth, chip.width - 16)
                        text: root.row.titles[chip.index] ?? ""
                        font: Theme.bodySmall
                        elide: Text.ElideRight
                    }
                }
            }
        }
        Label {
            width: parent.width
            visible: root.row.isAway
            text: App.text("الان در دسترس نیست؛ چت‌هایش در اتاق می‌ماند.", "Not available now; its chats stay in the room.")
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
        }
    }
}
