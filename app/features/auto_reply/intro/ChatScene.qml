import QtQuick
import Palindorvex.Core
import Palindorvex.AutoReply

// A drawing in the introduction: a question is answered in a chat.
Item {
    implicitHeight: scene.height

    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 20

        AutoReplyMark {
            anchors.verticalCenter: parent.verticalCenter
            size: 56
        }
        AnswerScene {
            id: scene
            question: App.text("سلام، قیمت این مدل چنده؟", "Hi, what is the price of this one?")
            answer: App.text("سلام زووی 🌷 قیمت‌ها توی لینک بیوئه.", "Hi Zuvi 🌷 prices are in the bio link.")
        }
    }
}
