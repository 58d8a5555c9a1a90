import QtQuick
import Palindorvex.Core
import Palindorvex.Scenes

// A step in which something is entered, with a picture of the messenger beside it where there is room.
//
//     StepWithPicture {
//         phoneWidth: flow.phoneWidth; brand: adding.brand; moves: adding.startedChat
//         TextField { … }
//     }
FocusScope {
    id: root

    // 0 where the step shows it in another place, or not at all.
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
