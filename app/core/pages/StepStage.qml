import QtQuick
import Palindorvex.Core

// Shows the step of a flow that is on. A step that was left keeps what was written on it.
Item {
    id: root

    required property var steps
    required property int current

    property Item shown

    implicitHeight: shown?.implicitHeight ?? 0

    Repeater {
        model: root.steps

        StepPage {
            id: page

            required property FlowStep modelData
            required property int index

            width: root.width
            step: modelData
            isCurrent: index === root.current
            isLast: index === root.steps.length - 1
            way: index < root.current ? -1 : 1

            Binding {
                target: root
                property: "shown"
                value: page
                when: page.isCurrent
                restoreMode: Binding.RestoreNone
            }
        }
    }
}
