import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Platform
import Palindorvex.PlatformKit
import Palindorvex.Directory

// Who is signed in, how the link is, and whether messages go out and come in. What is written into it stands
// at the end.
//
//     AccountPanel { account: page.account; order: order; onReconnectWanted: … }
PlatformSurface {
    id: root

    required property accountState account
    required property MessengerOrder order

    // What stops with it may be more than the user thinks of.
    property bool asksToPause: true
    property string unlinkText: App.text("قطع اتصال ", "Unlink ") + Messengers.name(messenger)
    property string unlinkWarning: App.text("با قطع اتصال، چت‌های ذخیره‌شده حذف می‌شوند و از ارسال‌های " +
                                            "خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌روند؛ ارسال " +
                                            "خودکار فقط وقتی کامل حذف می‌شود که منبع یا چت گزارشش اینجا " +
                                            "بوده یا مقصدی برایش نمانده، و پیام زمان‌بندی‌شده فقط وقتی که " +
                                            "مقصدی برایش نمانده. برای توقف موقت، فقط ارسال را خاموش کنید؛ " +
                                            "در آن صورت چیزی حذف نمی‌شود.",
                                            "Unlinking removes the saved chats. They're also taken out of " +
                                            "AutoSends and scheduled messages: an AutoSend is deleted " +
                                            "only if its source or report chat was here or no destination " +
                                            "is left; a scheduled message only if no destination is left. " +
                                            "To pause instead, just turn sending off: nothing is deleted " +
                                            "then.")
    default property alias ending: ending.data

    readonly property string messenger: order.messenger

    signal reconnectWanted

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
                    id: name
                    objectName: root.messenger + "-account-name"
                    width: parent.width
                    text: root.account.name
                    font: Theme.font(15, 800)
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                    elide: Text.ElideRight
                    onTextChanged: appearing.restart()

                    NumberAnimation {
                        id: appearing
                        target: name
                        property: "opacity"
                        from: 0
                        to: 1
                        duration: Theme.duration(200)
                    }
                }
                Label {
                    width: parent.width
                    visible: root.account.handle
                    text: App.leftToRight(root.account.handle)
                    font: Theme.font(12)
                    color: Theme.onSurfaceVariant
                    elide: Text.ElideRight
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
                enabled: !root.order.isBusy && root.account.canUnlink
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
        AccountHealth {
            width: parent.width
            visible: root.account.status.label
            account: root.account
            order: root.order
            onReconnectWanted: root.reconnectWanted()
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
                enabled: !root.order.isBusy && root.account.canSwitch
                onSwitched: isOn => isOn || !root.asksToPause ? root.order.setSending(isOn) : pausing.open()
            }
        }
        PanelNote {
            width: parent.width
            visible: !root.account.isSending
            text: App.text("برای فعال کردن ارسال پیام، این گزینه را روشن کنید. دریافت پیام تغییری نمی‌کند.",
                           "Turn this on to enable outgoing messages. Receiving is unaffected.")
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
        PanelNote {
            width: parent.width
            visible: !root.account.onlySends && !root.account.isConnected
            text: App.text("برای انتقال پیام‌ها، چت موردنظر را در ارسال خودکار، «منبع» انتخاب کنید.",
                           "To forward messages, select the chat as the source in an AutoSend.")
        }
        Column {
            id: ending
            width: parent.width
            visible: children.length
        }
    }
    OnDemand {
        id: unlinking

        PlatformUnlinkDialog {
            title: root.unlinkText
            message: root.unlinkWarning
            onAccepted: root.order.unlink()
        }
    }
    OnDemand {
        id: pausing

        PlatformUnlinkDialog {
            icon: "pause_circle_outlined"
            title: App.text("توقف ارسال پیام؟", "Pause outgoing messages?")
            message: App.text("ارسال پیام از این حساب متوقف می‌شود. چیزی حذف نمی‌شود: در ارسال‌های خودکار " +
                              "و پیام‌های زمان‌بندی‌شده، چت‌های این حساب فعلاً رد می‌شوند و با روشن کردن " +
                              "دوباره، ارسال ادامه پیدا می‌کند.",
                              "Messages stop going out from this account. Nothing is deleted: in " +
                              "AutoSends and scheduled messages its chats are skipped for now, and " +
                              "sending resumes when you turn it back on.")
            onAccepted: root.order.setSending(false)
        }
    }
}
