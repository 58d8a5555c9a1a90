import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// One step of a StepFlow on the screen: what it is about, and its content, which is made when the step is first
// on.
StepKeyboard {
    id: root

    required property FlowStep step
    required property bool isCurrent
    required property bool isLast
    // The side on which the step lies while another one is on: 1 for the reading end, -1 for the start.
    required property int way
    property real presence: isCurrent ? 1 : 0

    implicitHeight: column.height
    focus: isCurrent
    enabled: isCurrent
    Shown.keepsLook: true
    visible: isCurrent || presence > 0
    opacity: presence
    x: (LayoutMirroring.enabled ? -1 : 1) * way * (1 - presence) * 0.06 * width
    isOn: isCurrent
    onEntered: {
        if (arrival.running)
            arrival.restart();
        else if (step.next && step.canGoOn && !step.isBusy)
            step.finished();
    }
    onIsCurrentChanged: if (isCurrent && isLast) arrival.restart()

    // The last step ends the task, often by turning something on. Whoever goes through the steps by quick
    // presses of Enter, or holds it down, pauses there first.
    Timer {
        id: arrival
        interval: 400
    }
    Behavior on presence {
        SoftAnimation {
            duration: Theme.duration(320)
        }
    }
    Column {
        id: column
        width: parent.width
        spacing: 16

        Loader {
            anchors.left: parent.left
            visible: active
            active: root.step.mark && content.active
            sourceComponent: root.step.mark
        }
        Item {
            width: parent.width
            height: Math.max(tile.visible ? tile.height : 0, titles.height)
            visible: root.step.title

            IconTile {
                id: tile
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                visible: icon
                icon: root.step.icon
            }
            Column {
                id: titles
                anchors {
                    left: tile.visible ? tile.right : parent.left
                    leftMargin: tile.visible ? 12 : 0
                    right: parent.right
                    verticalCenter: parent.verticalCenter
                }
                spacing: 2

                Label {
                    width: parent.width
                    visible: text
                    text: root.step.progress
                    font: Theme.font(12, 700)
                    color: Theme.primary
                }
                Label {
                    width: parent.width
                    text: root.step.title
                    font: Theme.font(20, 900)
                    wrapMode: Text.Wrap
                    Accessible.role: Accessible.Heading
                    Accessible.name: text
                }
                Label {
                    width: parent.width
                    visible: text
                    text: root.step.subtitle
                    font: Theme.font(13)
                    color: Theme.onSurfaceVariant
                    lineHeight: 1.2
                    wrapMode: Text.Wrap
                }
            }
        }
        Loader {
            id: content
            width: parent.width
            focus: true
            active: false
            sourceComponent: root.step.content

            Binding on active {
                when: root.isCurrent
                value: true
                restoreMode: Binding.RestoreNone
            }
        }
    }
}
