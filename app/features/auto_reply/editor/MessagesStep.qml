import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.AutoReply

// The form's second step: which messages the rule answers, whom and when.
Column {
    id: root

    required property AutoReplyForm form

    spacing: 10

    ReplyChoice {
        objectName: "auto-reply-match-any"
        width: parent.width
        icon.name: "listChecks"
        text: App.text("همه", "All of them")
        hint: App.text("به همه‌ی این پیام‌ها جواب می‌ده.", "Answers every one of these.")
        isChosen: !root.form.needsKeyword
        onClicked: root.form.needsKeyword = false
    }
    ReplyChoice {
        objectName: "auto-reply-match-words"
        width: parent.width
        icon.name: "search"
        text: App.text("فقط اگه این کلمه‌ها رو داشت", "Only with certain words")
        hint: App.text("مثلاً «قیمت» یا «ارسال»", "For example price or delivery")
        isChosen: root.form.needsKeyword
        onClicked: root.form.needsKeyword = true
    }
    Unfolding {
        width: parent.width
        isOpen: root.form.needsKeyword

        WordListField {
            objectName: "auto-reply-word"
            width: parent.width
            words: root.form.keywords
            beginsWithField: true
            fieldIcon: "tag"
            hint: App.text("یه کلمه بنویس", "Type a word")
            adder: Button {
                implicitHeight: 34
                tonal: true
                text: App.text("اضافه کن", "Add")
            }
        }
    }
    Divider {
        width: parent.width
    }
    ReplyOption {
        objectName: "auto-reply-once"
        width: parent.width
        icon.name: "user"
        text: App.text("هر نفر فقط یه بار جواب بگیره", "Answer each person only once")
        explanation: App.text("که کسی یه جواب رو دو بار نگیره.", "So no one gets the same answer twice.")
        value: root.form.oncePerPerson
        onPicked: value => root.form.oncePerPerson = value
    }
    ReplyOption {
        objectName: "auto-reply-hours"
        width: parent.width
        icon.name: "clock"
        text: App.text("فقط توی ساعت‌های مشخص", "Only at certain hours")
        explanation: root.form.hoursText
        value: root.form.hasHours
        onPicked: value => root.form.hasHours = value
    }
    Unfolding {
        width: parent.width
        isOpen: root.form.hasHours

        Row {
            id: times
            width: parent.width
            spacing: 10

            TimeCard {
                objectName: "auto-reply-from"
                width: (times.width - 10) / 2
                icon.name: "clock"
                text: App.text("از ساعت", "From")
                time: root.form.from
                onClicked: start.open()
            }
            TimeCard {
                objectName: "auto-reply-to"
                width: (times.width - 10) / 2
                icon.name: "clock"
                text: App.text("تا ساعت", "To")
                time: root.form.to
                onClicked: end.open()
            }
        }
    }
    OnDemand {
        id: start

        TimeSheet {
            heading: App.text("از ساعت", "From")
            initial: root.form.from
            confirmName: "auto-reply-time-done"
            onPicked: time => root.form.from = time
        }
    }
    OnDemand {
        id: end

        TimeSheet {
            heading: App.text("تا ساعت", "To")
            initial: root.form.to
            confirmName: "auto-reply-time-done"
            onPicked: time => root.form.to = time
        }
    }
}
