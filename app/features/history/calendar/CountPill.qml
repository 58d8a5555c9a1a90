import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The number of messages on a day.
Rectangle {
    id: root

    required property string text
    required property color tint

    implicitWidth: Math.max(20, Math.ceil(label.implicitWidth) + 12)
    implicitHeight: 18
    visible: text
    radius: 9
    color: Theme.alpha(tint, Theme.dark ? 50 : 30)

    Label {
        id: label
        anchors.centerIn: parent
        text: root.text
        font: Theme.font(11, 800)
        color: Theme.readable(root.tint)
        Accessible.ignored: true
    }
}
