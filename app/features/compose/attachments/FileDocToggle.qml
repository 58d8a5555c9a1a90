import QtQuick
import Palindorvex.Core
import Palindorvex.Compose

// Whether a photo or video goes out as it is, without the messengers' compression.
OptionRow {
    objectName: "send-as-file"
    icon.name: "file"
    text: App.text("ارسال به‌عنوان فایل", "Send as a file (no compression)")
}
