import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A text in one of the conversation's styles: ChatLabel { look: ChatTokens.caption; text: … }
Label {
    property chatTextStyle look: ChatTokens.body

    font: look.font
    color: look.color
    lineHeight: look.lineHeight || 1
    lineHeightMode: look.lineHeight ? Text.FixedHeight : Text.ProportionalHeight
}
