import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A numbered list of what the user does in WhatsApp: HowTo { width: parent.width; steps: [App.text(…), …] }
Column {
    id: root

    required property var steps

    spacing: 12

    Repeater {
        model: root.steps

        Item {
            id: step

            required property int index
            required property string modelData

            width: root.width
            height: Math.max(badge.height, words.y + words.height)

            Rectangle {
                id: badge
                anchors.left: parent.left
                width: 26
                height: 26
                radius: 13
                color: Theme.primaryContainer

                Label {
                    anchors.centerIn: parent
                    text: App.digits(step.index + 1)
                    font: Theme.font(13, 800)
                    color: Theme.onPrimaryContainer
                }
            }
            Label {
                id: words
                anchors { left: badge.right; leftMargin: 12; right: parent.right }
                y: Math.max(0, (badge.height - height / lineCount) / 2)
                text: step.modelData
                font: Theme.font(13.5, 600)
                lineHeight: 1.2
                wrapMode: Text.Wrap
            }
        }
    }
}
