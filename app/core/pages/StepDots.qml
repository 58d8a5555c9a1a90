import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core

// The steps of a form as numbers along a line. Those that can be reached can be pressed.
Item {
    id: root

    required property var labels
    required property int current
    property var canReach: step => step < current

    readonly property real share: width / labels.length

    signal chosen(int step)

    implicitHeight: dots.height

    Rectangle {
        id: track
        x: root.share / 2
        y: 14
        width: parent.width - root.share
        height: 3
        radius: 1.5
        color: Theme.outline

        Rectangle {
            anchors.left: parent.left
            width: parent.width * (root.labels.length > 1 ? root.current / (root.labels.length - 1) : 0)
            height: 3
            radius: 1.5
            color: Theme.primary

            Behavior on width {
                SoftAnimation {
                    duration: Theme.duration(400)
                }
            }
        }
    }
    Row {
        id: dots

        Repeater {
            model: root.labels

            T.AbstractButton {
                id: step

                required property int index
                required property string modelData
                readonly property bool isDone: index < root.current
                readonly property bool isCurrent: index === root.current

                width: root.share
                implicitHeight: name.y + name.height
                enabled: root.canReach(index)
                Accessible.name: App.text("مرحله‌ی %1: %2", "Step %1: %2").arg(App.digits(index + 1)).arg(modelData)
                Accessible.selectable: true
                Accessible.selected: isCurrent
                onClicked: root.chosen(index)

                Rectangle {
                    id: dot
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 31
                    height: 31
                    radius: 15.5
                    color: step.isDone || step.isCurrent ? Theme.primary : Theme.surfaceContainerHigh
                    border.width: 1.5
                    border.color: step.isDone || step.isCurrent ? Theme.primary : Theme.outline

                    Behavior on color {
                        ColorAnimation { duration: Theme.duration(250) }
                    }
                    Rectangle {
                        anchors { fill: parent; margins: -4 }
                        z: -1
                        radius: width / 2
                        visible: step.isCurrent
                        color: Theme.alpha(Theme.primary, 50)
                    }
                    Ink {
                        anchors.fill: parent
                        control: step.enabled ? step : null
                        color: Theme.onPrimary
                        radius: parent.radius
                    }
                    AppIcon {
                        anchors.centerIn: parent
                        visible: step.isDone
                        icon: "check"
                        size: 17
                        color: Theme.onPrimary
                    }
                    Label {
                        anchors.centerIn: parent
                        visible: !step.isDone
                        text: App.digits(step.index + 1)
                        font: Theme.font(13, 800)
                        color: step.isCurrent ? Theme.onPrimary : Theme.onSurfaceVariant
                    }
                }
                Label {
                    id: name
                    y: 39
                    width: parent.width
                    leftPadding: 2
                    rightPadding: 2
                    text: step.modelData
                    font: Theme.font(12, step.isCurrent ? 800 : 600)
                    color: step.isCurrent ? Theme.primary : step.isDone ? Theme.onSurface : Theme.onSurfaceVariant
                    horizontalAlignment: Text.AlignHCenter
                    elide: Text.ElideRight
                }
            }
        }
    }
}
