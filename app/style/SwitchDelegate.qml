import QtQuick

// A row with its text at the start and a switch at the end. It is a CheckDelegate, because of Qt's own
// SwitchDelegate a screen reader doesn't say whether it is on.
CheckDelegate {
    id: control

    indicator: SwitchTrack {
        x: control.mirrored ? control.leftPadding : control.width - width - control.rightPadding
        y: Math.round((control.height - height) / 2)
        control: control
    }
}
