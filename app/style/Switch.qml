import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Switch {
    id: control

    // The colour of the track while the switch is on.
    property color accent: Theme.primary
    // Set while a change is being saved: a spinner takes the place of the switch.
    property bool busy
    // The value that the owner keeps. When it is bound, a press only sends `picked`, and the switch moves
    // once the owner has changed the value.
    property var value

    signal picked(bool value)

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: Math.max(36, implicitContentHeight + topPadding + bottomPadding)
    horizontalPadding: 8
    spacing: 10
    font: Theme.bodyMedium
    onValueChanged: checked = value
    onToggled: {
        picked(checked);
        if (value !== undefined)
            checked = value;
    }

    indicator: SwitchTrack {
        x: control.mirrored ? control.width - width - control.rightPadding : control.leftPadding
        y: Math.round((control.height - height) / 2)
        control: control
        visible: !control.busy
    }
    contentItem: MarkLabel {
        control: control
    }

    Loader {
        anchors.centerIn: control.indicator
        active: control.busy
        sourceComponent: ProgressRing {
            implicitWidth: 20
            implicitHeight: 20
            spinning: true
            stroke: 2.5
            color: Theme.primary
        }
    }
}
