import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// The user describes the wanted news here, and the AI suggests the words to search for.
GradientBox {
    id: root

    required property NewsWatchForm form
    readonly property color amber: "#F59E0B"

    objectName: "news-ai-box"
    implicitHeight: column.height + 24
    radius: 16
    from: Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(amber, 28))
    to: Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(Theme.primary, 20))

    Rectangle {
        anchors.fill: parent
        radius: 16
        color: "transparent"
        border.width: 1
        border.color: Theme.alpha(root.amber, 90)
    }
    Column {
        id: column
        x: 12
        y: 12
        width: parent.width - 24
        spacing: 12

        NewsPoint {
            width: parent.width
            icon: "sparkles"
            tint: root.amber
            text: App.text("به هوش مصنوعی بگو دنبال چه خبرهایی هستی", "Tell the AI what news you're after")
            font: Theme.font(14, 900)
        }
        TextArea {
            id: wish
            objectName: "news-ai-filter"
            width: parent.width
            placeholderText: App.text("مثلاً: فقط تصمیم‌های بانک مرکزی درباره‌ی نرخ ارز؛ گزارش قیمت روزانه‌ی دلار نه.", "E.g. only central bank decisions on exchange rates, not daily dollar price reports.")
            text: root.form.aiFilter
            onTextChanged: root.form.aiFilter = text

            CharacterLimit {
                field: wish
                most: 500
            }
        }
        Label {
            width: parent.width
            text: App.text("هوش مصنوعی از روی همین، کلیدواژه‌ها و کلمه‌های «رد» رو برات می‌چینه. بعد هر خبری که پیدا بشه رو هم با همین توضیح می‌سنجه و فقط خبرهای مرتبط رو می‌فرسته.", "From this the AI fills in your keywords and skip words. Then every story found is checked against it, and only the relevant ones are sent.")
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            lineHeight: 1.25
            wrapMode: Text.Wrap
        }
        AiNote {
            width: parent.width
        }
        Button {
            objectName: "news-ai-setup"
            anchors.right: parent.right
            busy: root.form.isSuggesting
            icon.name: "sparkles"
            text: App.text("هوش مصنوعی تنظیمش کنه", "Let the AI set it up")
            onClicked: root.form.suggest()
        }
        Unfolding {
            width: parent.width
            isOpen: root.form.hasSuggestion

            AiResult {
                width: parent.width
                form: root.form
            }
        }
    }
}
