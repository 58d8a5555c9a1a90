import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// The button that scrolls to the newest message. It appears when the reader has scrolled away from there.
T.AbstractButton {
    id: root

    property bool isShown

    objectName: "scroll-to-newest"
    implicitWidth: 42
    implicitHeight: 42
    enabled: isShown
    visible: opacity > 0
    opacity: isShown ? 1 : 0
    text: App.text("رفتن به آخرین پیام", "To the newest message")
    Accessible.name: text
    T.ToolTip.text: text
    T.ToolTip.visible: hovered && !down
    T.ToolTip.delay: 500

    Behavior on opacity { NumberAnimation { duration: Theme.duration(220) } }
    transform: Translate {
        y: root.isShown ? 0 : 1.4 * root.height

        Behavior on y { NumberAnimation { duration: Theme.duration(220); easing.type: Easing.OutCubic } }
    }
    background: Rectangle {
        radius: width / 2
        color: Theme.surface

        SoftShadow {
            anchors.fill: parent
            z: -1
            blur: 10
            offset: 3
            color: Theme.alpha("black", Theme.dark ? 110 : 50)
        }
        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: parent.radius
        }
    }
    contentItem: Item {
        AppIcon {
            anchors.centerIn: parent
            icon: "keyboard_arrow_down_rounded"
            size: 24
            color: Theme.alpha(Theme.onSurface, 180)
        }
    }
}
