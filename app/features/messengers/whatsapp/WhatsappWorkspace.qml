import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting
import Palindorvex.Messengers

// The page of WhatsApp. It shows the steps to link an account, and once there is one, the account and its chats.
MessengerScreen {
    id: root

    readonly property WhatsappPage whatsapp: App.watch(root, "whatsappPageProvider")

    messenger: "whatsapp"
    title: App.text("واتساپ", "WhatsApp")
    page: whatsapp
    guideLabel: App.text("راهنمای کامل اتصال", "Read the connection guide")
    onGuide: ConnectionGuides.open(messenger)

    setup: whatsapp.isBlocked ? blocked : steps
    welcome: MessengerConnected {
        platform: root.whatsapp.detail
        onAddWanted: {
            root.whatsapp.endWelcome();
            Router.goNamed("whatsapp-add-chat");
        }
        onLater: root.whatsapp.endWelcome()
    }
    workspace: AccountWorkspace {
        id: linked
        messenger: root.messenger
        account: root.whatsapp.account
        panel: AccountPanel {
            account: linked.account
            tasks: linked.tasks
            asksToPause: false
            unlinkText: App.text("حذف اتصال واتساپ", "Unlink WhatsApp")
            unlinkWarning: App.text("نشست متصل و همه چت‌های تنظیم‌شده واتساپ حذف می‌شوند و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌روند؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که منبع یا چت گزارشش اینجا بوده یا مقصدی برایش نمانده، و پیام زمان‌بندی‌شده فقط وقتی که مقصدی برایش نمانده. برای توقف موقت، فقط ارسال را خاموش کنید؛ در آن صورت چیزی حذف نمی‌شود.",
                                    "This removes the linked session and all configured WhatsApp chats. They're also taken out of AutoSends and scheduled messages: an AutoSend is deleted only if its source or report chat was here or no destination is left; a scheduled message only if no destination is left. To pause instead, just turn sending off: nothing is deleted then.")
            onReconnectWanted: Router.goNamed("whatsapp-reconnect")

            ChannelReplies {
                width: parent.width
                visible: root.whatsapp.canReplyInChannels
                isOn: root.whatsapp.repliesInChannels
                canSwitch: !linked.tasks.isBusy
                onSwitched: isOn => root.whatsapp.replyInChannels(isOn)
            }
        }
        chats: AccountChats {
            account: linked.account
            tasks: linked.tasks
            searchText: App.text("جستجو در چت‌های ذخیره‌شده…", "Search your saved chats…")
            emptyText: App.text("کانال، گروه یا مخاطب موردنظرتان را اضافه کنید تا بتوانید پیام‌هایش را منتقل کنید یا برایش پیام بفرستید.",
                                "Add a channel, group or contact to forward its messages or send messages to it.")
        }
    }

    Component {
        id: steps

        WhatsappSetup {
            onStarted: root.whatsapp.expectAccount()
            onGuideWanted: root.guide()
        }
    }
    Component {
        id: blocked

        WhatsappBlocked {
            account: root.whatsapp.account
            accountName: root.whatsapp.accountName
        }
    }
}
