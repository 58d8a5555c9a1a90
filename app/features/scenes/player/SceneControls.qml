import QtQuick
import QtQuick.Controls
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.Scenes

// A dot for each move, and the buttons that pause the scene or play it from its start.
RowLayout {
    id: root

    required property SceneController controller

    component RoundButton: ToolButton {
        icon.color: Theme.onSurfaceVariant
        visible: root.controller.plays
    }

    spacing: 0

    Repeater {
        model: root.controller.captions.length

        AbstractButton {
            id: dot

            required property int index
            readonly property bool isCurrent: index === root.controller.index

            objectName: "tg-scene-dot-" + index
            padding: 2.5
            topPadding: 10
            bottomPadding: 10
            checked: isCurrent
            Accessible.name: App.text("حرکت ", "Move ") + (index + 1)
            Accessible.checkable: true
            Accessible.checked: isCurrent
            onClicked: root.controller.jumpTo(index)

            contentItem: Rectangle {
                implicitWidth: dot.isCurrent ? 22 : 7
                implicitHeight: 7
                radius: 3.5
                color: dot.isCurrent ? Theme.primary : dot.index < root.controller.index ? Theme.alpha(Theme.primary, 110) : Theme.alpha(Theme.onSurfaceVariant, 70)

                Behavior on color {
                    ColorAnimation {
                        duration: Theme.duration(250)
                    }
                }
                Behavior on implicitWidth {
                    SoftAnimation { }
                }
            }
            background: Ink {
                control: dot
                color: Theme.primary
                radius: 8
            }
        }
    }
    Item {
        Layout.fillWidth: true
    }
    RoundButton {
        objectName: "tg-scene-pause"
        icon.name: root.controller.isPaused ? "play_circle_outline_rounded" : "pause_circle_outline_rounded"
        text: root.controller.isPaused ? App.text("پخش", "Play") : App.text("توقف", "Pause")
        onClicked: root.controller.togglePause()
    }
    RoundButton {
        objectName: "tg-scene-replay"
        icon.name: "replay_rounded"
        text: App.text("از اول", "From the start")
        onClicked: root.controller.jumpTo(0)
    }
}
