import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// One wish for a rewritten text, such as its tone, with the options to choose from. The owner keeps the choice.
Column {
    id: root

    property string title
    required property string value
    // Pairs of a value and its label.
    required property var options

    signal picked(string value)

    spacing: 8

    Label {
        width: parent.width
        text: root.title
        font: Theme.font(13, 700)
    }
    Flow {
        width: parent.width
        spacing: 8

        Repeater {
            model: root.options

            ChoiceChip {
                required property var modelData

                objectName: "refine-" + modelData[0]
                checkable: false
                checked: root.value === modelData[0]
                text: modelData[1]
                onClicked: root.picked(modelData[0])
            }
        }
    }
}
