import QtQuick
import Palindorvex.Core

// One of the two buttons of a SpinBox.
Rectangle {
    id: root

    property string icon
    property bool hovered
    property bool down

    implicitWidth: 40
    implicitHeight: 40
    radius: 8
    color: Theme.alpha(Theme.primary, !Shown.enabled ? 0 : down ? 50 : hovered ? 30 : 15)

    AppIcon {
        anchors.centerIn: parent
        icon: root.icon
        size: 20
        color: root.Shown.enabled ? Theme.primary : Theme.alpha(Theme.onSurface, 97)
    }
}
