import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Pickers

// Wheels on which the user chooses when a message is sent, from today to three months ahead. The owner keeps
// date, hour and minute.
//
//     ScheduleWheels {
//         initial: root.form.date
//         hour: root.form.hour
//         minute: root.form.minute
//         onDatePicked: date => root.form.date = date
//         onHourPicked: hour => root.form.hour = hour
//         onMinutePicked: minute => root.form.minute = minute
//     }
//
// The date is a SolarDate, hour and minute are texts such as "07". A date that the owner sets later starts
// the wheels again from there.
Item {
    id: root

    property alias initial: schedule.initial
    property alias extendToInitial: schedule.extendToInitial
    required property string hour
    required property string minute

    readonly property bool isWide: width >= 488

    signal datePicked(var date)
    signal hourPicked(string hour)
    signal minutePicked(string minute)

    implicitWidth: panel.width
    implicitHeight: panel.height * panel.scale

    ScheduleDate {
        id: schedule
        onPicked: date => root.datePicked(date)
    }

    Rectangle {
        id: panel

        width: blocks.width + 32
        height: blocks.height + 32
        scale: Math.min(1, root.width / width)
        transformOrigin: Item.Top
        anchors.horizontalCenter: parent.horizontalCenter
        radius: 20
        color: Theme.alpha(Theme.surfaceContainerHigh, 110)
        border.color: Theme.outline

        Grid {
            id: blocks

            x: 16
            y: 16
            columns: root.isWide ? 3 : 1
            spacing: root.isWide ? 20 : 16
            horizontalItemAlignment: Grid.AlignHCenter
            verticalItemAlignment: Grid.AlignVCenter

            Block {
                title: App.text("تاریخ ارسال", "Date")

                Row {
                    spacing: 8

                    Wheel {
                        objectName: "dayWheel"
                        label: App.text("روز", "Day")
                        choice: schedule.days
                        onPicked: day => schedule.pickDay(day)
                    }
                    Wheel {
                        objectName: "monthWheel"
                        width: 96
                        label: App.text("ماه", "Month")
                        choice: schedule.months
                        onPicked: month => schedule.pickMonth(month)
                    }
                    Wheel {
                        objectName: "yearWheel"
                        width: 76
                        visible: schedule.spansYears
                        label: App.text("سال", "Year")
                        choice: schedule.years
                        onPicked: year => schedule.pickYear(year)
                    }
                }
            }
            Divider {
                visible: root.isWide
                height: 150
                vertical: true
            }
            Block {
                title: App.text("ساعت ارسال", "Send time")

                TimeWheels {
                    hour: root.hour
                    minute: root.minute
                    onHourPicked: hour => root.hourPicked(hour)
                    onMinutePicked: minute => root.minutePicked(minute)
                }
            }
        }
    }

    component Block: Column {
        property alias title: heading.text

        spacing: 12

        Label {
            id: heading
            anchors.horizontalCenter: parent.horizontalCenter
            font: Theme.font(14, 700)
        }
    }
}
