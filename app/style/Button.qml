import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// A button. It is filled, unless it is flat (text alone), outlined or tonal.
T.Button {
    id: control

    property bool outlined
    property bool tonal
    // Set while the button's action runs: a spinner takes the place of the icon, and the button can't be
    // pressed.
    property bool busy
    // The colour of the button; Theme.error for an action that deletes something.
    property color accent: Theme.primary
    property color accentInk: Qt.colorEqual(accent, Theme.error) ? Theme.onError : Theme.onPrimary

    // Whether the icon stands behind the text.
    property bool isIconLast

    property real radius: flat ? 8 : 12
    // The line around an outlined button.
    property color edge: dimmed ? Theme.outline : Theme.alpha(accent, 120)

    readonly property bool filled: !flat && !outlined && !tonal
    readonly property bool dimmed: !Shown.enabled && !busy
    readonly property color ink: dimmed ? Theme.alpha(Theme.onSurface, 97) : filled ? accentInk : tonal ? Theme.onSecondaryContainer : Theme.readable(accent)

    implicitWidth: Math.max(64, implicitContentWidth + leftPadding + rightPadding)
    implicitHeight: Math.max(44, implicitContentHeight + topPadding + bottomPadding)
    horizontalPadding: flat ? 12 : 20
    verticalPadding: flat ? 8 : 12
    spacing: 8
    font: Theme.font(14, flat || outlined ? 600 : 700)
    icon.width: 18
    icon.height: 18
    icon.color: ink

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
        isIconLast: control.isIconLast
    }
    background: Rectangle {
        radius: control.radius
        color: control.filled ? control.dimmed ? Theme.alpha(Theme.onSurface, 31) : control.accent
             : control.tonal ? control.dimmed ? Theme.alpha(Theme.onSurface, 31) : Theme.secondaryContainer : "transparent"
        border.width: control.outlined ? 1 : 0
        border.color: control.edge

        Ink {
            anchors.fill: parent
            control: control
            color: control.ink
            radius: parent.radius
        }
    }
}
