import QtQuick
import QtQuick.Controls
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.Scenes

Flickable {
    id: root

    property alias moves: scene.moves
    property bool still
    property alias asks: question.visible
    readonly property bool isWide: width > 700

    contentHeight: 2000

    SceneController {
        id: scene
        objectName: "scene"
    }
    Dialog {
        id: question

        LiveDot {
            objectName: "dot"
            active: true
        }
    }
    RowLayout {
        x: 16
        y: 16
        width: Math.min(parent.width - 32, 1000)
        spacing: 36

        SceneMoveList {
            Layout.preferredWidth: 5
            Layout.fillWidth: true
            Layout.alignment: Qt.AlignTop
            visible: root.isWide
            controller: scene
        }
        TelegramScenePlayer {
            Layout.preferredWidth: root.still ? 220 : 4
            Layout.fillWidth: !root.still
            controller: scene
            brand: SceneBrand.Telegram
            showCaption: !root.isWide
            still: root.still
        }
    }
}
