import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// One option, with a chip for each of its choices.
//
//     ExtrasChoiceGroup { options: row.matches; chosen: row.match; onPicked: key => row.match = key }
Column {
    id: root

    required property extrasChoices options
    required property string chosen

    signal picked(string key)

    spacing: 8

    Label {
        width: parent.width
        text: root.options.title
        font: Theme.font(12, 500)
        color: Theme.onSurfaceVariant
    }
    Flow {
        width: parent.width
        spacing: 8

        Repeater {
            model: root.options.choices

            ChoiceChip {
                required property extrasChoice modelData

                text: modelData.label
                checkable: false
                checked: modelData.key === root.chosen
                onClicked: root.picked(modelData.key)
            }
        }
    }
}
