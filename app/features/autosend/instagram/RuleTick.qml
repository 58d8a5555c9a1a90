import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A tick with a sentence that says what it does. A press alone doesn't change it: the owner keeps the value.
CheckDelegate {
    id: root

    required value
    property string explanation

    leftPadding: 0
    rightPadding: 0
    leftInset: -10
    rightInset: -10
    Accessible.description: explanation

    contentItem: Item {
        implicitHeight: texts.height
        opacity: root.Shown.enabled ? 1 : 0.55

        Column {
            id: texts
            anchors { left: parent.left; right: parent.right; rightMargin: root.indicator.width + 12 }
            spacing: 2

            Label {
                width: parent.width
                text: root.text
                font: Theme.font(14, 700)
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
            Label {
                width: parent.width
                text: root.explanation
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                lineHeight: 1.25
                wrapMode: Text.Wrap
                Accessible.ignored: true
            }
        }
    }
}
