import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Pickers

// The choice of a send time: quick choices and wheels, the chosen time in words, and what is wrong with it.
Item {
    id: root

    required property SendTimeChoice choice
    // Whether the wheels reach as far as the time at which they start, when that is later than their usual last
    // day.
    property bool extendToInitial
    // False where the page has a SendTimeError in another place.
    property bool showsError: true

    // Whether the wheels stand beside the quick choices, and not below them.
    readonly property bool isWide: width >= 680

    implicitHeight: Math.max(words.y + words.height, isWide ? wheels.height : 0)

    Flow {
        id: quickChoices
        anchors.left: parent.left
        width: words.width
        spacing: 8

        Repeater {
            model: root.choice.quickChoices

            ChoiceChip {
                required property sendTimeRow row
                required property int index

                objectName: "send-time-" + index
                checkable: false
                checked: row.isPicked
                icon.name: row.icon
                text: row.label
                ToolTip.text: row.tip
                ToolTip.visible: hovered && row.tip
                ToolTip.delay: 500
                onClicked: root.choice.pick(index)
            }
        }
    }
    Column {
        id: wheels
        anchors.right: parent.right
        y: root.isWide ? 0 : quickChoices.height + 16
        width: root.isWide ? 496 : parent.width

        // The wheels read their time only when they are made, so they are made anew for each start.
        Repeater {
            model: [root.choice.starts]

            ScheduleWheels {
                width: wheels.width
                initial: root.choice.date
                extendToInitial: root.extendToInitial
                hour: root.choice.hour
                minute: root.choice.minute
                onDatePicked: date => root.choice.date = date
                onHourPicked: hour => root.choice.hour = hour
                onMinutePicked: minute => root.choice.minute = minute
            }
        }
    }
    Column {
        id: words
        anchors.left: parent.left
        y: (root.isWide ? quickChoices.height : wheels.y + wheels.height) + 16
        width: root.isWide ? parent.width - wheels.width - 24 : parent.width
        spacing: 16

        Rectangle {
            width: parent.width
            height: summary.height + 20
            visible: root.choice.summary
            radius: 12
            color: Theme.primaryContainer

            AppIcon {
                id: mark
                anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
                icon: "event_available_rounded"
                size: 18
                color: Theme.onPrimaryContainer
            }
            Label {
                id: summary
                objectName: "send-time-summary"
                anchors { left: mark.right; leftMargin: 10; right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
                text: root.choice.summary
                font: Theme.font(14, 600)
                color: Theme.onPrimaryContainer
                wrapMode: Text.Wrap
            }
        }
        SendTimeError {
            width: parent.width
            visible: root.showsError && height > 0
            choice: root.choice
        }
    }
}
