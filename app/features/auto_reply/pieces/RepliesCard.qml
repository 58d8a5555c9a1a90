import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.AutoReply

// The card on top of a page, which says how many replies are on and shows an example. It is green while something
// answers.
RaisedCard {
    id: root

    required property bool isOn
    required property string title
    required property string text
    required property autoReplyMeter meter
    // The reply in the example. Without it, or on a narrow card, there is no example.
    property string sample
    property bool isPlaying: true
    property bool hasPill

    readonly property bool hasScene: sample && width >= 600
    // Room for a second line of text. A switched rule changes how many lines there are, and the rules below would
    // move with it.
    readonly property real spare: hasPill && words.lineCount === 1 ? words.height : 0

    color: "transparent"
    border.color: isOn ? Theme.alpha(Theme.success, 80) : Theme.outline

    GradientBox {
        parent: root
        anchors { fill: parent; margins: 1 }
        z: -0.5
        radius: 19
        from: Qt.tint(Theme.surfaceContainerHighest, root.isOn ? Theme.alpha(Theme.success, 22) : Theme.alpha(Theme.primary, 14))
        to: Theme.surfaceContainerHighest
    }
    Item {
        width: parent.width
        height: Math.max(texts.height + root.spare, scene.active ? scene.height : 0)

        AutoReplyMark {
            id: mark
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            size: 52
            opacity: root.hasPill && !root.isOn ? 0.55 : 1
        }
        Column {
            id: texts
            anchors {
                left: mark.right
                leftMargin: 16
                right: scene.active ? scene.left : parent.right
                rightMargin: scene.active ? 20 : 0
                verticalCenter: parent.verticalCenter
            }
            spacing: 8
            Accessible.role: Accessible.AlertMessage
            Accessible.name: root.title

            Flow {
                width: parent.width
                spacing: 8

                Label {
                    id: heading
                    width: Math.min(Math.ceil(headingWords.advanceWidth) + 1, parent.width)
                    text: root.title
                    font: Theme.font(17, 900)
                    wrapMode: Text.Wrap
                    Accessible.role: Accessible.Heading
                    Accessible.name: text

                    // The Label's own width can't be used here: it changes while the Label has less room than a word.
                    TextMetrics {
                        id: headingWords
                        font: heading.font
                        text: heading.text
                    }
                }
                AutosendLivePill {
                    visible: root.hasPill
                    running: root.isOn
                    animate: !Theme.reducedMotion
                }
            }
            Label {
                id: words
                width: parent.width
                text: root.text
                font: Theme.font(13)
                color: Theme.onSurfaceVariant
                lineHeight: 1.2
                wrapMode: Text.Wrap
            }
            LimitMeter { meter: root.meter }
        }
        Loader {
            id: scene
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: 230
            active: root.hasScene
            sourceComponent: AnswerScene {
                question: App.text("سلام، قیمتش چنده؟", "Hi, how much is it?")
                answer: root.sample
                isPlaying: root.isPlaying
            }
        }
    }
}
