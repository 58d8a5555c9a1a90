import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The number of chats in a room, as a small label.
Rectangle {
    id: root

    required property string text

    implicitWidth: label.implicitWidth + 16
    implicitHeight: 20
    radius: 10
    visible: text
    color: Theme.primaryContainer

    Label {
        id: label
        anchors.centerIn: parent
        text: root.text
        font: Theme.font(11, 700)
        color: Theme.primary
    }
}
