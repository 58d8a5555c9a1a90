import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// Sets how long a post waits after its publication before it is sent on.
Rectangle {
    id: root

    required property AutosendOptions options

    // The delay that is shown. It follows the slider's handle while the user pulls it, and is saved once the handle
    // is let go.
    readonly property int seconds: Math.round(slider.value)

    implicitHeight: column.height + 28
    radius: 16
    color: Theme.alpha(Theme.primary, 14)
    border.width: 1
    border.color: Theme.alpha(Theme.primary, 46)

    Column {
        id: column
        x: 16
        y: 14
        width: parent.width - 32
        spacing: 10

        Flow {
            width: parent.width
            spacing: 8

            Label {
                objectName: "autosend-delay-value"
                text: root.options.delayLabel(root.seconds)
                font: Theme.font(20, 900)
                color: Theme.primary
            }
            Label {
                topPadding: 8
                text: App.text("بعد از انتشار توی منبع", "after it's published in the source")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
            }
        }
        Flow {
            width: parent.width
            spacing: 6

            Repeater {
                model: [10, 30, 60, 120]

                ChoiceChip {
                    required property int modelData

                    objectName: "autosend-delay-" + modelData
                    checkable: false
                    checked: root.seconds === modelData
                    text: root.options.delayLabel(modelData)
                    onClicked: checked || (root.options.delay = modelData)
                }
            }
        }
        Slider {
            id: slider
            objectName: "autosend-delay-slider"
            width: parent.width
            from: 1
            to: 120
            stepSize: 1
            snapMode: Slider.SnapAlways
            Accessible.name: App.text("تأخیر", "Delay")
            Accessible.description: root.options.delayLabel(root.seconds)
            onPressedChanged: if (!pressed && root.seconds !== root.options.delay) root.options.delay = root.seconds

            Binding on value {
                when: !slider.pressed
                value: root.options.delay
                restoreMode: Binding.RestoreNone
            }
        }
        Item {
            width: parent.width
            height: least.height

            Label {
                id: least
                anchors { left: parent.left; leftMargin: 8 }
                text: root.options.delayLabel(1)
                font: Theme.labelSmall
                color: Theme.onSurfaceVariant
            }
            Label {
                anchors { right: parent.right; rightMargin: 8 }
                text: root.options.delayLabel(120)
                font: Theme.labelSmall
                color: Theme.onSurfaceVariant
            }
        }
    }
}
