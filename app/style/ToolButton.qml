import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// An icon alone; its text is what the tooltip and a screen reader say.
T.ToolButton {
    id: control

    property bool tonal
    property bool busy
    // Theme.error for what takes something away.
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
    // One that is about to show would keep its old words.
    onTextChanged: T.ToolTip.hide()

    // Both: the first one holds where nobody else binds it, and is what the second one puts back. A plain
    // value would be read from a disabled parent, and stay.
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
