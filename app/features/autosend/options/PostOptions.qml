import QtQuick
import Palindorvex.Core
import Palindorvex.Autosend

// The options that say which posts a rule sends on.
Column {
    id: root

    required property AutosendOptions options

    spacing: 16

    OptionLine {
        objectName: "autosend-skip-forwarded"
        width: parent.width
        icon.name: "reply"
        text: App.text("پست‌های فورواردی رو نفرست", "Don't send forwarded posts")
        explanation: App.text("پستی که از یه کانال یا چت دیگه توی منبع فوروارد شده، همون‌جا می‌مونه و جایی ارسال نمی‌شه.", "A post forwarded into the source from another channel or chat stays there and isn't sent anywhere.")
        value: root.options.skipForwarded
        onPicked: value => root.options.skipForwarded = value
    }
    WordListField {
        objectName: "autosend-skip-keywords"
        width: parent.width
        fixedName: "autosend-fixed-keyword-"
        words: root.options.skipKeywords
        icon: "minusCircle"
        title: App.text("کلمه‌هایی که پست رو رد می‌کنن", "Words that skip a post")
        explanation: App.text("اگه متن یا کپشن پستی یکی از این کلمه‌ها رو داشته باشه، اون پست به مقصدها ارسال نمی‌شه و این کلمه خودکار از متن یا کپشنش پاک می‌شه.", "If a post's text or caption has one of these words, it isn't sent to the destinations, and the word is removed from its text or caption automatically.")
        hint: App.text("یه کلمه بنویس، مثلاً تبلیغ", "Type a word, e.g. ad")
    }
    WordListField {
        objectName: "autosend-required-keywords"
        width: parent.width
        words: root.options.requiredKeywords
        icon: "checkCircle"
        title: App.text("فقط پست‌هایی که این کلمه‌ها رو دارن", "Only posts with these words")
        explanation: App.text("اگه کلمه‌ای اینجا اضافه کنی، فقط پست‌هایی ارسال می‌شن که توی متن یا کپشنشون حداقل یکی از این کلمه‌ها باشه.", "Once you add a word here, only posts with at least one of these words in their text or caption are sent.")
        hint: App.text("یه کلمه بنویس، مثلاً تبلیغ", "Type a word, e.g. ad")
    }
}
