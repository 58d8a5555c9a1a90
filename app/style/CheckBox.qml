import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

T.CheckBox {
    id: control

    implicitWidth: implicitContentWidth + leftPadding + rightPadding
    implicitHeight: Math.max(36, implicitContentHeight + topPadding + bottomPadding)
    horizontalPadding: 8
    spacing: 10
    font: Theme.bodyMedium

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
