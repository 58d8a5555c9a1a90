import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// The sign of automatic replies.
GradientBox {
    property real size: 46

    implicitWidth: size
    implicitHeight: size
    radius: 0.32 * size
    from: ReplyColors.answer[0]
    to: ReplyColors.answer[1]

    SoftShadow {
        anchors.fill: parent
        z: -1
        blur: 14
        offset: 6
        color: Theme.alpha(ReplyColors.teal, 44)
    }
    AppIcon {
        anchors.centerIn: parent
        icon: "autoReply"
        size: 0.54 * parent.size
        color: "white"
    }
}
