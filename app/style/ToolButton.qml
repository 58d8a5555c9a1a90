import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// A button with only an icon. Its `text` is its tooltip and its name for a screen reader.
T.ToolButton {
    id: control

    property bool tonal
    property bool busy
    // The colour of the icon; Theme.error for an action that deletes something.
    property color accent: Theme.alpha(Theme.onSurface, 180)

    readonly property color ink: !Shown.enabled && !busy ? Theme.alpha(Theme.onSurface, 97)
                                 : tonal ? Theme.onSecondaryContainer : checked ? Theme.primary : accent

    implicitWidth: Math.max(40, implicitContentWidth + leftPadding + rightPadding)
    implicitHeight: Math.max(40, implicitContentHeight + topPadding + bottomPadding)
    padding: 8
    spacing: 6
    font: Theme.font(14, 600)
    display: T.AbstractButton.IconOnly
    icon.width: 22
    icon.height: 22
    icon.color: ink

    T.ToolTip.text: text
    T.ToolTip.visible: hovered && !down && display === T.AbstractButton.IconOnly && text
    T.ToolTip.delay: 500
    // A tooltip that is about to open would show the former text.
    onTextChanged: T.ToolTip.hide()

    // Both are needed. The first one holds where nobody else binds `enabled`, and the second one restores it.
    // Without the first, the second would restore the value that a disabled parent had given.
    enabled: !busy
    Binding on enabled {
        when: control.busy
        value: false
    }

    contentItem: ButtonContent {
        control: control
        color: control.ink
        busy: control.busy
    }
    background: Rectangle {
        radius: Math.min(width, height) / 2
        color: control.tonal || control.checked ? Theme.secondaryContainer : "transparent"

        Ink {
            anchors.fill: parent
            control: control
            color: control.ink
            radius: parent.radius
        }
    }
}
