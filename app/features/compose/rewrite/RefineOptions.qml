import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Compose

// The user's wishes for a rewritten text, such as its length and its tone.
Column {
    id: root

    required property Rewriting rewriting

    spacing: 16

    Rectangle {
        width: parent.width
        height: problem.height + 24
        visible: root.rewriting.error
        radius: 12
        color: Theme.alpha(Theme.error, Theme.dark ? 30 : 16)
        Accessible.role: Accessible.AlertMessage
        Accessible.name: root.rewriting.error

        AppIcon {
            id: sign
            anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
            icon: "alert"
            size: 18
            color: Theme.error
        }
        Label {
            id: problem
            objectName: "refine-error"
            anchors { left: sign.right; leftMargin: 10; right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
            text: root.rewriting.error
            font: Theme.font(13, 600)
            color: Theme.error
            wrapMode: Text.Wrap
        }
    }
    Item {
        width: parent.width
        height: note.height

        AppIcon {
            id: mark
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            icon: "info"
            size: 16
            color: Theme.onSurfaceVariant
        }
        Label {
            id: note
            anchors { left: mark.right; leftMargin: 8; right: parent.right }
            text: App.text("حداکثر ۱۰ بار در ساعت و ۵۰ بار در روز", "Up to 10 times an hour, 50 a day")
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
        }
    }
    RefineChoice {
        width: parent.width
        title: App.text("طول متن", "Length")
        value: root.rewriting.wish.length
        onPicked: value => root.rewriting.wish.length = value
        options: [
            ["short", App.text("کوتاه", "Short")],
            ["medium", App.text("متوسط", "Medium")],
            ["long", App.text("بلند", "Long")]
        ]
    }
    RefineChoice {
        width: parent.width
        title: App.text("لحن", "Tone")
        value: root.rewriting.wish.tone
        onPicked: value => root.rewriting.wish.tone = value
        options: [
            ["formal", App.text("رسمی", "Formal")],
            ["informal", App.text("غیررسمی", "Informal")],
            ["friendly", App.text("دوستانه", "Friendly")],
            ["authoritative", App.text("مقتدرانه", "Authoritative")]
        ]
    }
    RefineChoice {
        width: parent.width
        title: App.text("حوزه", "Topic")
        value: root.rewriting.wish.domain
        onPicked: value => root.rewriting.wish.domain = value
        options: [
            ["general", App.text("عمومی", "General")],
            ["news", App.text("خبری", "News")],
            ["educational", App.text("آموزشی", "Educational")],
            ["promotional", App.text("تبلیغاتی", "Promotional")],
            ["entertainment", App.text("سرگرمی", "Entertainment")],
            ["sports", App.text("ورزشی", "Sports")],
            ["economic", App.text("اقتصادی", "Economy")],
            ["tech", App.text("فناوری", "Technology")],
            ["health", App.text("سلامت", "Health")]
        ]
    }
    RefineChoice {
        width: parent.width
        title: App.text("سبک", "Style")
        value: root.rewriting.wish.style
        onPicked: value => root.rewriting.wish.style = value
        options: [
            ["informative", App.text("اطلاع‌رسانی", "Informative")],
            ["motivational", App.text("انگیزشی", "Motivational")],
            ["entertaining", App.text("سرگرم‌کننده", "Entertaining")],
            ["storytelling", App.text("داستانی", "Storytelling")]
        ]
    }
    Divider {
        width: parent.width
    }
    Column {
        width: parent.width

        Extra {
            objectName: "refine-emoji"
            icon.name: "smile"
            text: App.text("ایموجی", "Emoji")
            checked: root.rewriting.wish.emoji
            onToggled: root.rewriting.wish.emoji = checked
        }
        Extra {
            objectName: "refine-hashtag"
            icon.name: "tag"
            text: App.text("هشتگ فارسی", "Persian hashtags")
            checked: root.rewriting.wish.hashtag
            onToggled: root.rewriting.wish.hashtag = checked
        }
        Extra {
            objectName: "refine-call"
            icon.name: "target"
            text: App.text("دعوت به اقدام", "Call to action")
            checked: root.rewriting.wish.callToAction
            onToggled: root.rewriting.wish.callToAction = checked
        }
        Extra {
            objectName: "refine-bold"
            icon.name: "bold"
            text: App.text("بولد کلمات کلیدی", "Bold key words")
            checked: root.rewriting.wish.boldKeyWords
            onToggled: root.rewriting.wish.boldKeyWords = checked
        }
    }

    component Extra: SwitchDelegate {
        width: parent.width
        horizontalPadding: 10
        icon.width: 18
        icon.color: checked ? Theme.primary : Theme.alpha(Theme.onSurface, 120)
        contentItem.opacity: checked ? 1 : 0.75
    }
}
