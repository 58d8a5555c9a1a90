import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// The section that shows where the message arrived, by messenger and chat.
SectionCard {
    id: root

    required property MessagePage page

    icon: "hub_outlined"
    title: App.text("وضعیت ارسال", "Delivery")

    Repeater {
        id: cards
        model: root.page.deliveries

        DeliveryCard {
            width: parent?.width ?? 0
            page: root.page
        }
    }
    // A message that comes from a list may lack its chats. They arrive when the message itself has loaded.
    Skeleton {
        width: parent.width
        height: 96
        visible: !cards.count && root.page.loading.isRunning

        SkeletonBox { height: 96; radius: 14 }
    }
    Label {
        width: parent.width
        visible: !cards.count && !root.page.loading.isRunning
        text: App.text("اطلاعات مقصدی برای این پیام نیست.", "No destination information for this message.")
        font: Theme.font(13)
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
    }
    RemoveButton {
        width: parent.width
        visible: root.page.message.canRemove && !root.page.removed.title
        page: root.page
    }
    Rectangle {
        objectName: "beingRemoved"
        width: parent.width
        height: removing.height + 24
        visible: root.page.isBeingRemoved
        radius: 12
        color: Theme.alpha(Theme.error, Theme.dark ? 26 : 16)

        ProgressRing {
            id: ring
            anchors { left: parent.left; leftMargin: 12 }
            y: 14
            width: 18
            height: 18
            spinning: visible
            stroke: 2
            color: Theme.error
        }
        Column {
            id: removing
            anchors {
                left: ring.right
                leftMargin: 10
                right: parent.right
                rightMargin: 12
                verticalCenter: parent.verticalCenter
            }
            spacing: 4

            Label {
                width: parent.width
                text: App.text("در حال حذف از پیام‌رسان‌ها", "Being deleted from the messengers")
                font: Theme.font(13, 700)
                color: Theme.error
                wrapMode: Text.Wrap
            }
            Label {
                width: parent.width
                text: App.text("ارسال به چت‌هایی که هنوز نرسیده متوقف می‌شه و هر جا رفته باشه، بعد از تموم شدن ارسال حذف می‌شه.", "Sending stops for the chats it hasn't reached yet, and it's deleted wherever it was sent once sending is done.")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                lineHeight: 1.2
                wrapMode: Text.Wrap
            }
        }
    }
}
