import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// The list of scheduled messages: the next one on top, then all coming ones day by day, and below them, if they
// are opened, the past ones.
ListView {
    id: root

    required property real side
    required property ScheduleController schedule
    required property PlanActions actions

    readonly property bool hasFailed: !!schedule.loading.error && !schedule.loading.isLoaded
    readonly property real headerHeight: headerItem?.height ?? 0

    // When a ListView's header grows, its top moves out of sight; scroll back to it.
    onHeaderHeightChanged: if (!moving && contentY < 0) positionViewAtBeginning()

    objectName: "agenda"
    clip: true
    focus: true
    currentIndex: -1
    keyNavigationEnabled: false
    cacheBuffer: 600
    bottomMargin: PageInsets.bottom + 32
    model: schedule.agenda
    ScrollBar.vertical: ScrollBar { }

    SkeletonHold {
        id: hold
        isWaiting: root.schedule.loading.isRunning && !root.schedule.loading.isLoaded
    }
    RowsGuard {
        parent: root
        anchors.fill: parent
        rows: root.model
    }

    header: Item {
        width: root.width
        height: above.height

        Column {
            id: above
            x: root.side
            width: parent.width - 2 * x
            topPadding: 8

            Loader {
                width: parent.width
                // A Loader without an item keeps its last height, and would leave a gap.
                visible: item
                sourceComponent: hold.hasSkeleton ? skeleton : root.hasFailed ? failed
                                 : root.schedule.next.row.id ? next : null
            }
            Loader {
                width: parent.width
                active: root.schedule.loading.isLoaded && !root.schedule.hasComing && !hold.hasSkeleton
                visible: active
                sourceComponent: nothing
            }
        }
    }
    delegate: FocusScope {
        id: entry
        required property plannedRow row

        width: root.width
        implicitHeight: column.height + 8
        opacity: hold.isHolding ? 0 : 1
        enabled: !hold.isHolding
        Shown.keepsLook: true

        Column {
            id: column
            x: root.side
            width: parent.width - 2 * x

            Label {
                width: parent.width
                visible: !!text
                topPadding: 20
                bottomPadding: 8
                leftPadding: 4
                rightPadding: 4
                text: entry.row.heading
                font: Theme.font(14, 800)
                color: entry.row.isPast ? Theme.onSurfaceVariant : Theme.onSurface
                Accessible.role: Accessible.Heading
                Accessible.name: text
            }
            Loader {
                width: parent.width
                focus: true
                sourceComponent: entry.row.id ? card : past
            }
        }
        Component {
            id: card

            PlannedCard {
                row: entry.row
                schedule: root.schedule
                actions: root.actions
            }
        }
        Component {
            id: past

            Item {
                implicitHeight: 68

                FoldButton {
                    objectName: "showPast"
                    anchors { left: parent.left; bottom: parent.bottom }
                    accent: Theme.onSurfaceVariant
                    isOpen: root.schedule.showsPast
                    text: entry.row.preview
                    onClicked: root.schedule.showsPast = !root.schedule.showsPast
                }
            }
        }
    }

    Component {
        id: failed

        PageNote {
            note: ErrorState {
                title: App.text("پیام‌های زمان‌بندی‌شده بارگذاری نشد.", "Couldn't load scheduled messages.")
                text: root.schedule.loading.error
                onRetry: root.schedule.refresh()
            }
        }
    }
    Component {
        id: next

        NextSendCard {
            schedule: root.schedule
            actions: root.actions
        }
    }
    Component {
        id: nothing

        PageNote {
            note: EmptyState {
                icon: "event_note_rounded"
                title: App.text("چیزی زمان‌بندی نشده", "Nothing scheduled")
                text: App.text("یه پیام بنویس و زمان ارسالش رو انتخاب کن.", "Write a message and pick when it should go out.")
                action: App.text("زمان‌بندی پیام", "Schedule a message")
                actionIcon: "calendarClock"
                onTriggered: root.schedule.planForToday()
            }
        }
    }
    Component {
        id: skeleton

        PlannedSkeleton {
            // The widths of the placeholder texts, as parts of a card's width.
            lengths: [0.85, 0.6, 0.75, 0.5, 0.8, 0.65]
        }
    }
}
