import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// A row that can be chosen, with its text at the start and the mark at the end.
T.RadioDelegate {
    id: control

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: Math.max(44, implicitContentHeight + topPadding + bottomPadding)
    horizontalPadding: 16
    spacing: 12
    font: Theme.bodyMedium
    focusPolicy: Qt.StrongFocus
    icon.width: 22
    icon.height: 22
    icon.color: Theme.alpha(Theme.onSurface, Shown.enabled ? 180 : 97)

    indicator: RadioMark {
        x: control.mirrored ? control.leftPadding : control.width - width - control.rightPadding
        y: Math.round((control.height - height) / 2)
        control: control
    }
    contentItem: RowContent {
        control: control
        endSpace: control.indicator.width + control.spacing
    }
    background: Ink {
        control: control
        color: Theme.primary
        radius: 12
        ringDistance: -2
    }
}
