import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History
import Palindorvex.Message

// The scheduled messages, as a list of the coming days or on a calendar of months and weeks.
FocusScope {
    id: root

    readonly property ScheduleController schedule: App.watch(root, "scheduleControllerProvider")
    readonly property real side: Theme.side(Window.width, width)

    // Whether a failure is shown above the content. A list without messages shows it in their place.
    readonly property bool hasFailed: !!schedule.loading.error && !schedule.loading.isRunning
        && (schedule.isCalendar || schedule.loading.isLoaded)
    readonly property bool isShown: Window.width > 0

    // A wide window opens with the calendar. Later changes of its size leave what the user has chosen.
    onIsShownChanged: if (isShown) schedule.start(Window.width >= 1000)

    DeliveryStatusMonitor {
        messages: root.schedule.messages
    }
    PlanActions {
        id: planActions
        schedule: root.schedule
    }
    Shortcut {
        enabled: root.enabled
        sequences: [StandardKey.Refresh]
        onActivated: root.schedule.refresh()
    }
    Column {
        id: above
        x: root.side
        width: parent.width - 2 * x
        topPadding: 20
        spacing: 8

        PageHeader {
            // A month or a week without messages doesn't tell that no message is scheduled at all.
            readonly property string nothingQueued: !root.schedule.isCalendar ? App.text("پیامی در صف ارسال نیست", "Nothing queued")
                                                    : root.schedule.isWeekly ? App.text("این هفته پیامی منتظر ارسال نیست", "Nothing queued this week")
                                                    : App.text("این ماه پیامی منتظر ارسال نیست", "Nothing queued this month")

            width: parent.width
            title: App.text("زمان‌بندی‌ها", "Scheduled")
            subtitle: root.schedule.queued ? App.text("%1 پیام در صف ارسال", "%1 messages queued").arg(App.digits(root.schedule.queued))
                      : root.schedule.loading.isLoaded ? nothingQueued : ""
            keepsSubtitle: true
            isNews: root.schedule.queued > 0

            Button {
                objectName: "planMessage"
                display: root.width < 480 ? AbstractButton.IconOnly : AbstractButton.TextBesideIcon
                horizontalPadding: display === AbstractButton.IconOnly ? 13 : 20
                implicitWidth: implicitContentWidth + 2 * horizontalPadding
                icon.name: "calendarClock"
                text: App.text("زمان‌بندی پیام", "Schedule a message")
                onClicked: root.schedule.planForToday()
            }
        }
        TabBar {
            id: tabs
            width: parent.width
            currentIndex: root.schedule.isCalendar ? 1 : 0

            TabButton {
                objectName: "showAgenda"
                width: implicitWidth
                icon.name: "view_agenda_outlined"
                text: App.text("پیش رو", "Upcoming")
                onClicked: root.schedule.isCalendar = false
            }
            TabButton {
                objectName: "showCalendar"
                width: implicitWidth
                icon.name: "calendar_month_outlined"
                text: App.text("تقویم", "Calendar")
                onClicked: root.schedule.isCalendar = true
            }
        }
    }
    InTurn {
        id: body
        anchors { top: above.bottom; topMargin: 8; bottom: parent.bottom }
        width: parent.width
        focus: true
        content: root.schedule.isCalendar ? calendar : agenda
    }
    Component {
        id: agenda

        Agenda {
            side: root.side
            schedule: root.schedule
            actions: planActions
        }
    }
    Component {
        id: calendar

        FocusScope {
            PeriodBar {
                id: period
                x: root.side
                width: parent.width - 2 * x
                schedule: root.schedule
            }
            CalendarBody {
                anchors { top: period.bottom; topMargin: 8; bottom: parent.bottom }
                width: parent.width
                focus: true
                side: root.side
                schedule: root.schedule
                actions: planActions
            }
        }
    }
    // Most months are there before anybody would see the bar.
    Timer {
        id: patience
        running: root.schedule.loading.isRunning
        interval: 200
    }
    ProgressBar {
        // The bar stands above the body, so that it doesn't cover the body's first line.
        anchors { bottom: body.top; bottomMargin: 3 }
        width: parent.width
        height: 2
        visible: root.schedule.loading.isRunning && !patience.running
        indeterminate: true
        Accessible.name: App.text("در حال بارگذاری…", "Loading…")
    }
    Rectangle {
        anchors { bottom: parent.bottom; bottomMargin: PageInsets.bottom + 16 }
        x: 16
        width: parent.width - 32
        height: failure.height
        visible: root.hasFailed
        radius: 12
        color: Theme.surfaceContainerHighest

        SoftShadow {
            anchors.fill: parent
            z: -1
            blur: 24
            offset: 8
            color: Theme.alpha("black", Theme.dark ? 110 : 28)
        }
        Notice {
            id: failure
            objectName: "loadFailure"
            width: parent.width
            kind: Notice.Error
            icon: "cloudOff"
            text: App.text("پیام‌های زمان‌بندی‌شده بارگذاری نشد.", "Couldn't load scheduled messages.")
            action: App.text("تلاش مجدد", "Try again")
            onTriggered: root.schedule.refresh()
        }
    }
    Connections {
        target: Outage
        enabled: root.hasFailed
        function onEnded() { root.schedule.refresh() }
    }
}
