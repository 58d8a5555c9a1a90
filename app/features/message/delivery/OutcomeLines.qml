import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message

// What an edit or a deletion did on each messenger, and why it did not reach some chats.
Column {
    id: root

    // A list of outcomeLine, one for each messenger.
    property var lines

    spacing: 14

    Repeater {
        model: root.lines

        Column {
            id: entry
            required property outcomeLine modelData

            width: root.width
            spacing: 4

            Item {
                width: parent.width
                height: Math.max(logo.height, summary.height)

                AppIcon {
                    id: logo
                    anchors.left: parent.left
                    y: 2
                    icon: entry.modelData.icon
                    size: 16
                }
                Label {
                    id: title
                    anchors { left: logo.right; leftMargin: 8 }
                    text: entry.modelData.title
                    font: Theme.font(13, 700)
                }
                Label {
                    id: summary
                    anchors { left: title.right; leftMargin: 8; right: parent.right }
                    text: entry.modelData.summary
                    font: Theme.font(13)
                    color: entry.modelData.hasProblem ? Theme.error : Theme.onSurfaceVariant
                    wrapMode: Text.Wrap
                }
            }
            Repeater {
                model: entry.modelData.failures

                Item {
                    id: failure
                    required property string modelData

                    width: entry.width
                    height: reason.height

                    Label {
                        id: reason
                        anchors { left: parent.left; leftMargin: 24; right: parent.right }
                        text: failure.modelData
                        font: Theme.bodySmall
                        color: Theme.onSurfaceVariant
                        wrapMode: Text.Wrap
                    }
                }
            }
        }
    }
}
