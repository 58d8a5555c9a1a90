import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.AutoReply

// A drawing that moves: a message comes in, and its answer follows by itself.
LoopBuilder {
    id: root

    required property string question
    required property string answer
    // Whether the drawing moves; otherwise it shows both messages.
    property bool isPlaying: true

    readonly property real time: running ? t : 0.8
    readonly property real stay: 1 - Tour.beat(time, 0.92, 1)

    implicitWidth: 230
    implicitHeight: column.height
    period: 4200
    rounds: 1.8
    running: isPlaying && !reduceMotion
    Accessible.ignored: true

    Column {
        id: column
        width: parent.width
        spacing: 8
        opacity: root.stay

        Item {
            width: parent.width
            height: asked.height

            ScenePop {
                id: asked
                t: Tour.beat(root.time, 0.04, 0.18)

                TourBubble {
                    Label {
                        width: Math.min(Math.ceil(implicitWidth), 0.82 * root.width - 24)
                        text: root.question
                        font: Theme.font(12)
                        wrapMode: Text.Wrap
                    }
                }
            }
        }
        // There is room for an answer of three lines, the longest one that is shown: a shorter answer would change
        // the height of the scene, and move what lies below it.
        Item {
            width: parent.width
            height: 3 * answerLine.lineSpacing + 18 + 20

            FontMetrics {
                id: answerLine
                font: Theme.font(12)
            }

            TypingDots {
                anchors.right: parent.right
                t: 3 * root.time
                opacity: Tour.beat(root.time, 0.24, 0.3) * (1 - Tour.beat(root.time, 0.46, 0.5))
            }
            ScenePop {
                id: answered
                isAnswer: true
                t: Tour.beat(root.time, 0.48, 0.62)

                ReplyBubble {
                    isVivid: true
                    maximumLines: 3
                    maximumWidth: 0.82 * root.width
                    text: root.answer
                    font: Theme.font(12)
                }
            }
            AppIcon {
                anchors { right: parent.right; rightMargin: 2; bottom: parent.bottom }
                icon: "checkCircle"
                size: 14
                color: Theme.primary
                opacity: Tour.beat(root.time, 0.66, 0.72)
            }
        }
    }
}
