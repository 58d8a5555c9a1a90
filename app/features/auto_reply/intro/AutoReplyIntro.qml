import QtQuick
import Palindorvex.Core
import Palindorvex.Pickers
import Palindorvex.AutoReply

// The introduction to automatic replies. It opens by itself, and so leaves the keyboard where it is.
FeatureTour {
    name: "auto-reply-intro"
    colors: ReplyColors.answer
    focus: false

    TourStep {
        title: App.text("پاسخ خودکار چیه؟", "What are auto replies?")
        body: App.text("وقتی کسی به اکانت وصل‌شده‌ات پیام می‌ده، همون لحظه خودش جوابش رو می‌ده؛ حتی نصف شب که خوابی.", "When someone messages your connected account, it answers right away, even in the middle of the night while you sleep.")
        art: ChatScene { }
    }
    TourStep {
        title: App.text("توی واتساپ و پیام‌رسان‌های دیگه", "On WhatsApp and other messengers")
        body: App.text("هر کسی توی چت خصوصی به اکانتت پیام بده، همون لحظه جواب خودکار می‌گیره.", "Whoever messages your account in a private chat gets an automatic answer right away.")
        art: AccountsScene { }
    }
    TourStep {
        title: App.text("توی اینستاگرام", "On Instagram")
        body: App.text("به دایرکت، جواب استوری و کامنت زیر پست جواب می‌ده؛ زیر کامنت هم می‌تونه جواب بده یا کامنت رو پنهان کنه.", "It answers DMs, story replies and comments under posts; under a comment it can also reply or hide it.")
        art: TriggersScene { }
    }
    TourStep {
        title: App.text("فقط وقتی لازمه", "Only when it matters")
        body: App.text("می‌تونی بگی فقط وقتی پیام کلمه‌ای مثل «قیمت» داشت جواب بده، یا فقط بیرون از ساعت کاری.", "Answer only when a message has a word like \"price\", or only outside working hours.")
        art: KeywordScene { }
    }
    TourStep {
        title: App.text("با اسم خودش، فقط یه بار", "By name, just once")
        body: App.text("اسم مخاطب خودکار توی جواب میاد و هر نفر همون جواب رو فقط یه بار می‌گیره. حالا یه پیام‌رسان انتخاب کن و اولین پاسخت رو بساز.", "Their name goes into the reply on its own, and each person gets the same reply only once. Now pick a messenger and make your first one.")
        art: NameScene { }
    }
}
