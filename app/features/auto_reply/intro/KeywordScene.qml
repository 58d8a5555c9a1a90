import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.AutoReply

// A drawing in the introduction: a message has a certain word, and so it is answered.
IntroScene {
    id: root

    readonly property string word: App.text("قیمت", "price")
    // The parts of the question before and after the word.
    readonly property var question: App.text("سلام، قیمت این مدل چنده؟", "Hi, what is the price of this one?").split(word)
    readonly property real found: Tour.beat(time, 0.22, 0.34)

    implicitHeight: column.height
    period: 4600
    opacity: stay

    Column {
        id: column
        width: parent.width
        spacing: 12

        Item {
            width: parent.width
            height: asked.height

            ScenePop {
                id: asked
                t: Tour.beat(root.time, 0.02, 0.14)

                TourBubble {
                    Row {
                        Label { text: root.question[0]; font: Theme.font(13) }
                        Label {
                            text: root.word
                            font: Theme.font(13, root.found > 0.5 ? 900 : 400)

                            Rectangle {
                                anchors { fill: parent; leftMargin: -2; rightMargin: -2 }
                                z: -1
                                radius: 4
                                color: Theme.alpha("#F59E0B", 110)
                                opacity: root.found
                            }
                        }
                        Label { text: root.question[1]; font: Theme.font(13) }
                    }
                }
            }
        }
        Row {
            id: chips

            readonly property real entry: Tour.beat(root.time, 0.38, 0.5)

            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 8
            opacity: entry
            transform: Translate { y: 6 * (1 - chips.entry) }

            TourChip {
                icon: "tag"
                text: root.word
                ink: ReplyColors.amber
            }
            TourChip {
                icon: "clock"
                text: App.text("بیرون از ساعت کاری", "Outside working hours")
            }
        }
        Item {
            width: parent.width
            height: answered.height

            ScenePop {
                id: answered
                isAnswer: true
                t: Tour.beat(root.time, 0.56, 0.68)

                TourBubble {
                    gradient: ReplyColors.answer
                    maximumWidth: 250
                    text: App.text("سلام زووی 🌷 قیمت‌ها توی لینک بیوئه.", "Hi Zuvi 🌷 prices are in the bio link.")
                }
            }
        }
    }
}
