import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Messengers

// Shows the pieces that lead users through adding chats.
Flickable {
    id: root

    contentHeight: column.height

    Column {
        id: column
        x: 16
        width: parent.width - 32
        topPadding: 16
        spacing: 16

        PlatformBrowserTabs {
            objectName: "tabs"
            width: parent.width
            labels: [App.text("جستجو با شناسه", "By its ID"), App.text("با فرستادن /start", "By sending /start")]
        }
        PlatformGuideStep {
            width: parent.width
            number: 1
            title: App.text("ربات را به کانال اضافه کنید", "Add the bot to the channel")

            PlatformNumberedSteps {
                width: parent.width
                steps: ["کانال را باز کنید و روی نام آن بزنید.", "در «مدیران» ربات @naarvan_bot را پیدا کنید و اجازه‌ی ارسال پیام را روشن بگذارید تا پیام‌ها برسند.", "دستور /start را بفرستید."]
                footnote: "در کانال‌های بزرگ ممکن است چند دقیقه طول بکشد."
                extras: ({ 1: video })
            }
        }
        PlatformGuideStep {
            width: parent.width
            number: 12
            title: App.text("بررسی کنید", "Check")
        }
        PlatformChatsEmpty {
            width: parent.width
            title: App.text("هنوز چتی ندارید", "No chats yet")
            text: App.text("یک کانال، گروه یا کاربر اضافه کنید تا پیام‌ها به آن فرستاده شوند.", "Add a channel, a group or a user to send messages to.")
        }
    }
    Component {
        id: video

        PlatformGuideVideoButton {
            objectName: "video"
            video: "assets/videos/bale-add-bot-admin-20261031.mp4"
            text: App.text("دیدن ویدیوی آموزشی", "Watch the video guide")
        }
    }
}
