#include "features/messengers/soroush_bot/soroush_guides.h"

#include "core/design/messengers.h"
#include "core/text/text.h"
#include "features/connecting/bots/bot_texts.h"

namespace palindorvex::messengers {

using namespace connecting;

using platform::Guide;
using platform::GuideBlock;

namespace {

GuideBlock paragraph(const QString& text) { return { .type = "body_text", .text = text }; }

GuideBlock action(int number, const QString& text)
{
    return { .type = "step", .text = text, .number = number };
}

GuideBlock tip(const QString& text) { return { .type = "info_box", .text = text }; }

Guide openBotFather()
{
    const auto open = text(
        "باز کردن BotFather در سروش‌پلاس", "Open BotFather in Soroush Plus");
    return {
        .label = "BotFather",
        .step = 1,
        .title = text("BotFather سروش‌پلاس را باز کنید", "Open Soroush Plus BotFather"),
        .subtitle = text("BotFather ربات رسمی خود سروش‌پلاس برای ساختن ربات است.",
            "BotFather is Soroush Plus's own bot for making bots."),
        .content = {
            paragraph(text(
                "برای اتصال، یک ربات سروش‌پلاس مخصوص خودتان می‌سازید. چند دقیقه بیشتر طول نمی‌کشد.",
                "To connect, you make your own Soroush Plus bot. It only takes a few minutes.")),
            action(1,
                text("روی «باز کردن BotFather در سروش‌پلاس» بزنید، یا در سروش‌پلاس @BotFather را جستجو کنید.",
                    "Tap Open BotFather in Soroush Plus, or search for @BotFather in Soroush Plus.")),
            action(2,
                text(
                    "مطمئن شوید آیدی دقیقاً @BotFather است (حساب‌های مشابه جعلی‌اند) و «شروع» را بزنید.",
                    "Make sure the ID is exactly @BotFather (look-alikes are fake) and tap Start.")),
            { .type = "link_button", .label = open, .url = botCreatorLink("soroush") },
            { .type = "copy_field",
                .label = botTexts("soroush").creatorName,
                .value = "@BotFather" },
            { .type = "info_box",
                .text = text(
                    "روش دیگری هم دارید: «سروش‌پلاس (اکانت)» بدون ساختن ربات و با شماره موبایل وصل می‌شود، ولی نمی‌تواند منبع ارسال خودکار باشد.",
                    "There's another way too: “Soroush Plus (Account)” connects with your phone number, without a bot, but it can't be an AutoSend source."),
                .label = getPlatformName("splus"),
                .url = "splus" },
        },
    };
}

Guide createBot()
{
    return {
        .label = text("ساخت بات", "Create bot"),
        .step = 2,
        .title = text("ربات را بسازید و توکن بگیرید", "Create a bot and get its token"),
        .subtitle = text("در گفتگو با BotFather این چهار کار را انجام دهید.",
            "In the BotFather chat, do these four things."),
        .content = {
            action(1,
                text("دستور /newbot را برای BotFather بفرستید.", "Send /newbot to BotFather.")),
            action(2,
                text(
                    "BotFather یک نام برای ربات می‌خواهد. هر نامی دوست دارید بفرستید؛ مثلاً «اخبار فروشگاه من». اعضای کانال این نام را می‌بینند.",
                    "BotFather asks for a name. Send any name you like, e.g. “My shop news”. Channel members will see this name.")),
            action(3,
                text(
                    "سپس یک آیدی انگلیسی می‌خواهد که آخرش bot باشد؛ مثلاً my_shop_news_bot. اگر گفت تکراری است، آیدی دیگری بفرستید.",
                    "Then it asks for a username in English that ends in bot, e.g. my_shop_news_bot. If it's taken, send another one.")),
            action(4,
                text(
                    "BotFather پیامی با یک کد طولانی می‌فرستد؛ این کد «توکن» است. روی کد بزنید تا کپی شود.",
                    "BotFather sends a message with a long code: that's the “token”. Tap the code to copy it.")),
            tip(text("توکن چیزی شبیه این است:", "A token looks like this:") + "\n"
                + botTexts("soroush").tokenExample),
            { .type = "warning_box",
                .text = text(
                    "توکن مثل رمز ربات شماست. فقط در پالیندورکس واردش کنید و برای کسی نفرستید.",
                    "The token is like your bot's password. Enter it only in Palindorvex and never send it to anyone.") },
        },
    };
}

Guide enterToken()
{
    return {
        .label = text("اتصال", "Connect"),
        .step = 3,
        .title = text("توکن را وارد کنید", "Enter the token"),
        .subtitle = text("توکنی را که از BotFather کپی کردید اینجا وارد کنید.",
            "Enter the token you copied from BotFather."),
        .content = {
            paragraph(text(
                "روی «چسباندن» بزنید تا توکن کپی‌شده در کادر قرار بگیرد، بعد «بررسی اتصال» را بزنید.",
                "Tap Paste to put the copied token in the box, then tap Check connection.")),
            tip(text("بعد از اتصال، کانال‌ها و گروه‌هایتان را از «افزودن چت» اضافه می‌کنید.",
                "Once connected, you'll add your channels and groups from Add chat.")),
        },
    };
}

}

QList<Guide> soroushGuides() { return { openBotFather(), createBot(), enterToken() }; }

}
