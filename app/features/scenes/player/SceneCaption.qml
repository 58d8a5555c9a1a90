import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Scenes

// What to do at the current move. It is as high as the longest caption, so that nothing below it moves.
Item {
    id: root

    required property SceneController controller

    implicitHeight: childrenRect.height

    Repeater {
        model: root.controller.captions

        Label {
            required property string modelData
            required property int index
            readonly property bool isCurrent: index === root.controller.index

            objectName: "tg-scene-caption-" + index
            width: root.width
            text: modelData
            font: Theme.font(14, 600)
            lineHeight: 1.15
            wrapMode: Text.Wrap
            opacity: isCurrent ? 1 : 0
            Accessible.role: Accessible.AlertMessage
            Accessible.ignored: !isCurrent

            Behavior on opacity {
                NumberAnimation {
                    duration: Theme.duration(250)
                }
            }
        }
    }
}
