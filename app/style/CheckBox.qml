import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.CheckBox {
    id: control

    // The value that the owner keeps. When it is bound, a press only sends `picked`, and the mark changes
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

    indicator: CheckMark {
        x: control.mirrored ? control.width - width - control.rightPadding : control.leftPadding
        y: Math.round((control.height - height) / 2)
        control: control
        checkState: control.checkState
    }
    contentItem: MarkLabel {
        control: control
    }
}
