import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// The targets on Instagram: places on the page itself, such as stories, and below them people, groups and
// channels.
AccountChats {
    id: root

    required property InstagramPage page

    detail: page.detail
    account: page.account
    count: page.chatCount
    canSign: page.canSign
    hasChats: page.hasConversations
    addText: ""
    emptyText: App.text("«افزودن چت» را بزنید و دایرکت، گروه یا کانال موردنظرتان را انتخاب کنید، یا کسی را با آیدی اضافه کنید.",
                        "Tap Add chat to pick a direct, group or channel, or add someone by their username.")
    onEdited: tasks.refreshChats()

    PanelSection {
        width: parent.width
        visible: places.count
        title: App.text("پیج من", "My page")
        text: App.text("پیام‌هایی که به این‌ها بفرستید روی پیج اینستاگرام شما منتشر می‌شوند. هرکدام را نمی‌خواهید خاموش کنید.",
                       "Messages you send to these are published on your Instagram page. Turn off any you don't want.")
    }
    Column {
        width: parent.width
        visible: places.count

        Repeater {
            id: places
            model: root.page.publications

            PublicationRow {
                width: parent.width
                tasks: root.tasks
                onSettings: root.edit(row.chat.chat)
            }
        }
    }
    PanelSection {
        width: parent.width
        visible: places.count && root.hasChats
        title: App.text("دایرکت‌ها، گروه‌ها و کانال‌ها", "Directs, groups and channels")
        text: App.text("پیام‌ها برای این افراد و گروه‌ها دایرکت می‌شوند یا در کانال شما ارسال می‌شوند.",
                       "Messages go to these people and groups as a direct, or are posted in your channel.")
    }
    PanelNote {
        objectName: "instagram-official-only-publishes"
        width: parent.width
        visible: !root.hasChats
        text: App.text("می‌توانید پست، پست چندتایی، ریلز و استوری منتشر کنید. ارسال دایرکت، پیام گروه و کانال و نوت در دسترس نیست.",
                       "You can publish posts, carousels, Reels and stories. Direct messages, groups, channels and notes are unavailable.")
    }
}
