import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Chips that write a placeholder for the date or the time into a text. The service fills it in when it sends.
Column {
    id: root

    required property ExtrasText text

    spacing: 8

    Label {
        width: parent.width
        text: root.text.variables.title
        font: Theme.font(12, 500)
        color: Theme.onSurfaceVariant
    }
    Label {
        width: parent.width
        text: root.text.variablesHelp
        font: Theme.font(12)
        color: Theme.onSurfaceVariant
        lineHeight: 1.15
        wrapMode: Text.Wrap
    }
    Flow {
        width: parent.width
        spacing: 8

        Repeater {
            model: root.text.variables.choices

            ChoiceChip {
                required property extrasChoice modelData

                checkable: false
                icon.name: "plus"
                text: modelData.label
                ToolTip.text: modelData.key
                ToolTip.visible: hovered
                ToolTip.delay: 500
                onClicked: root.text.controller.insertAtCursor(modelData.key)
            }
        }
    }
}
