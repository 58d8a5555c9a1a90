import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// One scheduled message. A press opens it, and its menu has the actions for it.
CardButton {
    id: root

    required property plannedRow row
    required property ScheduleController schedule
    required property PlanActions actions

    objectName: "planned-" + row.id
    text: row.spoken
    padding: 12
    onClicked: schedule.open(row.id)

    contentItem: Item {
        implicitHeight: Math.max(44, words.height)

        Label {
            id: time
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            width: 52
            text: root.row.time
            font: Theme.font(16, 800)
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 10
            color: root.row.isCancelled ? Theme.onSurfaceVariant : Theme.onSurface
            horizontalAlignment: Text.AlignHCenter
        }
        Divider {
            id: line
            anchors { left: time.right; leftMargin: 8 }
            height: parent.height
            vertical: true
        }
        Column {
            id: words
            anchors {
                left: line.right
                leftMargin: 12
                right: options.left
                rightMargin: 4
                verticalCenter: parent.verticalCenter
            }
            spacing: 8

            Label {
                width: parent.width
                text: root.row.preview
                isWritten: true
                font.pixelSize: 14
                font.weight: 500
                font.italic: root.row.isTextless
                font.strikeout: root.row.isCancelled
                color: root.row.isCancelled || root.row.isTextless ? Theme.onSurfaceVariant : Theme.onSurface
                wrapMode: Text.Wrap
                maximumLineCount: 2
                elide: Text.ElideRight
            }
            Item {
                width: parent.width
                height: 22

                StatePill {
                    anchors.left: parent.left
                    width: Math.min(implicitWidth, parent.width - signs.width - 8)
                    text: root.row.label
                    icon: MessageColors.stateIcons[root.row.state]
                    tint: MessageColors.states[root.row.state]
                }
                PlatformBadges {
                    id: signs
                    anchors.right: parent.right
                    badges: root.row.signs
                    size: 22
                    muted: root.row.isCancelled
                }
            }
        }
        ToolButton {
            id: options
            objectName: "options-" + root.row.id
            anchors { right: parent.right; rightMargin: -4; verticalCenter: parent.verticalCenter }
            icon.name: "more_vert_rounded"
            text: App.text("گزینه‌های پیام", "Message options")
            onClicked: menu.open()

            OnDemand {
                id: menu
                y: options.height

                Menu {
                    MenuItem {
                        icon.name: "visibility_outlined"
                        text: App.text("مشاهده", "View")
                        onTriggered: root.schedule.open(root.row.id)
                    }
                    MenuItem {
                        objectName: "changeTime"
                        height: visible ? implicitHeight : 0
                        visible: root.row.canChange
                        icon.name: "edit_calendar_rounded"
                        text: App.text("تغییر زمان", "Change time")
                        onTriggered: root.actions.changeTime(root.row.id)
                    }
                    MenuItem {
                        objectName: "cancelSend"
                        height: visible ? implicitHeight : 0
                        visible: root.row.canChange
                        destructive: true
                        icon.name: "event_busy_rounded"
                        text: App.text("لغو ارسال", "Cancel sending")
                        onTriggered: root.actions.cancel(root.row.id)
                    }
                }
            }
        }
    }
}
