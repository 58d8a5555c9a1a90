import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.News

// The section of the watch editor for its name and the words to search for.
EditorSection {
    id: root

    required property NewsWatchForm form
    property alias name: name

    icon: "newspaper"
    title: App.text("چه خبرهایی؟", "Which news?")

    component Words: WordListField {
        width: parent.width
        beginsWithField: true
        tint: Theme.primary
        hint: App.text("یه کلمه بنویس، مثلاً بورس", "Type a word, e.g. stocks")
        adder: ToolButton {
            icon.name: "plus"
            text: App.text("اضافه کن", "Add")
        }
    }

    AiBox {
        width: parent.width
        visible: root.form.hasAiTools
        form: root.form
    }
    TextField {
        id: name
        objectName: "news-title"
        width: parent.width
        maximumLength: 100
        label: App.text("اسم پایش", "Watch name")
        placeholderText: App.text("مثلاً «اخبار بورس»", "e.g. \"Stock market\"")
        text: root.form.title
        onTextEdited: root.form.title = text
        onAccepted: nextItemInFocusChain().forceActiveFocus(Qt.TabFocusReason)
    }
    Words {
        objectName: "news-keywords"
        words: root.form.keywords
        title: App.text("کلیدواژه‌ها", "Keywords")
        explanation: App.text("توی تیتر، خلاصه و متن کامل خبر گشته می‌شه؛ کافیه یکی از این‌ها پیدا بشه. «ایران» «ایرانی» رو هم پیدا می‌کنه.", "We search the headline, summary and full text; one match is enough. \"Iran\" also finds \"Iranian\".")
    }
    Words {
        objectName: "news-excluded"
        words: root.form.excluded
        tint: Theme.error
        title: App.text("کلمه‌هایی که خبر رو رد می‌کنن", "Words that skip a story")
        explanation: App.text("اگه خبری یکی از این‌ها رو داشته باشه، فرستاده نمی‌شه. اختیاریه.", "News with any of these isn't sent. Optional.")
    }
    OptionRow {
        objectName: "news-exact"
        width: parent.width
        icon.name: "target"
        text: App.text("فقط کلمه‌ی کامل", "Whole words only")
        explanation: App.text("روشن: کلیدواژه فقط وقتی پیدا می‌شه که خودِ همون کلمه توی خبر باشه، نه کلمه‌هایی که با اون شروع می‌شن؛ مثلاً «ارز» دیگه «ارزش» و «ارزان» رو نمی‌گیره. کلمه‌های رد هم همین‌طور.", "On: a keyword is found only as that exact word, not words that start with it; e.g. \"rate\" no longer finds \"rated\" or \"rates\". Skip words work the same way.")
        value: root.form.exactWords
        onPicked: value => root.form.exactWords = value
    }
    OptionRow {
        objectName: "news-whole"
        width: parent.width
        icon.name: "search"
        text: App.text("کل متن خبر رو بگرد", "Search the whole story")
        explanation: App.text("روشن: کلیدواژه‌ها و کلمه‌های رد توی کل متن خبر گشته می‌شن. خاموش: فقط تیتر، خلاصه و اول خبر.", "On: keywords and skip words are looked for in the whole story. Off: only the headline, summary and opening.")
        value: root.form.wholeStory
        onPicked: value => root.form.wholeStory = value
    }
    OptionRow {
        objectName: "news-dedupe"
        width: parent.width
        visible: root.form.hasAiTools
        icon.name: "sparkles"
        text: App.text("خبر تکراری نفرست (هوش مصنوعی)", "Skip duplicate stories (AI)")
        explanation: App.text("اگه همون خبر رو قبلاً از خبرگزاری دیگه‌ای فرستادیم، دوباره نمی‌فرستیم.", "If we already sent the same story from another agency, it isn't sent again.")
        value: root.form.dedupe
        onPicked: value => root.form.dedupe = value
    }
}
