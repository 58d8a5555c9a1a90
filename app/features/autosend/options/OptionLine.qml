import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// One thing of a rule that is on or off. The whole line can be pressed; its owner keeps the value.
SwitchDelegate {
    id: root

    required property bool value
    property string explanation

    signal picked(bool value)

    topPadding: 8
    bottomPadding: 8
    leftPadding: 0
    rightPadding: 0
    leftInset: -10
    rightInset: -10
    checked: value
    onToggled: {
        picked(checked);
        checked = Qt.binding(() => value);
    }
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
