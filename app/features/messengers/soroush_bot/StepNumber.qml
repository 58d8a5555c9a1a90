import QtQuick
import QtQuick.Controls
import Palindorvex.Core

Rectangle {
    id: root

    property int number

    implicitWidth: Math.max(26, label.implicitWidth + 12)
    implicitHeight: Math.max(26, label.implicitHeight)
    radius: 8
    color: Theme.primaryContainer

    Label {
        id: label
        anchors.centerIn: parent
        text: App.digits(root.number)
        font: Theme.font(12, 700)
        color: Theme.onPrimaryContainer
    }
}
