import QtQuick
import Palindorvex.Core

// Shows the step of a flow that is on. A step that was left keeps what was written on it.
Item {
    id: root

    required property var steps
    required property int current

    readonly property bool isChanging: Array.from(children).some(page => page.presence > 0 && page.presence < 1)

    // While one step gives way to the next, so does its height: what stands below never covers it.
    implicitHeight: Math.round(Array.from(children).reduce((height, page) => height + (page.presence ?? 0) * page.implicitHeight, 0))
    clip: isChanging

    Repeater {
        model: root.steps

        StepPage {
            required property FlowStep modelData
            required property int index

            width: root.width
            step: modelData
            isCurrent: index === root.current
            isLast: index === root.steps.length - 1
            way: index < root.current ? -1 : 1
        }
    }
}
