import QtQuick
import Palindorvex.Core
import Palindorvex.Message

// The switch that lets the service split a text that is too long for a messenger. The owner keeps the choice:
//
//     SplitLongToggle { hasFile: root.form.hasFile; value: root.form.splitLong; onPicked: value => root.form.splitLong = value }
OptionRow {
    // Whether the message has a file, so that its text is a caption.
    property bool hasFile

    objectName: "split-long"
    icon.name: hasFile ? "short_text_rounded" : "call_split_rounded"
    text: hasFile ? App.text("کپشن‌های بلند رو جدا بفرست", "Send long captions separately")
                  : App.text("متن‌های بلند رو چند تیکه کن", "Split long texts")
    explanation: hasFile
        ? App.text("اگه کپشن یه فایل زیادی بلند باشه، اول فایل می‌ره و بعد کپشن کاملش زیرش به‌صورت ریپلای.", "If a file's caption is too long, the file goes first and the full caption follows as a reply.")
        : App.text("اگه متنی از سقف یه پیام‌رسان بلندتر باشه، به‌جای خطا توی چند پیام پشت‌سرهم فرستاده می‌شه.", "If a text is longer than a messenger allows, it's sent as a few messages in a row instead of failing.")
}
