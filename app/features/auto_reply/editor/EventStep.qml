import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// What a rule answers.
Column {
    id: root

    required property AutoReplyForm form
    required property autoReplyMeter meter

    spacing: 10

    // Said before anything is written, not once it is refused.
    Notice {
        objectName: "auto-reply-full"
        width: parent.width
        visible: root.form.isNew && root.meter.isFull
        kind: Notice.Warning
        text: App.text("سقف پاسخ‌های خودکارت پره (%1)؛ برای یه پاسخ تازه، اول یکی رو خاموش کن، توی هر پیام‌رسانی که باشه.", "Your auto replies are at their limit (%1); to make another, first switch one off, on any messenger.").arg(root.meter.text)
    }

    // By their number: the keyboard stays where it is when the choice moves.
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
