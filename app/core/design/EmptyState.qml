import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Takes the place of a list that has nothing to show: it says so and offers the next step.
Column {
    id: root

    property string icon
    property string title
    property string text
    property string action
    property string actionIcon
    property color tint: Theme.primary

    signal triggered

    width: Math.min(parent ? parent.width - 48 : 360, 360)
    spacing: 8

    IconDisc {
        anchors.horizontalCenter: parent.horizontalCenter
        icon: root.icon
        tint: root.tint
        size: 72
    }
    Item {
        width: 1
        height: 4
    }
    Label {
        width: parent.width
        visible: text
        text: root.title
        font: Theme.font(16, 700)
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
        Accessible.role: Accessible.Heading
    }
    Label {
        width: parent.width
        visible: text
        text: root.text
        color: Theme.onSurfaceVariant
        lineHeight: 1.2
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
    Item {
        width: 1
        height: 4
        visible: root.action
    }
    Button {
        anchors.horizontalCenter: parent.horizontalCenter
        visible: root.action
        tonal: true
        text: root.action
        icon.name: root.actionIcon
        onClicked: root.triggered()
    }
}
