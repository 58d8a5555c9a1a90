import QtQuick
import QtQuick.Controls

// One of a few things, by its words.
ComboBox {
    id: root

    required property var choices

    // Only other words make another list.
    readonly property string labels: choices.map(choice => choice.label).join("\n")

    signal picked(string value)

    model: labels.split("\n")
    currentIndex: choices.findIndex(choice => choice.isChosen)
    onActivated: index => picked(choices[index].value)
}
