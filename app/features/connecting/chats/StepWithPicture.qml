import QtQuick
import Palindorvex.Core
import Palindorvex.Scenes

// A step with input fields, and beside them, where there is room, a picture of the messenger.
//
//     StepWithPicture {
//         phoneWidth: flow.phoneWidth; brand: adding.brand; moves: adding.startedChat
//         TextField { … }
//     }
FocusScope {
    id: root

    // The width of the drawn phone; 0 where the step shows it elsewhere or not at all.
    required property real phoneWidth
    property alias brand: player.brand
    property alias moves: scene.moves
    default property alias content: texts.data

    implicitHeight: Math.max(texts.height, player.visible ? player.height : 0)

    SceneController {
        id: scene
    }
    Column {
        id: texts
        anchors.left: parent.left
        width: parent.width - (root.phoneWidth ? root.phoneWidth + 36 : 0)
        spacing: 16
    }
    TelegramScenePlayer {
        id: player
        anchors.right: parent.right
        width: root.phoneWidth
        visible: root.phoneWidth
        controller: scene
    }
}
