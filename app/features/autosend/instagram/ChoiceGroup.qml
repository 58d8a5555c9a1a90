import QtQuick
import Palindorvex.Core

// A few choices, of which several can be ticked.
Flow {
    id: root

    required property var choices

    signal toggled(string value)

    spacing: 8

    // The model is a number, since a new list would make all choices anew, and the pressed one would lose the
    // keyboard.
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
