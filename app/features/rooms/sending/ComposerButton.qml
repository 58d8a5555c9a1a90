import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// One of the composer's small buttons. A press leaves the keyboard with the text.
ToolButton {
    id: root

    // Whether something is set for the next message with this button, such as its time.
    property bool isActive: isOpen
    // Whether the menu or the panel of this button is open.
    property bool isOpen

    implicitWidth: 40
    implicitHeight: 40
    ToolTip.visible: hovered && !down && !isOpen
    icon.width: 20
    icon.height: 20
    icon.color: isActive ? ChatTokens.accent : Theme.alpha(Theme.onSurface, 150)

    background: Rectangle {
        radius: 12
        color: Theme.alpha(ChatTokens.accent, root.isActive ? 22 : 0)

        Behavior on color { ColorAnimation { duration: Theme.duration(130) } }
        Ink {
            anchors.fill: parent
            control: root
            color: root.icon.color
            radius: parent.radius
        }
    }
}
