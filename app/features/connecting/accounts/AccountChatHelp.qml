import QtQuick
import Palindorvex.Core
import Palindorvex.Connecting

// What usually helps when an account's chat can't be added or reached.
TroubleSheet {
    id: root

    required property string app
    required property bool isAnyChat

    troubles: [
        {
            title: App.text("چت در فهرست نیست", "The chat is not in the list"),
            text: isAnyChat
                ? App.text("«خواندن دوباره» را بزنید. فهرست همان چت هایی است که حساب شما دارد: کانال ها و گروه هایی که در آن ها هست و مخاطب ها.",
                           "Tap \"Reload\". The list shows the chats your account has: channels and " +
                           "groups it is in, and contacts.")
                : App.text("«خواندن دوباره» را بزنید. حساب باید واقعا عضو آن گروه یا کانال باشد؛ برای کانال باید مدیر یا مالک باشد.",
                           "Tap \"Reload\". The account must really be in that group or channel; for a " +
                           "channel it must be an admin or owner.")
        },
        {
            title: App.text("پیام به کانال نمی رسد", "Messages don't reach the channel"),
            text: isAnyChat
                ? App.text("برای فرستادن پیام در کانال، حساب شما باید مدیر آن باشد و اجازه فرستادن پیام داشته باشد. بدون آن، فقط پیام های کانال دریافت می شود.",
                           "To post in a channel, your account must be its admin with permission to post. Without it, the channel's messages are only received.")
                : App.text("حساب شما باید مدیر کانال باشد و اجازه فرستادن پیام داشته باشد.",
                           "Your account must be an admin of the channel with permission to post.")
        },
        {
            title: App.text("اتصال قطع شد", "The connection dropped"),
            text: App.text("اگر دستگاه «پالیندورکس» از دستگاه های فعال %1 حذف شود، اتصال قطع می شود. دوباره وارد شوید؛ چت ها سر جایشان می مانند.",
                           "If the Palindorvex device is removed from %1's active devices, the connection drops. Sign in again; your chats stay.").arg(app)
        }
    ]
}
