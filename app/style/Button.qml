import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// Filled, unless it is flat (text alone), outlined or tonal.
T.Button {
    id: control

    property bool outlined
    property bool tonal
    // Works on it: a spinner stands in for the icon, and nobody can press again.
    property bool busy
    // Theme.error for what takes something away.
    property color accent: Theme.primary
    property color accentInk: Qt.colorEqual(accent, Theme.error) ? Theme.onError : Theme.onPrimary

    // Behind the words.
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
