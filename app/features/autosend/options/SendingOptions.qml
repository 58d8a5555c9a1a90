import QtQuick
import Palindorvex.Core
import Palindorvex.Autosend

// The options for reports, and for texts that are too long for a messenger.
Column {
    id: root

    required property AutosendOptions options

    spacing: 4

    OptionLine {
        objectName: "autosend-status-notify"
        width: parent.width
        icon.name: "bell"
        text: App.text("گزارش ارسال‌های موفق هم بیاد", "Report successful sends too")
        explanation: App.text("گزارش مشکل‌ها همیشه میاد. اگه روشنش کنی، بعد از هر ارسال موفق هم توی چت گزارش خبرت می‌کنیم.", "Problems are always reported. Turn this on to also get a report after every successful send.")
        value: root.options.statusNotify
        onPicked: value => root.options.statusNotify = value
    }
    OptionLine {
        objectName: "autosend-split-messages"
        width: parent.width
        icon.name: "content_cut_rounded"
        text: App.text("متن‌های بلند رو چند تیکه کن", "Split long texts")
        explanation: App.text("اگه متنی از سقف یه پیام‌رسان بلندتر باشه، به‌جای خطا توی چند پیام پشت‌سرهم فرستاده می‌شه.", "If a text is longer than a messenger allows, it's sent as a few messages in a row instead of failing.")
        value: root.options.splitLongMessages
        onPicked: value => root.options.splitLongMessages = value
    }
    OptionLine {
        objectName: "autosend-split-captions"
        width: parent.width
        icon.name: "short_text_rounded"
        text: App.text("کپشن‌های بلند رو جدا بفرست", "Send long captions separately")
        explanation: App.text("اگه کپشن یه فایل زیادی بلند باشه، اول فایل می‌ره و بعد کپشن کاملش زیرش به‌صورت ریپلای.", "If a file's caption is too long, the file goes first and the full caption follows as a reply.")
        value: root.options.splitLongCaptions
        onPicked: value => root.options.splitLongCaptions = value
    }
}
