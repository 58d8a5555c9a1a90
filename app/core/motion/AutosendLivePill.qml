import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A pill that tells whether an AutoSend rule, or something else that `text` names, is at work. Its dot pulses
// only while `animate` is set.
Rectangle {
    id: root

    property bool running
    property bool animate
    property string text: running ? App.text("در حال کار", "Live") : App.text("خاموش", "Paused")

    // The width of the dot and of the padding on both sides.
    readonly property real around: dot.width + 14

    implicitWidth: Math.ceil(label.implicitWidth) + around
    implicitHeight: label.implicitHeight + 4
    radius: height / 2
    color: !running ? Theme.surfaceContainerHigh : Theme.dark ? "#153C37" : "#EDFBF5"
    border.color: !running ? Theme.outline : Theme.dark ? "#28594D" : "#B9ECD9"

    Behavior on color {
        ColorAnimation {
            duration: 250
        }
    }
    Behavior on border.color {
        ColorAnimation {
            duration: 250
        }
    }
    Row {
        anchors { left: parent.left; leftMargin: 4; verticalCenter: parent.verticalCenter }

        LiveDot {
            id: dot
            anchors.verticalCenter: parent.verticalCenter
            active: root.running && root.animate
            color: root.running ? "#11C68A" : Theme.onSurfaceVariant
        }
        Label {
            id: label
            width: Math.min(Math.ceil(implicitWidth), root.width - root.around)
            text: root.text
            font: Theme.font(11, 800)
            color: !root.running ? Theme.onSurfaceVariant : Theme.dark ? "#74E3BC" : Theme.readable(Theme.success)
            elide: Text.ElideRight
        }
    }
}
