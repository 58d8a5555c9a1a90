import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// The rights that a bot needs in a chat: BotRights { width: parent.width; title: step.rightsTitle; rights:
// step.rights }
Column {
    id: root

    required property string title
    // A list of `botRight`.
    required property var rights

    spacing: 8

    Label {
        width: parent.width
        visible: text
        text: root.title
        font: Theme.font(13.5, 600)
        lineHeight: 1.2
        wrapMode: Text.Wrap
    }
    Repeater {
        model: root.rights

        Item {
            id: right

            required property var modelData

            width: root.width
            height: Math.max(name.height, mark.height)

            AppIcon {
                id: mark
                anchors.left: parent.left
                icon: "check_circle_rounded"
                size: 20
                color: PlatformDesign.success
            }
            Label {
                id: name
                anchors { left: mark.right; leftMargin: 8; right: switchName.left; rightMargin: 8 }
                text: right.modelData.title
                font: Theme.font(13.5, 700)
                wrapMode: Text.Wrap
            }
            Label {
                id: switchName
                anchors { right: parent.right; baseline: name.baseline }
                text: App.leftToRight(right.modelData.switchName)
                font: Theme.font(11)
                color: Theme.onSurfaceVariant
            }
        }
    }
}
