import QtQuick
import QtQuick.Templates as T
import Palindorvex.Core

// Chooses between the last week, month and year.
Rectangle {
    id: root

    property int period

    signal picked(int days)

    implicitWidth: 196
    implicitHeight: 36
    radius: 12
    color: Theme.surface
    border.color: Theme.outline

    Row {
        anchors { fill: parent; margins: 3 }

        Repeater {
            model: [
                { days: 7, label: App.text("هفته", "Week") },
                { days: 30, label: App.text("ماه", "Month") },
                { days: 365, label: App.text("سال", "Year") }
            ]

            T.AbstractButton {
                id: segment

                required property var modelData

                width: parent.width / 3
                height: parent.height
                checked: root.period === modelData.days
                text: modelData.label
                Accessible.role: Accessible.RadioButton
                Accessible.checkable: true
                Accessible.checked: checked
                onClicked: if (!checked) root.picked(modelData.days)

                contentItem: Text {
                    text: segment.text
                    font: Theme.font(12, 700)
                    color: segment.checked ? Theme.primary : Theme.onSurfaceVariant
                    horizontalAlignment: Text.AlignHCenter
                    verticalAlignment: Text.AlignVCenter
                }
                background: Rectangle {
                    radius: 9
                    color: segment.checked ? Theme.primaryContainer : "transparent"

                    Ink {
                        anchors.fill: parent
                        control: segment
                        color: Theme.primary
                        radius: parent.radius
                        ringDistance: -1
                    }
                }
            }
        }
    }
}
