import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// The messages of the chosen day, with a button to schedule another one for it.
Column {
    id: root

    required property ScheduleController schedule
    required property PlanActions actions

    readonly property bool isKnown: schedule.dayView === ScheduleController.Known

    spacing: 8

    Label {
        width: parent.width
        visible: root.schedule.dayView === ScheduleController.NoDay
        topPadding: 24
        text: App.text("روی یک روز بزن تا پیام‌هاش رو ببینی", "Tap a day to see its messages")
        font: Theme.font(14)
        color: Theme.onSurfaceVariant
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }
    Item {
        width: parent.width
        height: 32
        visible: root.schedule.dayView !== ScheduleController.NoDay

        Label {
            objectName: "dayTitle"
            anchors {
                left: parent.left
                right: count.left
                rightMargin: 8
                verticalCenter: parent.verticalCenter
            }
            text: root.schedule.dayTitle
            font: Theme.font(16, 800)
            elide: Text.ElideRight
            Accessible.role: Accessible.Heading
            Accessible.name: text
        }
        Label {
            id: count
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            visible: cards.count > 0
            text: App.text("%1 پیام", "%1 messages").arg(App.digits(cards.count))
            font: Theme.font(12, 600)
            color: Theme.onSurfaceVariant
        }
    }
    Loader {
        width: parent.width
        active: root.schedule.dayView === ScheduleController.Waiting && root.schedule.loading.isRunning
        visible: active
        sourceComponent: PlannedSkeleton { lengths: [0.8, 0.55] }
    }
    Repeater {
        id: cards
        model: root.schedule.dayRows

        PlannedCard {
            width: root.width
            schedule: root.schedule
            actions: root.actions
        }
    }
    Column {
        width: parent.width
        visible: root.isKnown && !cards.count
        topPadding: 20
        bottomPadding: 12
        spacing: 10

        AppIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            icon: root.schedule.isDayPast ? "history" : "calendar_today_outlined"
            size: 28
            color: Theme.onSurfaceVariant
        }
        Label {
            objectName: "emptyDay"
            width: parent.width
            text: root.schedule.isDayPast ? App.text("در این روز پیامی ارسال نشده", "Nothing was sent this day") : App.text("برای این روز چیزی زمان‌بندی نشده", "Nothing scheduled for this day")
            font: Theme.font(14)
            color: Theme.onSurfaceVariant
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
    }
    Button {
        objectName: "planForDay"
        width: parent.width
        visible: root.schedule.dayView !== ScheduleController.NoDay && !root.schedule.isDayPast
        outlined: true
        icon.name: "plus"
        text: App.text("زمان‌بندی برای این روز", "Schedule for this day")
        onClicked: root.schedule.planForDay()
    }
}
