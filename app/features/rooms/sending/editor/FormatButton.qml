import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The button of a text format, filled while the selected text has it. A press leaves the keyboard with the text.
ToolButton {
    id: root

    property bool isActive

    implicitWidth: 34
    implicitHeight: 34
    icon.width: 18
    icon.height: 18
    icon.color: isActive ? Theme.onPrimary : Theme.alpha(Theme.onSurface, 160)
    Accessible.checkable: true
    Accessible.checked: isActive

    background: Rectangle {
        radius: 8
        color: Theme.alpha(ChatTokens.accent, root.isActive ? 255 : 0)

        Behavior on color { ColorAnimation { duration: Theme.duration(130) } }
        Ink {
            anchors.fill: parent
            control: root
            color: root.icon.color
            radius: parent.radius
        }
    }
}
