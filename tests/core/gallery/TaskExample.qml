import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Shelf

// A task with every kind of step: an answer that is chosen already, something to write, something to tick.
StepFlow {
    id: root

    property int answer: 1
    property string written
    property string sent
    property string ticked

    isForm: true
    current: 0
    onBack: current -= 1

    FlowStep {
        label: "جواب"
        title: "به چه کسی جواب بده؟"
        onFinished: root.current = 1

        Column {
            Repeater {
                model: ["به همه", "به مشتری‌ها", "به هیچ‌کس"]

                RadioDelegate {
                    required property int index
                    required property string modelData

                    objectName: "answer-" + index
                    width: parent.width
                    text: modelData
                    checked: root.answer === index
                    onClicked: root.answer = index
                }
            }
        }
    }
    FlowStep {
        label: "شماره"
        title: "شماره را بنویسید"
        onFinished: root.current = 2

        Column {
            TextField {
                objectName: "number"
                focus: true
                width: parent.width
                label: "شماره"
                text: root.written
                onTextChanged: root.written = text
                onAccepted: root.steps[1].finished()
            }
        }
    }
    FlowStep {
        label: "کد"
        title: "کد را بنویسید"
        onFinished: root.current = 3

        Column {
            TextField { objectName: "code"; focus: true; width: parent.width; label: "کد"; onAccepted: root.steps[2].finished() }
        }
    }
    FlowStep {
        label: "چت‌ها"
        title: "به کدام چت‌ها؟"
        next: "ذخیره"
        onFinished: root.sent += "saved"

        Column {
            Repeater {
                model: 12

                CheckDelegate {
                    required property int index

                    objectName: "chat-" + index
                    width: parent.width
                    text: "چت " + index
                    onClicked: root.ticked += index + " "
                }
            }
        }
    }
}
