import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// The form's first step: which event the rule answers.
Column {
    id: root

    required property AutoReplyForm form
    required property autoReplyMeter meter

    spacing: 10

    // The user reads that the limit is reached before writing a rule, and not only when the service refuses it.
    Notice {
        objectName: "auto-reply-full"
        width: parent.width
        visible: root.form.isNew && root.meter.isFull
        kind: Notice.Warning
        text: App.text("سقف پاسخ‌های خودکارت پره (%1)؛ برای یه پاسخ تازه، اول یکی رو خاموش کن، توی هر پیام‌رسانی که باشه.", "Your auto replies are at their limit (%1); to make another, first switch one off, on any messenger.").arg(root.meter.text)
    }

    // The model is a number, since a new list would make all choices anew, and the pressed one would lose the
    // keyboard.
    Repeater {
        model: root.form.triggers.length

        ReplyChoice {
            required property int index
            readonly property autoReplyTriggerChoice trigger: root.form.triggers[index]

            objectName: "auto-reply-trigger-" + trigger.key
            width: root.width
            icon.name: trigger.icon
            text: trigger.title
            hint: trigger.hint
            isChosen: trigger.isChosen
            onClicked: root.form.trigger = trigger.key
        }
    }
}
