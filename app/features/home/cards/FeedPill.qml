import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A coloured pill with a word or two, such as "On".
Rectangle {
    id: root

    property string text
    property color tint

    implicitWidth: Math.ceil(label.implicitWidth) + 20
    implicitHeight: label.implicitHeight + 8
    radius: height / 2
    color: Theme.alpha(tint, 28)

    Label {
        id: label
        anchors.centerIn: parent
        text: root.text
        font: Theme.font(12, 800)
        color: Theme.readable(root.tint)
    }
}
