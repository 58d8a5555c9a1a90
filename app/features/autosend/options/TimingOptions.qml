import QtQuick
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.Autosend

// The options that say when a rule sends: the delay after each post, and the hours in which nothing is sent.
Column {
    id: root

    required property AutosendOptions options

    spacing: 8

    OptionLine {
        objectName: "autosend-delay"
        width: parent.width
        icon.name: "timer_outlined"
        text: App.text("با تأخیر به مقصدها بفرست", "Send to destinations after a delay")
        explanation: App.text("پست‌ها کمی بعد از انتشار توی منبع به مقصدها می‌رن. اگه توی این فاصله پست رو ویرایش کنی، نسخه‌ی ویرایش‌شده‌اش ارسال می‌شه.", "Posts reach the destinations a little after they're published in the source. If you edit a post meanwhile, the edited version is sent.")
        value: root.options.isDelayed
        onPicked: value => root.options.isDelayed = value
    }
    Unfolding {
        width: parent.width
        isOpen: root.options.isDelayed

        DelayChoice {
            width: parent.width
            options: root.options
        }
    }
    Divider {
        width: parent.width
    }
    OptionLine {
        objectName: "autosend-quiet"
        width: parent.width
        icon.name: "moon"
        text: App.text("ساعت سکوت", "Quiet hours")
        explanation: App.text("پست‌هایی که این ساعت‌ها توی منبع منتشر بشن، به مقصدها ارسال نمی‌شن.", "Posts published in the source during these hours aren't sent to the destinations.")
        value: root.options.hasQuietHours
        onPicked: value => root.options.hasQuietHours = value
    }
    Unfolding {
        id: hours
        width: parent.width
        isOpen: root.options.hasQuietHours

        Loader {
            width: parent.width
            active: hours.openness > 0
            sourceComponent: QuietWindowPicker {
                name: "autosend"
                from: root.options.quietStart
                until: root.options.quietEnd
                summary: (from, until, isOvernight) => root.options.quietSummary(from, until, isOvernight)
                onPicked: (from, until) => root.options.setQuietHours(from, until)
            }
        }
    }
}
