import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Message
import Palindorvex.Rooms

// Shows how a message fares on one messenger, and offers what can be done about it.
SheetShell {
    id: root

    required property RoomController room

    readonly property color tint: Look.tint(fare.state)
    // The function that runs once the sheet has closed.
    property var next

    function show(row: bubbleRow, messenger: string) {
        fare.show(row.message, messenger);
        open();
    }

    title: Messengers.name(fare.messenger)
    onAboutToShow: next = undefined
    onClosed: if (next) next()

    action: Column {
        width: parent.width
        spacing: 10

        Button {
            objectName: "fare-connection"
            width: parent.width
            visible: fare.needsConnection
            outlined: true
            icon.name: "settings_input_antenna_rounded"
            text: App.text("مدیریت اتصال واتساپ", "Manage WhatsApp connection")
            onClicked: {
                root.next = () => Router.push("/platforms/whatsapp");
                root.close();
            }
        }
        Button {
            objectName: "fare-retry"
            width: parent.width
            // Hidden while the message is being sent again: a second attempt would be dropped.
            visible: fare.canRetry && !root.room.sent.busy.includes("retry:" + fare.message.id)
            icon.name: "refresh"
            text: App.text("تلاش مجدد", "Try again")
            onClicked: {
                root.next = () => root.room.retryOn(fare.message, fare.messenger);
                root.close();
            }
        }
        Button {
            objectName: "fare-message"
            width: parent.width
            outlined: true
            icon.name: "open_in_new_rounded"
            text: App.text("اطلاعات پیام", "Message details")
            onClicked: {
                root.next = () => Router.push("/messages/" + fare.message.id, { message: fare.message });
                root.close();
            }
        }
    }

    MessengerFare {
        id: fare
        messages: root.room.messages
    }
    Row {
        anchors.left: parent.left
        spacing: 12

        Rectangle {
            width: 44
            height: 44
            radius: 22
            color: Theme.alpha(root.tint, Theme.dark ? 36 : 24)

            AppIcon {
                anchors.centerIn: parent
                icon: Messengers.icon(fare.messenger)
                size: 24
            }
        }
        Rectangle {
            anchors.verticalCenter: parent.verticalCenter
            width: ticks.width + label.implicitWidth + 30
            height: 32
            radius: 16
            color: Theme.alpha(root.tint, Theme.dark ? 36 : 24)

            DeliveryTicks {
                id: ticks
                anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
                deliveryState: fare.state
                size: 16
                color: root.tint
            }
            Label {
                id: label
                objectName: "fare-state"
                anchors { left: ticks.right; leftMargin: 6; verticalCenter: parent.verticalCenter }
                text: fare.label
                font: Theme.font(13, 800)
                color: Theme.readable(root.tint)
            }
        }
    }
    Notice {
        width: parent.width
        visible: text
        kind: Notice.Warning
        icon: "schedule_send_rounded"
        text: fare.sendTime
    }
    Notice {
        width: parent.width
        visible: fare.waitsForWhatsapp
        text: App.text("در انتظار واتساپ. ارسال تا ۵ دقیقه خودکار دوباره تلاش می‌شود؛ سپس متوقف و ناموفق ثبت می‌شود. برای محدودیت موقت نیازی به اتصال مجدد نیست.", "Waiting for WhatsApp. Delivery retries automatically for up to 5 minutes, then stops and is marked failed. You do not need to reconnect for a temporary restriction.")
    }
    Repeater {
        model: fare.failures

        Notice {
            required property string modelData

            width: parent.width
            kind: Notice.Error
            text: modelData
        }
    }
    Label {
        width: parent.width
        visible: text
        text: fare.note
        color: Theme.onSurfaceVariant
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
    }
}
