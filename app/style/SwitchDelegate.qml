import QtQuick

// A row with its text at the start and a switch at the end. For a screen reader it is something to tick: of Qt's
// own switch in a row it says no state.
CheckDelegate {
    id: control

    indicator: SwitchTrack {
        x: control.mirrored ? control.leftPadding : control.width - width - control.rightPadding
        y: Math.round((control.height - height) / 2)
        control: control
    }
}
