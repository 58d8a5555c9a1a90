import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// A card that can be pressed as a whole. Its text is what a screen reader says, whatever it shows.
T.AbstractButton {
    id: control

    property real radius: 16

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: implicitContentHeight + topPadding + bottomPadding
    padding: 16

    background: Rectangle {
        radius: control.radius
        color: Theme.surfaceContainerHighest
        border.width: 1
        border.color: control.checked ? Theme.primary : Theme.outline

        Ink {
            anchors.fill: parent
            control: control
            color: Theme.primary
            radius: parent.radius
        }
    }
}
