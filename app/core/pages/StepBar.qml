import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// The buttons of a FlowStep: the one that leads on, and the other one beside it. In a form they stand at the
// two ends.
Item {
    id: root

    required property FlowStep step
    required property bool isForm

    readonly property real gap: side.visible ? 10 : 0

    component StepButton: Button {
        // The second click of a double click is not for the step that the first one has led to.
        onDoubleClicked: { }
    }

    implicitHeight: 50

    StepButton {
        id: next
        objectName: "nextStep"
        anchors { left: parent.left; leftMargin: root.isForm ? root.width - width : 0 }
        width: root.isForm ? Math.max(110, implicitWidth) : side.visible ? 0.6 * (parent.width - root.gap) : parent.width
        height: parent.height
        visible: root.step.next
        enabled: root.step.canGoOn
        outlined: root.step.isNextOutlined
        busy: root.step.isBusy
        icon.name: root.step.nextIcon
        // A chevron points onwards, so it stands after the words.
        isIconLast: root.step.nextIcon === "chevron_right_rounded"
        text: root.step.next
        onClicked: root.step.finished()
    }
    StepButton {
        id: side
        objectName: "sideStep"
        anchors { left: parent.left; leftMargin: root.isForm ? 0 : root.width - width }
        width: root.isForm ? implicitWidth : 0.4 * (parent.width - root.gap)
        height: parent.height
        visible: root.step.side
        horizontalPadding: root.isForm ? 12 : 10
        enabled: root.step.canTurnAside
        flat: root.isForm
        outlined: !root.isForm
        accent: root.isForm ? Theme.primary : Theme.onSurface
        edge: Theme.outline
        icon.name: root.step.sideIcon
        text: root.step.side
        onClicked: root.step.turnedAside()
    }
}
