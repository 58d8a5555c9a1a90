import QtQuick
import Palindorvex.Core
import Palindorvex.History
import Palindorvex.Message

// The actions for a scheduled message, shared by its card and the card of the next message.
Item {
    id: root

    required property ScheduleController schedule
    property message chosen

    function changeTime(id) {
        chosen = schedule.message(id);
        rescheduling.open();
    }
    function cancel(id) {
        chosen = schedule.message(id);
        question.open();
    }

    OnDemand {
        id: rescheduling

        RescheduleSheet { subject: root.chosen }
    }
    OnDemand {
        id: question

        ConfirmDialog {
            icon: "event_busy_rounded"
            title: App.text("ارسال این پیام لغو بشه؟", "Cancel this scheduled message?")
            message: App.text("این پیام دیگه ارسال نمی‌شه و این کار برگشت‌پذیر نیست.", "It won't be sent, and this can't be undone.")
            confirmText: App.text("بله، لغو کن", "Yes, cancel it")
            cancelText: App.text("نه، بمونه", "Keep it")
            onAccepted: root.schedule.cancel(root.chosen.id)
        }
    }
}
