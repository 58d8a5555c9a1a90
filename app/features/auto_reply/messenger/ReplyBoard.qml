import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// The rules of a messenger, with the latest answers, and a card to try what a message would be answered.
Column {
    id: root

    required property AutoReplyController replies

    spacing: 16

    Loader {
        width: parent.width
        active: root.replies.notice.name
        visible: active
        sourceComponent: ReplyNotice { notice: root.replies.notice }
    }
    Loader {
        width: parent.width
        active: root.replies.areRulesShown
        visible: active
        sourceComponent: rules
    }
    Component {
        id: rules

        Column {
            id: board
            spacing: 16

            RepliesCard {
                id: status
                objectName: "auto-reply-status"
                width: parent.width
                isOn: root.replies.status.isOn
                title: root.replies.status.title
                text: root.replies.status.text
                meter: root.replies.meter
                sample: root.replies.status.sample
                hasPill: root.replies.hasRules
                isPlaying: isOn || !root.replies.hasRules
                transform: Entrance { }
            }
            TwoColumns {
                width: parent.width

                Loader {
                    width: parent.width
                    sourceComponent: root.replies.hasRules ? list : empty
                }

                side: [
                    Loader {
                        width: parent.width
                        active: root.replies.hasRules
                        visible: active
                        sourceComponent: TryCard { trial: root.replies.trial }
                    },
                    LatestAnswers {
                        id: latest
                        width: parent.width
                        replies: root.replies
                        transform: Entrance { place: 2 }
                    },
                    Loader {
                        width: parent.width
                        active: root.replies.hasRules && root.replies.templates.length > 0
                        visible: active
                        sourceComponent: IdeasCard { replies: root.replies }
                    }
                ]
            }
        }
    }
    Component {
        id: list
        RuleList { replies: root.replies }
    }
    Component {
        id: empty
        FirstReply { replies: root.replies }
    }
}
