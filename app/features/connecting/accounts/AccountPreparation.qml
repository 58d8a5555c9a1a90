import QtQuick
import QtQuick.Controls
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The first step of an AccountSetup: what the user should know before connecting an account.
Column {
    id: root

    required property string messenger

    readonly property string app: StepTexts.accountApp(messenger)
    readonly property bool isEitaa: messenger === "eitaa_account"

    spacing: 14

    Notice {
        width: parent.width
        icon: "speed_rounded"
        text: root.app + App.text(" فرستادن زیاد و پشت سر هم را محدود می کند؛ بهتر است شماره ای را وصل کنید که کار مهمی به آن وابسته نیست.",
                                  " limits sending a lot in a row; better connect a number nothing important depends on.")
    }
    Notice {
        width: parent.width
        kind: Notice.Warning
        text: App.text("این روش حساب شخصی شما را وصل می کند، نه یک ربات. کد ورود را به هیچ کس ندهید.",
                       "This connects your personal account, not a bot. Never give the login code to anyone.")
    }
    StepLead {
        width: parent.width
        text: App.text("با شماره موبایل وارد می شوید، درست مثل ورود به اپ %1. ساختن ربات لازم نیست.",
                       "You sign in with your mobile number, just like in the %1 app. No bot needed.")
                 .arg(root.app)
    }
    PlatformSurface {
        width: parent.width

        Column {
            width: parent.width
            spacing: 14

            PrepPoint {
                width: parent.width
                icon: "groups_rounded"
                text: root.isEitaa
                    ? App.text("هر کانال، گروه یا مخاطبی که حساب شما دارد را می توانید اضافه کنید، حتی کانال دیگران. فقط برای فرستادن پیام در کانال، باید مدیر آن باشید.",
                               "You can add any channel, group or contact your account has, even other people's channels. Only to post in a channel do you need to be its admin.")
                    : App.text("حساب باید عضو گروه ها و کانال هایی باشد که می خواهید به آن ها پیام بفرستید؛ برای کانال باید مدیر یا مالک آن باشد.",
                               "The account must be in the groups and channels you want to message; for a channel it must be an admin or owner.")
            }
            PrepPoint {
                width: parent.width
                icon: "lock_outline_rounded"
                text: root.messenger === "splus"
                    ? App.text("تایید دو مرحله ای روشن است؟ پیش از ورود آن را در تنظیمات سروش پلاس موقتا خاموش کنید؛ بعد از اتصال دوباره روشنش کنید.",
                               "Two-step verification on? Turn it off in Soroush Plus settings for a moment before signing in; turn it back on afterwards.")
                    : root.isEitaa
                    ? App.text("تایید دو مرحله ای روشن است؟ لازم نیست خاموشش کنید؛ رمزش را بعد از کد می پرسیم.",
                               "Two-step verification on? No need to turn it off; we ask for its password after the code.")
                    : App.text("تایید دو مرحله ای روشن است؟ لازم نیست خاموشش کنید؛ رمزش را بعد از شماره می پرسیم.",
                               "Two-step verification on? No need to turn it off; we ask for its password after the number.")
            }
            PrepPoint {
                width: parent.width
                visible: root.isEitaa
                icon: "inbox_rounded"
                text: App.text("چت های این حساب می توانند منبع ارسال خودکار هم باشند؛ هر چه در آن ها منتشر شود به مقصدهای شما می رود.",
                               "This account's chats can also be auto-send sources; whatever is posted there goes to your destinations.")
            }
        }
    }
    Notice {
        width: parent.width
        icon: "lightbulb_outlined"
        text: root.messenger === "splus"
            ? App.text("نمی خواهید حساب شخصی را وصل کنید؟ «سروش پلاس (ربات)» حساب شما را درگیر نمی کند.",
                       "Rather not connect a personal account? Soroush Plus (bot) leaves your account out.")
            : root.isEitaa
            ? App.text("نمی خواهید حساب شخصی را وصل کنید؟ «ایتا (ربات)» با توومیرل حساب شما را درگیر نمی کند، ولی فقط در کانال ها می فرستد.",
                       "Rather not connect a personal account? Eitaa (bot) with Tovmirel leaves your account out, but only sends to channels.")
            : App.text("نمی خواهید حساب شخصی را وصل کنید؟ «روبیکا (ربات)» حساب شما را درگیر نمی کند و می تواند منبع ارسال خودکار هم باشد.",
                       "Rather not connect a personal account? Rubika (bot) leaves your account out and can also be an auto-send source.")
    }
}
