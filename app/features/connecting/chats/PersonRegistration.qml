import QtQuick
import Palindorvex.Core
import Palindorvex.Connecting
import Palindorvex.Scenes

// The last step for a person. The bot can only reach people who have written to it first.
StepWithPicture {
    id: root

    required property ChatAdding adding

    brand: adding.brand
    moves: adding.startedChat

    ChatAnswers {
        width: parent.width
        adding: root.adding
    }
    TelegramScenePlayer {
        anchors.horizontalCenter: parent.horizontalCenter
        width: 220
        visible: !root.phoneWidth
        still: true
        brand: root.adding.brand
        controller: SceneController { moves: root.adding.startedChat }
    }
    StepLead {
        width: parent.width
        text: root.adding.words.personRule
    }
}
