import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// The text beside a check mark, a radio mark or a switch.
ReadingText {
    required property T.AbstractButton control

    readonly property real markSpace: control.indicator.width + (text ? control.spacing : 0)

    leftPadding: control.mirrored ? 0 : markSpace
    rightPadding: control.mirrored ? markSpace : 0
    text: control.text
    textFormat: Text.PlainText
    font: control.font
    color: Theme.alpha(Theme.onSurface, control.Shown.enabled ? 255 : 97)
    horizontalAlignment: Text.AlignLeft
    verticalAlignment: Text.AlignVCenter
    wrapMode: Text.Wrap
}
