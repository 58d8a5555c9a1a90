import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The switch for the signatures or the text replacements of the next message. The owner keeps its value.
SwitchDelegate {
    id: root

    // Whether any chat of the room has a signature, or replaces words.
    required property bool isAvailable
    required property bool isChosen
    // Whether the choice for the next message differs from the room's setting.
    required property bool isOwn

    readonly property bool isOn: isAvailable && isChosen
    readonly property string setting: isChosen ? App.text("روشن", "On") : App.text("خاموش", "Off")

    enabled: isAvailable
    opacity: isAvailable ? 1 : 0.55
    horizontalPadding: 8
    verticalPadding: 6
    value: isOn
    Accessible.description: status.text

    contentItem: Item {
        implicitHeight: Math.max(tile.height, words.height)

        IconTile {
            id: tile
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            icon: root.icon.name
            size: 34
            tint: root.isOn ? ChatTokens.accent : Theme.alpha(Theme.onSurface, 140)
        }
        Column {
            id: words
            anchors {
                left: tile.right
                leftMargin: 10
                right: parent.right
                rightMargin: root.indicator.width + 8
                verticalCenter: parent.verticalCenter
            }

            Label {
                width: parent.width
                text: root.text
                font: Theme.font(13, 600)
                elide: Text.ElideRight
            }
            Label {
                id: status
                width: parent.width
                text: !root.isAvailable ? App.text("برای چت‌های این اتاق تنظیم نشده", "Not set for this room's chats")
                     
                          : root.isOwn ? App.text("%1، فقط برای این پیام", "%1, only for this message").arg(root.setting)
                                   : App.text("%1، طبق تنظیم اتاق", "%1, by the room's setting").arg(root.setting)
                font: Theme.font(11, root.isAvailable && root.isOwn ? 700 : 400)
                color: root.isAvailable && root.isOwn ? ChatTokens.accent : Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
        }
    }
    background: Ink {
        control: root
        color: Theme.primary
        radius: 12
    }
}
