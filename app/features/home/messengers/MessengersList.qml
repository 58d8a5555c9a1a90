import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Home

Column {
    id: root

    required property MessengersController messengers

    property string asked

    Repeater {
        model: root.messengers.incidents
        delegate: IncidentStrip {
            required property string modelData

            width: root.width
            text: modelData
        }
    }
    Column {
        width: parent.width

        HoverHandler {
            id: pointer
        }
        // The rows keep their places while the pointer is among them, and while the question about one of them
        // is open.
        Binding {
            target: root.messengers
            property: "isHeld"
            value: pointer.hovered || (question.made?.visible ?? false)
        }
        Repeater {
            model: root.messengers.rows
            delegate: MessengerItem {
                width: root.width
                onSwitched: isOn => isOn ? root.messengers.setSending(row.key, true) : [root.asked = row.key, question.open()]
            }
        }
    }
    ConnectRow {
        width: parent.width
    }
    OnDemand {
        id: question

        ConfirmDialog {
            title: App.text("توقف ارسال پیام؟", "Pause outgoing messages?")
            message: App.text("ارسال پیام از این حساب متوقف می‌شود. چیزی حذف نمی‌شود: در ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده، چت‌های این حساب فعلاً رد می‌شوند و با روشن کردن دوباره، ارسال ادامه پیدا می‌کند.", "Messages stop going out from this account. Nothing is deleted: in AutoSends and scheduled messages its chats are skipped for now, and sending resumes when you turn it back on.")
            icon: "pause_circle_outlined"
            onAccepted: root.messengers.setSending(root.asked, false)

            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 8

                MessengerIcon {
                    platform: root.asked
                }
                Label {
                    objectName: "asked-messenger"
                    anchors.verticalCenter: parent.verticalCenter
                    text: Messengers.name(root.asked)
                    font: Theme.font(14, 700)
                }
            }
        }
    }
}
