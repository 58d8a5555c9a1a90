import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// The message that goes out next, with the time until then.
CardButton {
    id: root

    required property ScheduleController schedule
    required property PlanActions actions

    readonly property nextSend next: schedule.next

    objectName: "nextSend"
    text: App.text("ارسال بعدی: ", "Next send: ") + next.countdown + "، " + next.when
    radius: 20
    onClicked: schedule.open(next.row.id)

    background: Rectangle {
        radius: 20
        color: Theme.primaryContainer
        border.color: Theme.alpha(Theme.primary, 60)

        Ink {
            anchors.fill: parent
            control: root
            color: Theme.primary
            radius: 20
        }
    }
    contentItem: Item {
        implicitHeight: column.height

        Column {
            id: column
            width: parent.width
            spacing: 14

            Item {
                width: parent.width
                height: Math.max(44, words.height)

                Rectangle {
                    id: tile
                    anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                    width: 44
                    height: 44
                    radius: 14
                    color: Theme.primary

                    AppIcon {
                        anchors.centerIn: parent
                        icon: "calendarClock"
                        size: 22
                        color: Theme.onPrimary
                    }
                }
                Column {
                    id: words
                    anchors {
                        left: tile.right
                        leftMargin: 12
                        right: parent.right
                        verticalCenter: parent.verticalCenter
                    }
                    spacing: 2

                    Label {
                        width: parent.width
                        text: App.text("ارسال بعدی", "Next send")
                        font: Theme.font(12, 600)
                        color: Theme.onPrimaryContainer
                    }
                    Label {
                        objectName: "countdown"
                        width: parent.width
                        text: root.next.countdown
                        font: Theme.font(20, 900)
                        color: Theme.onPrimaryContainer
                        wrapMode: Text.Wrap
                    }
                    Label {
                        width: parent.width
                        text: root.next.when
                        font: Theme.font(13, 500)
                        color: Theme.onPrimaryContainer
                        wrapMode: Text.Wrap
                    }
                }
            }
            Rectangle {
                width: parent.width
                height: preview.height + 24
                radius: 12
                color: Theme.surfaceContainerHighest

                Label {
                    id: preview
                    anchors {
                        left: parent.left
                        leftMargin: 12
                        right: signs.left
                        rightMargin: 12
                        verticalCenter: parent.verticalCenter
                    }
                    text: root.next.row.preview
                    isWritten: true
                    font.pixelSize: 13
                    font.italic: root.next.row.isTextless
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                    elide: Text.ElideRight
                }
                PlatformBadges {
                    id: signs
                    anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
                    badges: root.next.row.signs
                    size: 22
                }
            }
            Row {
                anchors.right: parent.right
                spacing: 8

                Button {
                    flat: true
                    icon.name: "visibility_outlined"
                    text: App.text("مشاهده", "View")
                    onClicked: root.schedule.open(root.next.row.id)
                }
                Button {
                    objectName: "changeNextTime"
                    accent: Theme.primary
                    icon.name: "edit_calendar_rounded"
                    text: App.text("تغییر زمان", "Change time")
                    onClicked: root.actions.changeTime(root.next.row.id)
                }
            }
        }
    }
}
