import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Switch {
    id: control

    // Of the track while it is on.
    property color accent: Theme.primary

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: Math.max(36, implicitContentHeight + topPadding + bottomPadding)
    horizontalPadding: 8
    spacing: 10
    font: Theme.bodyMedium

    indicator: SwitchTrack {
        x: control.mirrored ? control.width - width - control.rightPadding : control.leftPadding
        y: Math.round((control.height - height) / 2)
        control: control
    }
    contentItem: MarkLabel {
        control: control
    }
}
