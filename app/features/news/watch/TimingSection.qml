import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News
import Palindorvex.Pickers

// The section of the watch editor for when stories are posted, and whether the AI sums them up.
EditorSection {
    id: root

    required property NewsWatchForm form

    icon: "clock"
    tint: "#3B82F6"
    title: App.text("چطور بره؟", "How?")

    Row {
        anchors.left: parent.left
        spacing: 8

        ChoiceChip {
            objectName: "news-instant"
            checkable: false
            checked: !root.form.isHourly
            icon.name: "zap"
            text: App.text("فوری", "Instant")
            onClicked: root.form.isHourly = false
        }
        ChoiceChip {
            objectName: "news-hourly"
            checkable: false
            checked: root.form.isHourly
            icon.name: "clock"
            text: App.text("سر هر ساعت", "On the hour")
            onClicked: root.form.isHourly = true
        }
    }
    Unfolding {
        width: parent.width
        isOpen: root.form.isHourly

        Label {
            width: parent.width
            text: App.text("خبرهای هر ساعت سر ساعت بعد فرستاده می‌شن؛ هر خبر توی پیام خودش.", "Each hour's news goes out at the next full hour, each story in its own message.")
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
        }
    }
    OptionRow {
        objectName: "news-quiet"
        width: parent.width
        icon.name: "moon"
        text: App.text("ساعت سکوت", "Quiet hours")
        explanation: App.text("این ساعت‌ها چیزی فرستاده نمی‌شه؛ خبرهاش بعدش می‌رسه، هر خبر توی پیام خودش.", "Nothing is sent in these hours; their news follows afterwards, each story in its own message.")
        value: root.form.hasQuietHours
        onPicked: value => root.form.hasQuietHours = value
    }
    Unfolding {
        width: parent.width
        isOpen: root.form.hasQuietHours

        QuietWindowPicker {
            width: parent.width
            name: "news"
            from: root.form.quietStart
            until: root.form.quietEnd
            summary: (from, until, isOvernight) => root.form.quietSummary(from, until, isOvernight)
            onPicked: (from, until) => root.form.setQuietHours(from, until)
        }
    }
    OptionRow {
        objectName: "news-summary"
        width: parent.width
        visible: root.form.hasAiSummary
        icon.name: "sparkles"
        text: App.text("خلاصه با هوش مصنوعی", "AI summary")
        explanation: App.text("به‌جای خلاصه‌ی خبرگزاری، دو جمله‌ی کوتاه و بی‌طرف که هوش مصنوعی می‌نویسه.", "Two short, neutral sentences written by AI instead of the agency's summary.")
        value: root.form.aiSummary
        onPicked: value => root.form.aiSummary = value
    }
    // Users who have the other AI tools too find this note in AiBox.
    AiNote {
        width: parent.width
        visible: root.form.hasAiSummary && !root.form.hasAiTools
    }
}
