import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The switch for whether a reply to a channel's post also appears in the channel:
//
//     ChannelReplies { width: parent.width; isOn: …; canSwitch: …; onSwitched: isOn => … }
Column {
    id: root

    property bool isOn
    property bool canSwitch: true

    signal switched(bool isOn)

    objectName: "whatsapp-channel-replies"
    spacing: 6

    PanelRow {
        id: row
        width: parent.width
        icon: "reply"
        text: App.text("ریپلای در کانال‌ها", "Replies in channels")

        Switch {
            objectName: "whatsapp-channel-replies-switch"
            padding: 0
            enabled: root.canSwitch
            value: root.isOn
            onPicked: value => root.switched(value)
            Accessible.name: row.text
        }
    }
    PanelNote {
        width: parent.width
        text: App.text("جواب یه پست، توی کانال هم به‌صورت ریپلای می‌ره.",
                       "A reply to a post goes to the channel as a reply too.")
    }
    Item {
        width: parent.width
        height: note.height

        AppIcon {
            anchors.left: parent.left
            y: 1
            icon: "info_outline_rounded"
            size: 15
            color: Theme.onSurfaceVariant
        }
        PanelNote {
            id: note
            anchors { left: parent.left; leftMargin: 21; right: parent.right }
            text: App.text("دنبال‌کننده‌هایی که واتساپ قدیمی دارن ممکنه این پیام رو نبینن.",
                           "Followers on an old WhatsApp version might not see it.")
        }
    }
}
