import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.History

// The result on one messenger: how many of its chats got the message, which did not and why, and a button for the
// next step.
Rectangle {
    id: root

    required property messengerDelivery row
    required property MessagePage page

    readonly property int mostChats: 4
    readonly property bool isRetried: page.retried === row.messenger || page.retried === "" && row.canRetry
    property bool isWhole

    implicitHeight: column.height + 24
    radius: 14
    color: "transparent"
    border.color: Theme.outline

    Column {
        id: column
        x: 12
        y: 12
        width: parent.width - 24
        spacing: 10

        Item {
            width: parent.width
            height: 40

            IconTile {
                id: tile
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                messenger: root.row.messenger
                size: 36
            }
            Column {
                anchors {
                    left: tile.right
                    leftMargin: 10
                    right: badge.left
                    rightMargin: 8
                    verticalCenter: parent.verticalCenter
                }

                Label {
                    width: parent.width
                    text: Messengers.name(root.row.messenger)
                    font: Theme.font(14, 700)
                    elide: Text.ElideRight
                }
                Label {
                    width: parent.width
                    text: root.row.reached
                    font: Theme.bodySmall
                    color: Theme.onSurfaceVariant
                    elide: Text.ElideRight
                }
            }
            StatePill {
                id: badge
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                width: root.isRetried ? 44 : implicitWidth
                visible: root.isRetried || root.row.label
                text: root.isRetried ? "" : root.row.label
                icon: root.isRetried ? "" : MessageColors.arrivalIcons[root.row.arrival]
                tint: root.isRetried ? Theme.primary : MessageColors.arrivals[root.row.arrival]

                BouncingDots {
                    anchors.centerIn: parent
                    visible: root.isRetried
                    color: Theme.primary
                }
            }
        }
        Divider {
            width: parent.width
        }
        Repeater {
            model: root.isWhole ? root.row.chats : root.row.chats.slice(0, root.mostChats)

            ChatLine {
                required property var modelData

                width: column.width
                row: modelData
            }
        }
        FoldButton {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: root.row.chats.length > root.mostChats
            isOpen: root.isWhole
            text: root.isWhole ? App.text("نمایش کمتر", "Show less") : App.text("%1 مقصد دیگه", "%1 more destinations").arg(App.digits(root.row.chats.length - root.mostChats))
            onClicked: root.isWhole = !root.isWhole
        }
        Label {
            width: parent.width
            visible: root.row.waitsForWhatsapp
            text: App.text("در انتظار واتساپ. ارسال تا ۵ دقیقه خودکار دوباره تلاش می‌شود؛ سپس متوقف و ناموفق ثبت می‌شود. برای محدودیت موقت نیازی به اتصال مجدد نیست.", "Waiting for WhatsApp. Delivery retries automatically for up to 5 minutes, then stops and is marked failed. You do not need to reconnect for a temporary restriction.")
            font: Theme.bodySmall
            color: Theme.onSurfaceVariant
            lineHeight: 1.2
            wrapMode: Text.Wrap
        }
        Repeater {
            model: root.row.others

            Notice {
                required property var modelData

                width: column.width
                kind: Notice.Error
                text: [modelData.title, ...modelData.reasons].filter(Boolean).join("\n")
            }
        }
        Button {
            objectName: "connectWhatsapp"
            width: parent.width
            visible: root.row.needsConnection
            icon.name: "settings_input_antenna_rounded"
            text: App.text("مدیریت اتصال واتساپ", "Manage WhatsApp connection")
            onClicked: Router.goNamed("whatsapp")
        }
        Button {
            objectName: "retry-" + root.row.messenger
            width: parent.width
            visible: root.row.canRetry
            outlined: true
            enabled: !root.page.isRetryHeld
            busy: root.page.retried === root.row.messenger
            icon.name: "refresh"
            text: App.text("ارسال دوباره", "Resend")
            onClicked: root.page.retry(root.row.messenger)
        }
    }
}
