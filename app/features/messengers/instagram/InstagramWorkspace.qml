import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting
import Palindorvex.Messengers

// The page of Instagram. It shows the steps to sign in, and once a page is connected, what is published where.
MessengerScreen {
    id: root

    readonly property InstagramPage instagram: App.watch(root, "instagramPageProvider")

    messenger: "instagram"
    page: instagram
    canRetry: instagram.isOffered
    guideLabel: ConnectionGuides.label(messenger)
    onGuide: ConnectionGuides.open(messenger)

    setup: InstagramSetup {
        isAgain: root.instagram.hasAccount
        onStarted: root.instagram.expectAccount()
        onGuideWanted: root.guide()
        onCancelled: root.instagram.keepAccount()
    }
    welcome: MessengerConnected {
        platform: root.instagram.detail
        canAdd: false
        onLater: root.instagram.endWelcome()
    }
    workspace: AccountWorkspace {
        id: linked
        account: root.instagram.account
        tasks: InstagramTasks { }
        panel: AccountPanel {
            account: linked.account
            tasks: linked.tasks
            unlinkWarning: App.text("با قطع اتصال، پالیندورکس از این پیج اینستاگرام خارج می‌شود و چت‌های ذخیره‌شده حذف می‌شوند و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌روند؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که منبع یا چت گزارشش اینجا بوده یا مقصدی برایش نمانده، و پیام زمان‌بندی‌شده فقط وقتی که مقصدی برایش نمانده. برای توقف موقت، فقط ارسال را خاموش کنید؛ در آن صورت چیزی حذف نمی‌شود.",
                                    "Unlinking signs Palindorvex out of this Instagram page and removes its saved chats. They're also taken out of AutoSends and scheduled messages: an AutoSend is deleted only if its source or report chat was here or no destination is left; a scheduled message only if no destination is left. To pause instead, just turn sending off: nothing is deleted then.")
            onReconnectWanted: root.instagram.signInAgain()
        }
        chats: InstagramChats {
            page: root.instagram
            tasks: linked.tasks
        }
    }
}
