import QtQuick
import Palindorvex.Core

Rectangle {
    required property string message

    color: Theme.surface

    Text {
        anchors.centerIn: parent
        width: Math.min(parent.width - 48, 420)
        text: parent.message
        textFormat: Text.PlainText
        font: Theme.bodyLarge
        color: Theme.onSurface
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
}
