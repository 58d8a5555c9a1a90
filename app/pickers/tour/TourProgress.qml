import QtQuick
import QtQuick.Controls
import Palindorvex.Core

// A bar for every step, wide for the current one, and the step's number.
Item {
    id: root

    required property list<color> colors
    required property int step
    required property int count

    implicitHeight: 16

    Row {
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        spacing: 6

        Repeater {
            model: root.count

            Rectangle {
                id: bar

                required property int index

                width: index === root.step ? 22 : 8
                height: 8
                radius: 4
                color: Theme.outline

                Behavior on width {
                    SoftAnimation { }
                }

                Rectangle {
                    anchors.fill: parent
                    radius: 4
                    opacity: bar.index <= root.step ? 1 : 0
                    gradient: Gradient {
                        orientation: Gradient.Horizontal
                        GradientStop { position: 0; color: root.colors[0] }
                        GradientStop { position: 1; color: root.colors[root.colors.length - 1] }
                    }

                    Behavior on opacity {
                        SoftAnimation { }
                    }
                }
            }
        }
    }
    Label {
        objectName: "tourCounter"
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        text: App.digits(root.step + 1) + App.text(" از ", " of ") + App.digits(root.count)
        font: Theme.labelSmall
        color: Theme.onSurfaceVariant
    }
}
