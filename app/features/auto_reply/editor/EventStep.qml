import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// What a rule answers.
Column {
    id: root

    required property AutoReplyForm form

    spacing: 10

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
