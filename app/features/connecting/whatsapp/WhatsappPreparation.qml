import QtQuick
import Palindorvex.Core
import Palindorvex.PlatformKit
import Palindorvex.Connecting

// The first step of a WhatsappSetup: what the user should know before linking WhatsApp.
Column {
    spacing: 14

    Notice {
        width: parent.width
        icon: "speed_rounded"
        text: StepTexts.accountApp("whatsapp")
            + App.text(" فرستادن زیاد و پشت سر هم را محدود می کند؛ بهتر است شماره ای را وصل کنید که کار مهمی به آن وابسته نیست.",
                       " limits sending a lot in a row; better connect a number nothing important depends on.")
    }
    Notice {
        width: parent.width
        kind: Notice.Warning
        text: App.text("این روش حساب شخصی شما را وصل می کند، نه یک ربات. کد QR یا کد اتصال را برای هیچ کس نفرستید.",
                       "This links your personal account, not a bot. Never send the QR or link code to anyone.")
    }
    StepLead {
        width: parent.width
        text: App.text("پالیندورکس مثل واتساپ وب، یکی از «دستگاه های مرتبط» حساب شما می شود. ساختن ربات لازم نیست.",
                       "Palindorvex becomes one of your account's linked devices, like WhatsApp Web. No bot needed.")
    }
    PlatformSurface {
        width: parent.width

        Column {
            width: parent.width
            spacing: 14

            PrepPoint {
                width: parent.width
                icon: "phone_android_rounded"
                text: App.text("گوشی ای که واتساپ روی آن است را دم دست داشته باشید؛ اتصال را در خود واتساپ تایید می کنید.",
                               "Keep the phone with WhatsApp at hand; you confirm the link inside WhatsApp.")
            }
            PrepPoint {
                width: parent.width
                icon: "groups_rounded"
                text: App.text("هر کانال، گروه یا مخاطبی که حساب شما دارد را می توانید اضافه کنید، حتی کانال دیگران. فقط برای فرستادن پیام در کانال، باید مدیر آن باشید.",
                               "You can add any channel, group or contact your account has, even other people's channels. Only to post in a channel do you need to be its admin.")
            }
        }
    }
}
