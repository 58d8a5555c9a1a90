import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// A month of the calendar, filled up to whole weeks.
Item {
    id: root

    required property ScheduleController schedule

    readonly property bool isCompact: Window.width < 520
    readonly property int weeks: Math.max(1, schedule.weeks)
    readonly property real shared: (height - names.height) / weeks
    readonly property real rowHeight: Math.max(isCompact ? 44 : 40, shared)
    // A month that has to scroll leaves room for the scroll bar beside its last column.
    readonly property real dayWidth: (width - (month.interactive ? bar.width : 0)) / 7

    signal chosen(double day)

    Row {
        id: names
        width: parent.width
        height: 32

        Repeater {
            model: root.schedule.days

            Label {
                required property calendarDay row
                required property int index

                visible: index < 7
                width: root.dayWidth
                height: names.height
                text: root.isCompact ? row.letter : row.weekday
                font: Theme.font(12, 700)
                color: row.isFriday ? Theme.error : Theme.onSurfaceVariant
                horizontalAlignment: Text.AlignHCenter
                verticalAlignment: Text.AlignVCenter
                Accessible.ignored: true
            }
        }
    }
    Flickable {
        id: month
        anchors { top: names.bottom; bottom: parent.bottom }
        width: parent.width
        clip: true
        contentHeight: root.rowHeight * root.weeks
        interactive: contentHeight > height + 1
        boundsBehavior: Flickable.StopAtBounds
        ScrollBar.vertical: ScrollBar { id: bar }

        Grid {
            anchors.left: parent.left
            columns: 7

            Repeater {
                model: root.schedule.days

                MonthCell {
                    width: root.dayWidth
                    height: root.rowHeight
                    isCompact: root.isCompact
                    onChosen: day => root.chosen(day)
                }
            }
        }
    }
}
