import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// The month or week of the calendar, with the messages of the chosen day beside or below it.
FocusScope {
    id: root

    required property real side
    required property ScheduleController schedule
    required property PlanActions actions

    readonly property bool isWide: width >= 1000
    // Whether the list of the chosen day has a place. A week fills a narrow page, and a month a low one, so the
    // chosen day opens over them.
    readonly property bool hasList: isWide || !schedule.isWeekly && height >= 360
    readonly property real monthHeight: Math.min(schedule.weeks * 46 + 108, 0.68 * height)

    function choose(day) {
        schedule.choose(day);
        if (!hasList)
            dayOver.open();
    }

    Item {
        id: sheet
        anchors { left: parent.left; leftMargin: root.isWide ? root.side : 0 }
        width: parent.width - (root.isWide ? 2 * root.side + panel.width : 0)
        height: !root.hasList || root.isWide ? parent.height : root.monthHeight

        CalendarLegend {
            id: legend
            x: root.isWide ? 0 : root.side
            width: parent.width - 2 * x
        }
        Loader {
            anchors { top: legend.bottom; topMargin: 8; bottom: parent.bottom }
            width: parent.width
            focus: true
            sourceComponent: !root.schedule.isWeekly ? month : root.Window.width >= 584 ? columns : tiles
        }
    }
    Component {
        id: month

        MonthSheet {
            schedule: root.schedule
            onChosen: day => root.choose(day)
        }
    }
    Component {
        id: columns

        WeekColumns {
            schedule: root.schedule
            onChosen: day => root.choose(day)
        }
    }
    Component {
        id: tiles

        WeekTiles {
            schedule: root.schedule
            onChosen: day => root.choose(day)
        }
    }
    Rectangle {
        id: panel
        visible: root.hasList
        anchors {
            right: parent.right
            rightMargin: root.isWide ? root.side : 0
            top: root.isWide ? parent.top : sheet.bottom
            bottom: parent.bottom
        }
        width: root.isWide ? 360 : parent.width
        color: Theme.surface

        Divider {
            anchors.left: parent.left
            width: root.isWide ? implicitWidth : parent.width
            height: root.isWide ? parent.height : implicitHeight
            vertical: root.isWide
        }
        Flickable {
            // On a wide page, the scroll bar stands in the page's margin, beside the messages.
            anchors { fill: parent; rightMargin: root.isWide ? -root.side : 0 }
            clip: true
            contentHeight: dayList.height + 40
            bottomMargin: PageInsets.bottom
            ScrollBar.vertical: ScrollBar { }

            DayList {
                id: dayList
                anchors {
                    left: parent.left
                    leftMargin: 16
                    right: parent.right
                    rightMargin: root.isWide ? root.side : 16
                }
                y: root.isWide ? 0 : 16
                schedule: root.schedule
                actions: root.actions
            }
        }
    }
    OnDemand {
        id: dayOver

        Sheet {
            objectName: "daySheet"

            DayList {
                width: parent.width
                schedule: root.schedule
                actions: root.actions
            }
        }
    }
}
