import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Scenes

// What to do in the messenger, shown move by move on a drawn phone; what else belongs to the step follows. It is
// the content of a step in a SceneFlow, where an example stands.
Item {
    id: root

    // Beside the texts and the list of moves; 0 where the phone stands above them.
    property real phoneWidth
    property alias moves: scene.moves
    property alias brand: player.brand
    default property alias content: notes.data

    // What is left for a phone above the texts, with the title and the caption in sight too. A narrow window
    // has one more bar.
    readonly property real phoneHeight: Window.height - PageInsets.bottom - (Window.width < 600 ? 512 : 450)

    implicitHeight: Math.max(player.height, texts.y + texts.height)
    // Whoever comes back to the step sees it from its beginning.
    onEnabledChanged: if (enabled) scene.begin()

    SceneController {
        id: scene
    }
    TelegramScenePlayer {
        id: player
        anchors.right: parent.right
        width: root.phoneWidth || parent.width
        showCaption: !root.phoneWidth
        maximumPhoneWidth: root.phoneWidth ? 340 : Math.max(196, Math.min(340, 0.76 * root.phoneHeight))
        controller: scene
    }
    Column {
        id: texts
        anchors.left: parent.left
        y: root.phoneWidth ? 0 : player.height + 16
        width: parent.width - (root.phoneWidth ? player.width + 36 : 0)
        spacing: 16

        SceneMoveList {
            width: parent.width
            visible: root.phoneWidth
            controller: scene
        }
        Column {
            id: notes
            width: parent.width
            spacing: 12
        }
    }
}
