import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit

// Shows what to press in turn to get somewhere in the messenger.
Rectangle {
    id: root

    required property var names

    implicitHeight: steps.height + 22
    radius: 10
    color: PlatformDesign.fill
    border.width: 1
    border.color: Theme.outline
    Accessible.role: Accessible.StaticText
    Accessible.name: names.join(App.text("، بعد ", ", then "))

    AppIcon {
        id: mark
        anchors { left: parent.left; leftMargin: 14 }
        y: steps.y + 3
        icon: "route_outlined"
        size: 15
        color: Theme.onSurfaceVariant
    }
    Flow {
        id: steps
        anchors { left: mark.right; leftMargin: 8; right: parent.right; rightMargin: 14 }
        anchors.verticalCenter: parent.verticalCenter
        spacing: 2

        Repeater {
            model: root.names

            Row {
                id: step

                required property string modelData
                required property int index

                spacing: 2

                AppIcon {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: step.index > 0
                    icon: "chevron_right_rounded"
                    size: 16
                    color: Theme.onSurfaceVariant
                }
                Label {
                    width: Math.min(implicitWidth, steps.width - 18)
                    text: step.modelData
                    font: Theme.font(12, 600)
                    wrapMode: Text.Wrap
                    Accessible.ignored: true
                }
            }
        }
    }
}
