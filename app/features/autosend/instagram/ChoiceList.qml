import QtQuick
import QtQuick.Controls

// A list from which the user picks one choice.
ComboBox {
    id: root

    required property var choices

    // All labels as one text. The list is made anew only when a label changes, and not whenever another choice is
    // picked.
    readonly property string labels: choices.map(choice => choice.label).join("\n")

    signal picked(string value)

    model: labels.split("\n")
    currentIndex: choices.findIndex(choice => choice.isChosen)
    onActivated: index => picked(choices[index].value)
}
