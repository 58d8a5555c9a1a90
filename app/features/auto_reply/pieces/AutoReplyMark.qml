import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// The logo of automatic replies.
FeatureMark {
    from: ReplyColors.answer[0]
    to: ReplyColors.answer[1]
    glow: ReplyColors.teal
    icon: "autoReply"
    share: 0.54
}
