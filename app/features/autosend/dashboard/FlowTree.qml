import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Autosend

// The sources, the line down from them, and a branch to every destination. While the rule runs, a drawn post travels
// along the line, again and again.
LoopBuilder {
    id: root

    required property AutosendFlow flow
    property bool offersExtras

    readonly property color accent: Theme.dark ? "#818CF8" : "#4F46E5"
    readonly property color track: Qt.tint(Theme.surfaceContainerHighest, Theme.alpha(accent, Theme.dark ? 70 : 55))

    signal extrasWanted(real destination)

    objectName: "autosend-way"
    implicitHeight: tree.height
    period: 3400
    rounds: 2
    running: flow.isMoving && !reduceMotion
    clip: height !== tree.height
    onTChanged: flow.follow(t)

    Behavior on implicitHeight {
        enabled: root.implicitHeight > 0

        SoftAnimation {
            duration: Theme.duration(400)
        }
    }
    component Line: AutosendRail {
        track: root.track
        color: root.accent
        ground: Theme.surfaceContainerHighest
    }
    Column {
        id: tree
        width: parent.width

        Repeater {
            id: sources
            model: root.flow.sources

            Column {
                id: source

                required property autosendFlowSource row
                required property int index

                width: tree.width

                Line {
                    width: parent.width
                    height: source.index ? 10 : 0
                    visible: height
                    fill: !source.row.isIdle && root.flow.isLitAt(root.t, source.index) ? 1 : 0
                }
                FlowSource {
                    width: parent.width
                    row: source.row
                    isCompact: sources.count > 1
                    isMoving: root.flow.isOn
                    pulse: source.row.isIdle ? 0 : root.flow.pulseAt(root.t, source.index)
                }
            }
        }
        Line {
            width: parent.width
            height: 14
            fill: root.flow.isLitAt(root.t, sources.count) ? 1 : 0
        }
        Item {
            width: parent.width
            height: head.height

            Line {
                anchors.left: parent.left
                height: parent.height
                fill: root.flow.isLitAt(root.t, sources.count) ? 1 : 0
            }
            FlowHead {
                id: head
                anchors { left: parent.left; leftMargin: 46; right: parent.right }
                flow: root.flow
            }
        }
        Label {
            x: 46
            width: parent.width - 2 * x
            topPadding: 12
            bottomPadding: 12
            visible: text
            text: root.flow.emptyText
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
        Repeater {
            id: branches
            model: root.flow.branches

            Loader {
                id: branch

                required property autosendBranch row
                required property int index

                width: tree.width
                height: item ? item.implicitHeight : 60
                z: item ? item.z : 0
                // The end of a long list is made bit by bit, so that the page doesn't stand still meanwhile.
                asynchronous: index >= 8
                sourceComponent: FlowBranch {
                    row: branch.row
                    isLast: branch.index === branches.count - 1
                    motion: root.flow.branchAt(root.t, branch.index)
                    accent: root.accent
                    track: root.track
                    offersExtras: root.offersExtras
                    onExtrasWanted: root.extrasWanted(row.id)
                }
            }
        }
    }
}
