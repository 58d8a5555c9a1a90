import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Connecting

// The last step for a bot's channel or group: the user looks the chat up, or sends /start in it.
StepWithPicture {
    id: root

    required property ChatAdding adding

    brand: adding.brand
    moves: adding.startedChat

    Loader {
        width: parent.width
        focus: true
        active: root.adding.words.canLookUp
        visible: active
        sourceComponent: ChatLookup {
            adding: root.adding
            isBale: root.adding.messenger === "bale"
        }
    }
    ChatAnswers {
        width: parent.width
        adding: root.adding
    }
    Row {
        width: parent.width
        visible: root.adding.words.canLookUp
        spacing: 12

        Divider {
            anchors.verticalCenter: parent.verticalCenter
            width: (parent.width - or.width) / 2 - 12
        }
        Label {
            id: or
            text: App.text("یا", "or")
            font: Theme.font(13, 700)
            color: Theme.onSurfaceVariant
        }
        Divider {
            anchors.verticalCenter: parent.verticalCenter
            width: (parent.width - or.width) / 2 - 12
        }
    }
    StartCommand {
        width: parent.width
        adding: root.adding
        hasPicture: !root.phoneWidth
    }
}
