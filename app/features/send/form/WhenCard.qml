import QtQuick
import QtQuick.Controls
import QtQuick.Templates as T
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Send

// The third step of the form: the message goes out now, or at a time of the user's choice.
Card {
    id: root

    required property SendController send

    // True from the press that unfolds the picker of a time. FormView scrolls along with the picker, and sets
    // this back once nothing moves any more.
    property bool isUnfolding
    readonly property bool isMoving: room.height !== room.wanted

    Column {
        width: parent.width

        Item {
            width: parent.width
            height: 36

            StepBadge {
                id: step
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                number: 3
            }
            Label {
                anchors { left: step.right; leftMargin: 10; right: parent.right; verticalCenter: parent.verticalCenter }
                text: App.text("زمان ارسال", "When to send")
                font: Theme.font(16, 700)
                Accessible.role: Accessible.Heading
            }
        }
        Item {
            width: 1
            height: 8
        }
        Rectangle {
            width: parent.width
            height: 46
            radius: 12
            color: "transparent"
            border.color: Theme.outline

            Row {
                anchors.fill: parent

                Segment {
                    objectName: "when-now"
                    value: false
                    icon.name: "send"
                    text: App.text("همین حالا", "Now")
                }
                Segment {
                    objectName: "when-schedule"
                    value: true
                    icon.name: "clock"
                    text: App.text("زمان‌بندی", "Schedule")
                }
            }
        }
        Item {
            id: room

            readonly property real wanted: 12 + (root.send.scheduled ? picker.height : hint.height)

            width: parent.width
            height: wanted
            clip: root.isMoving

            Behavior on height {
                SoftAnimation { }
            }
            Label {
                id: hint
                y: 12
                width: parent.width
                visible: !root.send.scheduled
                text: App.text("با زدن دکمه‌ی ارسال، همون لحظه ارسال می‌شه", "Goes out as soon as you press send")
                font: Theme.bodySmall
                color: Theme.onSurfaceVariant
                wrapMode: Text.Wrap
            }
            Loader {
                id: picker
                y: 12
                width: parent.width
                active: root.send.scheduled
                sourceComponent: SendTimePicker {
                    choice: root.send.time
                }
            }
        }
    }

    component Segment: T.AbstractButton {
        id: segment

        required property bool value

        width: parent.width / 2
        height: parent.height
        checked: root.send.scheduled === value
        font: Theme.font(14, 700)
        Accessible.role: Accessible.RadioButton
        onClicked: {
            root.isUnfolding = value && !root.send.scheduled;
            root.send.scheduled = value;
        }

        background: Rectangle {
            radius: 12
            color: segment.checked ? Theme.primaryContainer : "transparent"
            border.width: segment.checked ? 1 : 0
            border.color: Theme.alpha(Theme.primary, 120)

            Ink {
                anchors.fill: parent
                control: segment
                color: Theme.primary
                radius: parent.radius
            }
        }
        contentItem: Item {
            Row {
                anchors.centerIn: parent
                spacing: 8

                AppIcon {
                    anchors.verticalCenter: parent.verticalCenter
                    icon: segment.icon.name
                    size: 18
                    color: segment.checked ? Theme.onPrimaryContainer : Theme.onSurfaceVariant
                }
                Label {
                    anchors.verticalCenter: parent.verticalCenter
                    text: segment.text
                    font: segment.font
                    color: segment.checked ? Theme.onPrimaryContainer : Theme.onSurfaceVariant
                }
            }
        }
    }
}
