import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// Several of a few things, each to be ticked.
Flow {
    id: root

    required property var choices

    signal toggled(string value)

    spacing: 8

    // By their number: the keyboard stays on the one that was pressed.
    Repeater {
        model: root.choices.length

        ChoiceChip {
            required property int index
            readonly property var choice: root.choices[index]

            objectName: root.objectName + "-" + choice?.value
            checkable: false
            checked: choice?.isChosen ?? false
            icon.name: checked ? "check" : ""
            text: choice?.label ?? ""
            onClicked: root.toggled(choice.value)
        }
    }
}
