import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.Switch {
    id: control

    // Of the track while it is on.
    property color accent: Theme.primary
    // Works on it: a spinner stands in its place.
    property bool busy
    // Bound to what its owner keeps. A press then only offers the other value, with `picked`.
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
