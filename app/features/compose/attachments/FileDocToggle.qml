import QtQuick
import Palindorvex.Core
import Palindorvex.Compose

// The switch that sends a photo or video as a file, which messengers don't compress.
OptionRow {
    objectName: "send-as-file"
    icon.name: "file"
    text: App.text("ارسال به‌عنوان فایل", "Send as a file (no compression)")
}
