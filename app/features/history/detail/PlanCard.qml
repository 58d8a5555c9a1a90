import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History
import Palindorvex.Message

// The section that shows when the message goes out, with buttons to change or cancel that.
SectionCard {
    id: root

    required property MessagePage page

    readonly property sendPlan row: page.plan
    readonly property color tint: MessageColors.states[row.state]

    icon: "calendarClock"
    title: App.text("زمان‌بندی", "Scheduling")

    Repeater {
        model: [
            { label: App.text("ساخته شده", "Created"), time: root.row.created },
            { label: App.text("زمان ارسال", "Send time"), time: root.row.sendTime, isStruck: root.page.message.isCancelled }
        ]

        Item {
            id: entry
            required property var modelData

            width: parent?.width ?? 0
            height: value.height

            Label {
                id: name
                anchors.left: parent.left
                width: 100
                text: entry.modelData.label
                font: Theme.font(13)
                color: Theme.onSurfaceVariant
            }
            Label {
                id: value
                anchors { left: name.right; right: parent.right }
                text: entry.modelData.time
                font.pixelSize: 13
                font.weight: 700
                font.strikeout: entry.modelData.isStruck ?? false
                wrapMode: Text.Wrap
            }
        }
    }
    Rectangle {
        width: parent.width
        height: state.height + 20
        radius: 12
        color: Theme.alpha(root.tint, Theme.dark ? 30 : 20)

        AppIcon {
            id: sign
            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
            icon: root.row.icon || MessageColors.stateIcons[root.row.state]
            size: 18
            color: root.tint
        }
        Label {
            id: state
            objectName: "planState"
            anchors {
                left: sign.right
                leftMargin: 8
                right: parent.right
                rightMargin: 12
                verticalCenter: parent.verticalCenter
            }
            text: root.row.label
            font: Theme.font(13, 700)
            color: Theme.readable(root.tint)
            wrapMode: Text.Wrap
        }
    }
    Button {
        objectName: "changeTime"
        width: parent.width
        visible: root.page.message.canCancel
        enabled: !root.page.isCancelling
        tonal: true
        icon.name: "edit_calendar_rounded"
        text: App.text("تغییر زمان", "Change time")
        onClicked: rescheduling.open()
    }
    Button {
        objectName: "cancelSend"
        width: parent.width
        visible: root.page.message.canCancel
        outlined: true
        accent: Theme.error
        busy: root.page.isCancelling
        icon.name: "event_busy_rounded"
        text: App.text("لغو ارسال", "Cancel this send")
        onClicked: question.open()
    }
    OnDemand {
        id: rescheduling

        RescheduleSheet { subject: root.page.message }
    }
    OnDemand {
        id: question

        ConfirmDialog {
            icon: "event_busy_rounded"
            title: App.text("ارسال این پیام لغو بشه؟", "Cancel this scheduled send?")
            message: App.text("پیام سر وقتش فرستاده نمی‌شه و این کار برگشت نداره.", "It won't be sent at the set time, and this can't be undone.")
            confirmText: App.text("لغو ارسال", "Cancel this send")
            cancelText: App.text("نه، بمونه", "No, keep it")
            onAccepted: root.page.cancel()
        }
    }
}
