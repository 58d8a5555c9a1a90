import QtQuick
import QtQuick.Controls
import QtQuick.Layouts
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Send

// Confirms a message that goes out later.
Item {
    id: root

    required property SendController send

    ScheduledSend {
        id: scheduled
        outgoing: root.send.outgoing
    }
    OutcomePage {
        anchors.fill: parent
        icon: "calendarCheck"
        title: App.text("زمان‌بندی شد!", "Scheduled!")
        subtitle: scheduled.when

        Card {
            width: parent.width

            Column {
                width: parent.width
                spacing: 12

                Label {
                    objectName: "scheduled-preview"
                    width: parent.width
                    text: scheduled.preview
                    isWritten: true
                    lineHeight: 1.2
                    wrapMode: Text.Wrap
                    maximumLineCount: 3
                    elide: Text.ElideRight
                }
                Divider {
                    width: parent.width
                }
                Row {
                    anchors.left: parent.left
                    spacing: 8

                    AppIcon {
                        anchors.verticalCenter: parent.verticalCenter
                        icon: "chats"
                        color: Theme.primary
                    }
                    Label {
                        anchors.verticalCenter: parent.verticalCenter
                        rightPadding: 4
                        text: scheduled.recipients
                        font: Theme.font(13, 700)
                    }
                    Repeater {
                        model: scheduled.messengers

                        AppIcon {
                            required property string modelData

                            anchors.verticalCenter: parent.verticalCenter
                            icon: Messengers.icon(modelData)
                            size: 22
                            ToolTip.text: Messengers.name(modelData)
                            ToolTip.visible: hover.hovered

                            HoverHandler { id: hover }
                        }
                    }
                }
            }
        }
        ActionRow {
            Button {
                objectName: "scheduled-see"
                Layout.fillWidth: true
                icon.name: "calendarClock"
                text: App.text("دیدن زمان‌بندی‌ها", "See scheduled")
                onClicked: Router.goNamed("scheduled-messages")
            }
            Button {
                objectName: "scheduled-move"
                Layout.fillWidth: true
                visible: scheduled.canMove
                outlined: true
                icon.name: "edit_calendar_rounded"
                text: App.text("تغییر زمان", "Change time")
                onClicked: reschedule.open()
            }
            Button {
                objectName: "scheduled-new"
                Layout.fillWidth: true
                outlined: true
                icon.name: "plus"
                text: App.text("ارسال پیام جدید", "Send New Message")
                onClicked: root.send.startAnew()
            }
        }
    }
    OnDemand {
        id: reschedule

        RescheduleSheet { subject: scheduled.message }
    }
}
