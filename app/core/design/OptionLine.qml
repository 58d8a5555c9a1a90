import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// One of several switches on a card. The whole line can be pressed; its owner keeps the value.
SwitchDelegate {
    id: root

    required value
    property string explanation

    topPadding: 8
    bottomPadding: 8
    leftPadding: 0
    rightPadding: 0
    leftInset: -10
    rightInset: -10
    Accessible.description: explanation

    contentItem: Item {
        implicitHeight: head.height

        OptionHead {
            id: head
            anchors { left: parent.left; right: parent.right; rightMargin: root.indicator.width + 12 }
            icon: root.icon.name
            title: root.text
            explanation: root.explanation
            isSilent: true
        }
    }
}
