import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Platform
import Palindorvex.PlatformKit
import Palindorvex.Directory

// Who is signed in, how the link is, and whether messages go out and come in.
PlatformSurface {
    id: root

    required property string messenger
    required property accountState account
    required property MessengerOrder order

    // An Eitaa account goes on receiving without it.
    readonly property bool asksToPause: messenger !== "eitaa_account"
    readonly property string unlinkText: App.text("قطع اتصال ", "Unlink ") + Messengers.name(messenger)

    objectName: messenger + "-account-controls"
    padding: 18

    Column {
        width: parent.width
        spacing: 14

        Item {
            width: parent.width
            height: Math.max(48, names.height)

            PlatformAvatar {
                id: avatar
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                address: root.account.avatarUrl
                iconSize: 24
            }
            Column {
                id: names
                anchors {
                    left: avatar.right
                    leftMargin: 12
                    right: options.left
                    rightMargin: 4
                    verticalCenter: parent.verticalCenter
                }
                spacing: 2

                Label {
                    width: parent.width
                    text: root.account.name
                    font: Theme.font(15, 800)
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                    elide: Text.ElideRight
                }
                Label {
                    width: parent.width
                    visible: root.account.phone
                    text: App.leftToRight(root.account.phone)
                    font: Theme.font(12)
                    color: Theme.onSurfaceVariant
                }
            }
            ToolButton {
                id: options
                objectName: root.messenger + "-account-menu"
                anchors { right: parent.right; rightMargin: -8; verticalCenter: parent.verticalCenter }
                implicitWidth: 48
                implicitHeight: 48
                icon.name: "more_vert_rounded"
                text: App.text("گزینه‌های اتصال", "Connection options")
                busy: root.order.task === "unlink"
                enabled: !root.order.isBusy
                onClicked: menu.open()

                OnDemand {
                    id: menu

                    Menu {
                        parent: options
                        y: options.height
                        title: options.text

                        MenuItem {
                            objectName: root.messenger + "-unlink"
                            destructive: true
                            icon.name: "link_off_rounded"
                            text: root.unlinkText
                            onTriggered: unlinking.open()
                        }
                    }
                }
            }
        }
        Item {
            width: parent.width
            height: Math.max(48, state.height)

            readonly property color ink: PlatformDesign.tones[root.account.status.tone]

            AppIcon {
                id: sign
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                icon: root.account.isConnected ? "cloud_done_outlined" : "cloud_sync_outlined"
                size: 20
                color: parent.ink
            }
            Column {
                id: state
                anchors {
                    left: sign.right
                    leftMargin: 10
                    right: check.left
                    rightMargin: 4
                    verticalCenter: parent.verticalCenter
                }

                Label {
                    objectName: root.messenger + "-account-status"
                    width: parent.width
                    text: root.account.status.label
                    font: Theme.font(13, 700)
                    color: state.parent.ink
                    wrapMode: Text.Wrap
                }
                Label {
                    width: parent.width
                    visible: text
                    text: root.account.checkedAt
                    font: Theme.font(12)
                    color: Theme.onSurfaceVariant
                    wrapMode: Text.Wrap
                }
            }
            ToolButton {
                id: check
                objectName: root.messenger + "-check-connection"
                anchors { right: parent.right; rightMargin: -8; verticalCenter: parent.verticalCenter }
                implicitWidth: 48
                implicitHeight: 48
                icon { name: "refresh"; width: 18; height: 18 }
                text: App.text("بررسی اتصال", "Check connection")
                busy: root.order.task === "check"
                enabled: !root.order.isBusy
                onClicked: root.order.check()
            }
        }
        Label {
            width: parent.width
            visible: text
            text: root.account.problem
            font: Theme.font(12)
            color: Theme.onSurfaceVariant
            lineHeight: 1.2
            wrapMode: Text.Wrap
        }
        Button {
            objectName: root.messenger + "-open-reconnect"
            width: parent.width
            visible: root.account.needsReconnect
            enabled: !root.order.isBusy
            outlined: true
            icon.name: "link_rounded"
            text: App.text("اتصال مجدد", "Reconnect")
            onClicked: Router.goNamed(root.messenger + "-reconnect")
        }
        Button {
            objectName: root.messenger + "-retry-check"
            width: parent.width
            visible: root.account.isServiceDown && !root.account.needsReconnect
            busy: root.order.task === "check"
            enabled: !root.order.isBusy
            outlined: true
            icon.name: "refresh"
            text: App.text("بررسی دوباره", "Check again")
            onClicked: root.order.check()
        }
        Divider {
            width: parent.width
        }
        PanelRow {
            width: parent.width
            icon: "send"
            text: root.account.isSending ? App.text("ارسال پیام فعال است", "Sending is enabled")
                                         : App.text("ارسال پیام متوقف است", "Sending is paused")

            PlatformSendingToggle {
                objectName: root.messenger + "-sending"
                isOn: root.account.isSending
                busy: root.order.task === "sending"
                enabled: !root.order.isBusy && !root.account.needsReconnect
                onSwitched: isOn => isOn || !root.asksToPause ? root.order.setSending(isOn) : pausing.open()
            }
        }
        Label {
            width: parent.width
            visible: !root.account.isSending
            text: App.text("برای فعال کردن ارسال پیام، این گزینه را روشن کنید. دریافت پیام تغییری نمی‌کند.",
                           "Turn this on to enable outgoing messages. Receiving is unaffected.")
            font: Theme.font(12)
            color: Theme.onSurfaceVariant
            lineHeight: 1.2
            wrapMode: Text.Wrap
        }
        PanelRow {
            width: parent.width
            icon: "assets/icons/receive-message.svg"
            text: App.text("دریافت پیام", "Receiving messages")

            Label {
                visible: !root.account.onlySends
                text: root.account.receiving.label
                font: Theme.font(12, 700)
                color: PlatformDesign.tones[root.account.receiving.tone]
            }
            PlatformUnsupportedLabel {
                visible: root.account.onlySends
                reason: root.account.onlySends
            }
        }
        Label {
            width: parent.width
            visible: !root.account.onlySends && !root.account.isConnected
            text: App.text("برای انتقال پیام‌ها، چت موردنظر را در ارسال خودکار، «منبع» انتخاب کنید.",
                           "To forward messages, select the chat as the source in an AutoSend.")
            font: Theme.font(12)
            color: Theme.onSurfaceVariant
            lineHeight: 1.2
            wrapMode: Text.Wrap
        }
    }
    OnDemand {
        id: unlinking

        PlatformUnlinkDialog {
            title: root.unlinkText
            message: App.text("با قطع اتصال، چت‌های ذخیره‌شده حذف می‌شوند و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌روند؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که منبع یا چت گزارشش اینجا بوده یا مقصدی برایش نمانده، و پیام زمان‌بندی‌شده فقط وقتی که مقصدی برایش نمانده. برای توقف موقت، فقط ارسال را خاموش کنید؛ در آن صورت چیزی حذف نمی‌شود.",
                              "Unlinking removes the saved chats. They're also taken out of AutoSends and scheduled messages: an AutoSend is deleted only if its source or report chat was here or no destination is left; a scheduled message only if no destination is left. To pause instead, just turn sending off: nothing is deleted then.")
            onAccepted: root.order.unlink()
        }
    }
    OnDemand {
        id: pausing

        PlatformUnlinkDialog {
            icon: "pause_circle_outlined"
            title: App.text("توقف ارسال پیام؟", "Pause outgoing messages?")
            message: App.text("ارسال پیام از این حساب متوقف می‌شود. چیزی حذف نمی‌شود: در ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده، چت‌های این حساب فعلاً رد می‌شوند و با روشن کردن دوباره، ارسال ادامه پیدا می‌کند.",
                              "Messages stop going out from this account. Nothing is deleted: in AutoSends and scheduled messages its chats are skipped for now, and sending resumes when you turn it back on.")
            onAccepted: root.order.setSending(false)
        }
    }
}
