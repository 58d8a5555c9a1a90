import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The heading of a part of FlowCard, with its number.
Row {
    id: root

    required property int number
    property alias text: label.text

    anchors.left: parent.left
    leftPadding: 2
    bottomPadding: 8
    spacing: 7

    Rectangle {
        width: 20
        height: 20
        radius: 7
        color: Theme.primaryContainer

        Label {
            anchors.centerIn: parent
            text: App.digits(root.number)
            font: Theme.font(11, 900)
            color: Theme.primary
            Accessible.ignored: true
        }
    }
    Label {
        id: label
        font: Theme.font(14, 800)
    }
}
