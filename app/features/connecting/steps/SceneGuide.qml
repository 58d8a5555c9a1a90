import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Scenes

// Shows on a drawn phone, move by move, what the user does in the messenger, with further content below. It is the
// content of a step in a SceneFlow, where an example stands.
Item {
    id: root

    // The width of the phone beside the texts; 0 where the phone stands above them.
    property real phoneWidth
    property alias moves: scene.moves
    property alias brand: player.brand
    // What the user must know before the first move.
    property alias caution: warning.text
    default property alias content: notes.data

    // Where the scene begins below the warning.
    readonly property real start: warning.visible ? warning.height + 16 : 0
    // The height that is left for a phone above the texts when the title and the caption stay in sight. A narrow
    // window has one more bar.
    readonly property real phoneHeight: Window.height - PageInsets.bottom - (Window.width < 600 ? 512 : 450)

    implicitHeight: Math.max(player.y + player.height, texts.y + texts.height)
    // The scene begins again when the user comes back to the step.
    onEnabledChanged: if (enabled) scene.begin()

    SceneController {
        id: scene
    }
    Notice {
        id: warning
        anchors.left: parent.left
        width: texts.width
        visible: text
        kind: Notice.Warning
    }
    TelegramScenePlayer {
        id: player
        anchors.right: parent.right
        y: root.phoneWidth ? 0 : root.start
        width: root.phoneWidth || parent.width
        showCaption: !root.phoneWidth
        maximumPhoneWidth: root.phoneWidth ? 340 : Math.max(196, Math.min(340, 0.76 * root.phoneHeight))
        controller: scene
    }
    Column {
        id: texts
        anchors.left: parent.left
        y: root.start + (root.phoneWidth ? 0 : player.height + 16)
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
