import QtQuick
import QtQuick.Layouts
import Palindorvex.Scenes

// Shows on a drawn phone what to do in the messenger itself, move by move.
//
//     TelegramScenePlayer {
//         brand: SceneBrand.Bale
//         showCaption: true
//         controller: SceneController { moves: step.moves }
//     }
//
// With `still`, it shows only the end of the move. A SceneMoveList with the same controller lists the moves.
ColumnLayout {
    id: root

    required property SceneController controller
    property int brand: SceneBrand.Telegram
    property bool showCaption
    property bool still
    property real maximumPhoneWidth: 340

    spacing: 0

    ScenePicture {
        Layout.fillWidth: true
        Layout.preferredHeight: width * 340 / 260
        visible: root.still
        controller: root.still ? root.controller : null
        still: true
        radius: 12
        isRoundBelow: true
    }
    SceneFrame {
        Layout.fillWidth: true
        visible: !root.still
        controller: root.still ? null : root.controller
        brand: root.brand
        maximumPhoneWidth: root.maximumPhoneWidth
    }
    SceneControls {
        Layout.fillWidth: true
        Layout.topMargin: 12
        visible: !root.still
        controller: root.controller
    }
    SceneCaption {
        Layout.fillWidth: true
        Layout.topMargin: 2
        visible: root.showCaption && !root.still
        controller: root.controller
    }
}
