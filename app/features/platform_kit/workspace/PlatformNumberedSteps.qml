import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Numbered lines that say what to do. `extras` has components to stand below a line, by its place from 0:
//
//     PlatformNumberedSteps {
//         width: parent.width
//         steps: [App.text("ربات را باز کنید.", "Open the bot."), …]
//         extras: ({ 0: copyName })                    // a Component
//         footnote: …
//     }
Column {
    id: root

    property list<string> steps
    property var extras: ({})
    property string footnote

    spacing: 6

    Repeater {
        model: root.steps

        Column {
            id: step

            required property int index
            required property string modelData

            width: root.width
            spacing: 8

            Item {
                width: parent.width
                height: words.height

                Label {
                    anchors.left: parent.left
                    // In the reading direction, the point stands between the number and the words.
                    text: App.inReadingDirection(step.index + 1 + ".")
                    font: Theme.font(12, 700)
                    color: Theme.primary
                    lineHeight: 1.15
                }
                Label {
                    id: words
                    anchors { left: parent.left; leftMargin: 18 * Theme.textScale; right: parent.right }
                    text: SetupTexts.display(step.modelData)
                    font: Theme.font(12)
                    color: Theme.onSurfaceVariant
                    lineHeight: 1.15
                    wrapMode: Text.Wrap
                }
            }
            Loader {
                anchors { left: parent.left; leftMargin: 18; right: parent.right }
                active: step.index in root.extras
                visible: active
                sourceComponent: root.extras[step.index] ?? null
            }
        }
    }
    Label {
        width: parent.width
        visible: text
        text: SetupTexts.display(root.footnote)
        font: Theme.font(11)
        color: Theme.onSurfaceVariant
        lineHeight: 1.1
        wrapMode: Text.Wrap
    }
}
