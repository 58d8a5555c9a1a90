import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.ImageEditor

// A button with only an icon. Its `text` is its tooltip and its name for a screen reader.
T.AbstractButton {
    id: control

    property real iconSize: 22
    readonly property color ink: checked ? EditorColors.accent : enabled ? EditorColors.ink : Qt.alpha(EditorColors.quietInk, 0.4)

    implicitWidth: 44
    implicitHeight: 44
    Accessible.name: text
    T.ToolTip.text: text
    T.ToolTip.visible: hovered && !down && text
    T.ToolTip.delay: 500

    contentItem: Item {
        AppIcon {
            anchors.centerIn: parent
            icon: control.icon.name
            size: control.iconSize
            color: control.ink
        }
    }
    background: Ink {
        control: control
        color: control.ink
        radius: 12
        ringDistance: -3
    }
}
