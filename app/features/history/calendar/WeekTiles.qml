import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// A week on a narrow page: its days one below the other.
Flickable {
    id: root

    required property ScheduleController schedule

    readonly property int mostChips: 3

    signal chosen(double day)

    clip: true
    contentHeight: tiles.height + 16
    bottomMargin: PageInsets.bottom
    ScrollBar.vertical: ScrollBar { }

    Column {
        id: tiles
        x: 16
        width: parent.width - 32
        spacing: 8

        Repeater {
            model: root.schedule.days

            DayButton {
                id: day
                width: tiles.width
                height: Math.max(70, words.height + 24)
                radius: 14
                ground: row.isPast ? Theme.surfaceContainerHigh : Theme.surfaceContainerHighest
                edge: row.isSelected ? Theme.primary : row.isToday ? Theme.alpha(Theme.primary, 120) : Theme.outline
                onChosen: key => root.chosen(key)

                contentItem: Item {
                    Rectangle {
                        id: disc
                        anchors { left: parent.left; leftMargin: 12 }
                        y: 12
                        width: 46
                        height: 46
                        radius: 23
                        color: day.row.isToday ? Theme.primary : Theme.surface

                        Column {
                            anchors.centerIn: parent

                            Repeater {
                                model: [day.row.number, day.row.month]

                                Label {
                                    required property string modelData
                                    required property int index

                                    anchors.horizontalCenter: parent.horizontalCenter
                                    text: modelData
                                    font: index ? Theme.font(9, 600) : Theme.font(15, 800)
                                    lineHeight: 0.85
                                    color: day.row.isToday ? Theme.onPrimary
                                         : day.row.isPast ? Theme.onSurfaceVariant
                                         : day.row.isFriday ? Theme.error : Theme.onSurface
                                    Accessible.ignored: true
                                }
                            }
                        }
                    }
                    Column {
                        id: words
                        anchors { left: disc.right; leftMargin: 12; right: count.left; rightMargin: 8 }
                        y: 12
                        spacing: 4

                        Label {
                            width: parent.width
                            text: day.row.weekday
                            font: Theme.font(14, 700)
                            color: day.row.isFriday && !day.row.isPast ? Theme.error : Theme.onSurface
                            Accessible.ignored: true
                        }
                        Label {
                            width: parent.width
                            visible: !day.row.count && root.schedule.loading.isLoaded
                            text: App.text("پیامی نداره", "Nothing scheduled")
                            font: Theme.bodySmall
                            color: Theme.onSurfaceVariant
                            Accessible.ignored: true
                        }
                        Repeater {
                            model: day.row.events.slice(0, root.mostChips)

                            EventChip {
                                required property var modelData

                                width: words.width
                                event: modelData
                            }
                        }
                        CountPill {
                            readonly property int hidden: day.row.events.length - root.mostChips

                            anchors.left: parent.left
                            text: hidden > 0 ? "+" + hidden.toLocaleString(Qt.locale("fa"), "f", 0) : ""
                            tint: Theme.onSurfaceVariant
                        }
                    }
                    CountPill {
                        id: count
                        anchors { right: parent.right; rightMargin: 12 }
                        y: 14
                        text: day.row.count
                        tint: day.tint
                    }
                }
            }
        }
    }
}
