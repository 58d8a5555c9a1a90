import QtQuick
import Palindorvex.Core
import Palindorvex.Autosend

// The rules for all posts to Instagram, and below them those for each place there.
Column {
    id: root

    required property InstagramAutosendEditor editor

    spacing: 12

    RulesHeading { text: App.text("چه محتوایی به اینستاگرام برود؟", "What can go to Instagram?") }
    ChoiceGroup {
        objectName: "ig-auto-global"
        width: parent.width
        choices: root.editor.types
        onToggled: type => root.editor.toggleType(type)
    }
    RulesNote { text: App.text("این انتخاب برای همه مقصدهای اینستاگرام است. مثلا اگر فقط ویدیوی تکی را روشن کنید، عکس و آلبوم به اینستاگرام نمی روند؛ مقصدهای دیگر تغییری نمی کنند. فیلترهای عمومی ارسال خودکار هم همچنان بررسی می شوند.", "This applies to every Instagram destination. For example, select only single videos to exclude photos and albums. Other platforms keep their own settings.") }
    NothingChosen {
        choices: root.editor.types
    }
    Notice {
        objectName: "ig-auto-twice"
        width: parent.width
        visible: root.editor.publishesTwice
        kind: Notice.Warning
        text: App.text("اگر ویدیوی تکی برای پست و ریلز هر دو مجاز باشد، ممکن است دو ریلز منتشر شود. مثلا در پست فقط آلبوم را روشن کنید و ویدیوی تکی را برای ریلز نگه دارید.", "A single video sent to both Post and Reels can create two Reels. Turn videos off for Post to avoid this.")
    }

    RulesHeading { text: App.text("تنظیم جداگانه هر مقصد", "Configure each destination") }
    RulesNote { text: App.text("روی هر مقصد بزنید تا تنظیماتش باز شود. این بخش مقصد جدیدی اضافه نمی کند؛ مقصد را باید در لیست مقصدهای ارسال انتخاب کنید.", "Open a destination below to configure it. These rules do not add targets; select the destination in your AutoSend target list first.") }
    Repeater {
        model: root.editor.destinations

        DestinationRules {
            required property var modelData

            width: root.width
            destination: modelData
            editor: root.editor
        }
    }

    RulesHeading { text: App.text("حذف کلمه مسیریابی از متن پیام", "Remove routing words from message text") }
    RulesNote { text: root.editor.explained(App.text("این گزینه فقط خود کلمه را حذف می کند، نه پیام را. حالت پیش فرض، متن یا کپشن منبع را مثل !skip ویرایش می کند و کلمه را از همه مقصدها هم برمی دارد. خود پیام طبق فیلترها ارسال می شود. اگر منبع اجازه ویرایش ندهد، کلمه در منبع باقی می ماند؛ در مقصدها همچنان حذف می شود.", "This removes the keyword, not the post. The default edits the source text or caption like !skip and removes the keyword from every outgoing copy. The post still follows your filters. If the source cannot be edited, its keyword remains there; outgoing copies are still cleaned.")) }
    ChoiceList {
        objectName: "ig-auto-removal"
        width: parent.width
        label: App.text("کلمه از کدام متن حذف شود؟", "Where should the word be removed?")
        choices: root.editor.removals
        onPicked: value => root.editor.chooseRemoval(value)
    }
    RemovalExample {
        width: parent.width
        editor: root.editor
    }
}
