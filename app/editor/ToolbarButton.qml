import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// A button of the toolbar, whose `text` is its tooltip and its name for a screen reader. A press leaves the
// keyboard with the editor.
T.AbstractButton {
    id: root

    implicitWidth: 30
    implicitHeight: 30
    Accessible.name: text

    ToolTip.text: text
    ToolTip.visible: hovered && !down && text
    ToolTip.delay: 500

    background: Ink {
        control: root
        color: Theme.primary
        radius: 6
        ringDistance: -1
    }
}
