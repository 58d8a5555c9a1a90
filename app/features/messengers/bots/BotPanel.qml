import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.Platform
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// Shows the linked bot, its connection, and the actions for it.
PlatformSurface {
    id: root

    required property BotPage page
    required property MessengerTasks tasks

    readonly property botState bot: page.bot
    readonly property string messenger: tasks.messenger

    function repair() { bot.servesOthers ? repairing.open() : tasks.repair(); }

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
                objectName: root.messenger + "-bot-avatar"
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                address: root.bot.avatarUrl
                icon: "smart_toy_outlined"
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
                    text: root.bot.name
                    font: Theme.font(15, 800)
                    wrapMode: Text.Wrap
                    maximumLineCount: 2
                    elide: Text.ElideRight
                }
                Label {
                    width: parent.width
                    visible: root.bot.handle
                    text: App.leftToRight(root.bot.handle)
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
                text: root.page.texts.options
                busy: root.tasks.task === "unlink"
                enabled: !root.tasks.isBusy
                onClicked: menu.open()

                OnDemand {
                    id: menu

                    Menu {
                        parent: options
                        y: options.height
                        title: options.text

                        MenuItem {
                            objectName: root.messenger + "-reports-item"
                            visible: !root.bot.onlySends
                            enabled: visible
                            icon.name: "assignment_late_outlined"
                            text: App.text("گزارش خطاهای ربات", "Bot error log")
                            onTriggered: reports.open()
                        }
                        MenuItem {
                            objectName: root.messenger + "-unlink"
                            destructive: true
                            icon.name: "link_off_rounded"
                            text: root.page.texts.unlink
                            onTriggered: unlinking.open()
                        }
                    }
                }
            }
        }
        PanelHealth {
            id: health
            width: parent.width
            tasks: root.tasks
            status: root.bot.status
            icon: root.bot.isConnected ? "cloud_done_outlined" : "cloud_off_rounded"
            checkedAt: root.bot.checkedAt
            isLoading: root.page.isLoading
        }
        PanelNote {
            width: parent.width
            text: SetupTexts.display(root.bot.problem)
        }
        Button {
            objectName: root.messenger + "-repair"
            width: parent.width
            visible: root.bot.needsRepair
            outlined: true
            busy: root.tasks.task === "repair"
            enabled: !root.tasks.isBusy
            icon.name: "build_outlined"
            text: App.text("رفع مشکل دریافت پیام", "Fix message reception")
            onClicked: root.repair()
        }
        Button {
            objectName: root.messenger + "-replace-token"
            width: parent.width
            visible: root.bot.needsToken
            outlined: true
            enabled: !root.tasks.isBusy
            icon.name: "key_rounded"
            checked: root.page.isReplacing
            text: App.text("تعویض توکن", "Replace token")
            onClicked: root.page.isReplacing = !root.page.isReplacing
        }
        Unfolding {
            width: parent.width
            isOpen: root.page.isReplacing
            // When the form closes, the keyboard goes to the button that checks the connection.
            onIsOpenChanged: isOpen ? replacement.write() : root.bot.needsToken || health.check.forceActiveFocus()

            TokenReplacement {
                id: replacement
                width: parent.width
                enabled: !root.tasks.isBusy
                page: root.page
            }
        }
        Divider {
            width: parent.width
        }
        PanelSending {
            width: parent.width
            tasks: root.tasks
            isOn: root.bot.isSending
            onSwitched: isOn => root.tasks.setSending(isOn)
        }
        PanelNote {
            width: parent.width
            visible: !root.bot.isSending
            text: root.page.texts.whilePaused
        }
        PanelReceiving {
            width: parent.width
            status: root.bot.receiving
            onlySends: root.bot.onlySends
            isConnected: root.bot.isConnected
        }
        Button {
            id: help
            objectName: "rubika-receiving-help"
            anchors.left: parent.left
            visible: root.messenger === "rubika" && !root.bot.needsRepair
            checkable: true
            flat: true
            icon.name: checked ? "expand_less_rounded" : "help_outline_rounded"
            text: App.text("پیامی دریافت نمی‌شود؟", "Not receiving messages?")
        }
        Unfolding {
            width: parent.width
            isOpen: help.visible && help.checked

            Column {
                width: parent.width
                spacing: 12

                PanelNote {
                    width: parent.width
                    text: App.text("اگر پیام‌ها نمی‌رسند، اتصال دریافت را دوباره تنظیم کنید. اگر همین ربات به سرویس دیگری وصل باشد، پیام‌های بعدی به پالیندورکس فرستاده می‌شوند. چت‌ها و ارسال‌های خودکار محفوظ می‌مانند.",
                                   "Reconfigure reception if updates are not arriving. If this bot is connected to another service, future updates will be sent to Palindorvex. Your chats and AutoSends are preserved.")
                }
                Button {
                    objectName: "rubika-manual-repair"
                    width: parent.width
                    outlined: true
                    busy: root.tasks.task === "repair"
                    enabled: !root.tasks.isBusy
                    icon.name: "build_outlined"
                    text: App.text("رفع مشکل دریافت پیام", "Fix message reception")
                    onClicked: root.repair()
                }
            }
        }
        BotReportsButton {
            objectName: root.messenger + "-error-reports"
            width: parent.width
            visible: count && !root.bot.onlySends
            count: root.bot.reports
            onClicked: reports.open()
        }
    }
    OnDemand {
        id: reports

        BotReportsSheet {
            messenger: root.messenger
        }
    }
    OnDemand {
        id: unlinking

        PlatformUnlinkDialog {
            title: root.page.texts.unlink
            message: root.page.texts.unlinkWarning
            onAccepted: root.tasks.unlink()
        }
    }
    OnDemand {
        id: repairing

        ConfirmDialog {
            icon: "build_outlined"
            accent: Theme.primary
            title: App.text("رفع مشکل دریافت پیام", "Fix message reception")
            message: App.text("دریافت پیام‌های این ربات به پالیندورکس منتقل می‌شود. اگر سرویس دیگری از ربات استفاده می‌کند، دیگر پیام‌های جدید را دریافت نمی‌کند. چت‌ها و ارسال‌های خودکار شما حذف نمی‌شوند.",
                              "Incoming messages for this bot will be routed to Palindorvex. Any other service using this bot will stop receiving new messages. Your chats and AutoSends will not be deleted.")
            onAccepted: root.tasks.repair()
        }
    }
}
