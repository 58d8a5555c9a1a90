import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Rooms

// The chips below a bubble, one for each messenger, which show how the message fares there.
Flow {
    id: root

    required property var marks

    property deliveryMark none

    signal pressed(string messenger)

    spacing: 4

    Repeater {
        // The model is only a number, so that the chips stay when the list reuses the row for another message.
        model: root.marks.length

        delegate: T.AbstractButton {
            id: chip

            required property int index
            readonly property deliveryMark mark: root.marks[index] ?? root.none
            readonly property color tint: mark.isTargeted ? Look.tint(mark.state) : Theme.alpha(Theme.onSurface, 70)
            readonly property bool isBad: mark.state === DeliveryStates.Failed || mark.state === DeliveryStates.Partial

            objectName: "mark-" + mark.messenger
            implicitWidth: 38
            implicitHeight: 18
            opacity: mark.isTargeted ? 1 : 0.45
            Accessible.name: mark.label
            T.ToolTip.text: mark.label
            T.ToolTip.visible: hovered && !down
            T.ToolTip.delay: 300
            onClicked: root.pressed(mark.messenger)

            background: Rectangle {
                radius: 9
                color: Theme.alpha(chip.tint, chip.isBad && chip.mark.isTargeted ? 24 : 14)

                Ink {
                    anchors.fill: parent
                    control: chip
                    color: chip.tint
                    radius: 9
                }
            }
            contentItem: Item {
                AppIcon {
                    anchors { left: parent.left; leftMargin: 6; verticalCenter: parent.verticalCenter }
                    icon: Messengers.icon(chip.mark.messenger)
                    size: 11
                    color: chip.tint
                }
                DeliveryTicks {
                    anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
                    visible: chip.mark.isTargeted
                    deliveryState: chip.mark.state
                    size: 11
                    color: chip.tint
                }
                AppIcon {
                    anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
                    visible: !chip.mark.isTargeted
                    icon: "remove_rounded"
                    size: 10
                    color: chip.tint
                }
            }
        }
    }
}
