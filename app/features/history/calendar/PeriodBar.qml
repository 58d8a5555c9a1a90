import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// The name of the shown month or week, with buttons that turn to another one.
Item {
    id: root

    required property ScheduleController schedule

    readonly property bool isWide: Window.width >= 560

    implicitHeight: isWide ? 40 : 84

    Row {
        id: way
        anchors { left: parent.left; bottom: parent.bottom }
        width: root.isWide ? implicitWidth : parent.width - today.width - 8
        height: 40
        spacing: 4

        ToolButton {
            id: back
            objectName: "previousPeriod"
            icon.name: "chevron_left_rounded"
            text: root.schedule.isWeekly ? App.text("هفته‌ی قبل", "Previous week") : App.text("ماه قبل", "Previous month")
            onClicked: root.schedule.turn(-1)
        }
        Label {
            objectName: "period"
            anchors.verticalCenter: parent.verticalCenter
            width: root.isWide ? 230 : way.width - 2 * (back.width + way.spacing)
            text: root.schedule.period
            font: Theme.font(15, 800)
            horizontalAlignment: Text.AlignHCenter
            elide: Text.ElideRight
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        ToolButton {
            objectName: "nextPeriod"
            icon.name: "chevron_right_rounded"
            text: root.schedule.isWeekly ? App.text("هفته‌ی بعد", "Next week") : App.text("ماه بعد", "Next month")
            onClicked: root.schedule.turn(1)
        }
    }
    Button {
        id: today
        objectName: "today"
        anchors {
            right: root.isWide ? views.left : parent.right
            rightMargin: root.isWide ? 12 : 0
            bottom: parent.bottom
        }
        height: 40
        flat: true
        text: App.text("امروز", "Today")
        onClicked: root.schedule.showToday()
    }
    Row {
        id: views
        anchors { right: parent.right; top: parent.top; topMargin: 3 }
        spacing: 6

        ChoiceChip {
            objectName: "showMonths"
            checkable: false
            checked: !root.schedule.isWeekly
            text: App.text("ماهانه", "Month")
            onClicked: root.schedule.isWeekly = false
        }
        ChoiceChip {
            objectName: "showWeeks"
            checkable: false
            checked: root.schedule.isWeekly
            text: App.text("هفتگی", "Week")
            onClicked: root.schedule.isWeekly = true
        }
    }
}
