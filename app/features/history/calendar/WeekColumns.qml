import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// A week on a wide page: its days side by side, each with all of its messages.
Row {
    id: root

    required property ScheduleController schedule

    signal chosen(double day)

    bottomPadding: PageInsets.bottom

    Repeater {
        model: root.schedule.days

        DayButton {
            id: day
            width: root.width / 7
            height: root.height - root.bottomPadding
            ground: row.isPast ? Theme.surfaceContainerHigh : Theme.surfaceContainerHighest
            edge: Theme.outlineVariant
            onChosen: key => root.chosen(key)

            contentItem: Item {
                opacity: day.row.isPast && !day.row.isSelected ? 0.7 : 1

                Rectangle {
                    width: parent.width
                    height: head.height + 16
                    visible: day.row.isToday
                    color: Theme.alpha(Theme.primary, 24)
                }
                Rectangle {
                    width: parent.width
                    height: 2
                    visible: day.row.isSelected
                    color: Theme.primary
                }
                Column {
                    id: head
                    y: 8
                    width: parent.width
                    spacing: 2

                    Label {
                        width: parent.width
                        text: day.row.letter
                        font: Theme.font(12, 700)
                        color: day.row.isFriday && !day.row.isPast ? Theme.error : Theme.onSurfaceVariant
                        horizontalAlignment: Text.AlignHCenter
                        Accessible.ignored: true
                    }
                    DayNumber {
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: 28
                        row: day.row
                    }
                    Label {
                        width: parent.width
                        text: day.row.month
                        font: Theme.font(11, 500)
                        color: Theme.onSurfaceVariant
                        horizontalAlignment: Text.AlignHCenter
                        Accessible.ignored: true
                    }
                }
                Flickable {
                    id: list
                    anchors { top: head.bottom; topMargin: 16; bottom: count.top; bottomMargin: 6 }
                    x: 4
                    width: parent.width - 8
                    clip: true
                    contentHeight: events.height
                    interactive: contentHeight > height
                    boundsBehavior: Flickable.StopAtBounds

                    // A Flickable that can scroll keeps the press from the day.
                    TapHandler {
                        enabled: list.interactive
                        onTapped: day.clicked()
                    }
                    Column {
                        id: events
                        width: parent.width
                        spacing: 4

                        Repeater {
                            model: day.row.events

                            EventChip {
                                required property var modelData

                                width: events.width
                                event: modelData
                                lines: 2
                            }
                        }
                    }
                }
                CountPill {
                    id: count
                    anchors {
                        horizontalCenter: parent.horizontalCenter
                        bottom: parent.bottom
                        bottomMargin: 8
                    }
                    text: day.row.count
                    tint: day.tint
                }
            }
        }
    }
}
