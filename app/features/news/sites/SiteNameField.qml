import QtQuick
import QtQuick.Controls
import Palindorvex.Core

TextField {
    objectName: "news-feed-title"
    maximumLength: 100
    label: App.text("اسم دلخواه (اختیاری)", "Your name for it (optional)")
    placeholderText: App.text("توی پیام‌ها به جای اسم منبع میاد", "Shown as the source in your messages")
}
