#include "features/connecting/bots/bot_texts.h"

#include "config/build_settings.h"
#include "core/design/messengers.h"
#include "core/text/text.h"

#include <QRegularExpression>

namespace palindorvex::connecting {

namespace {

BotTexts telegramTexts()
{
    return {
        .title = text("ربات تلگرام", "Telegram bot"),
        .creatorName = text("آیدی BotFather تلگرام", "Telegram BotFather username"),
        .unlink = text("حذف اتصال ربات تلگرام", "Unlink Telegram bot"),
        .unlinkWarning = text(
            "با حذف اتصال، چت‌های ذخیره‌شده حذف می‌شوند و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌روند؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که منبع یا چت گزارشش اینجا بوده یا مقصدی برایش نمانده، و پیام زمان‌بندی‌شده فقط وقتی که مقصدی برایش نمانده. برای خطای موقت، از بررسی اتصال یا ترمیم استفاده کنید.",
            "Unlinking deletes this bot connection and its saved chats. They're also taken out of AutoSends and scheduled messages: an AutoSend is deleted only if its source or report chat was here or no destination is left; a scheduled message only if no destination is left. For temporary errors, check or repair instead."),
        .removeChatWarning = text(
            "چت ذخیره‌شده حذف می‌شود و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌رود؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که این چت منبع، چت گزارش یا آخرین مقصد آن باشد. ربات از تلگرام حذف نمی‌شود.",
            "This removes the saved chat. It's also taken out of AutoSends and scheduled messages; an AutoSend is deleted only if this was its source or report chat or its last destination. It does not remove the bot from Telegram."),
    };
}

BotTexts baleTexts()
{
    return {
        .title = text("ربات بله", "Bale bot"),
        .creatorName = text("آیدی BotFather بله", "Bale BotFather username"),
        .unlink = text("حذف اتصال ربات بله", "Unlink Bale bot"),
        .unlinkWarning = text(
            "با حذف اتصال، چت‌های ذخیره‌شده حذف می‌شوند و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌روند؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که منبع یا چت گزارشش اینجا بوده یا مقصدی برایش نمانده، و پیام زمان‌بندی‌شده فقط وقتی که مقصدی برایش نمانده. برای خطای موقت، از بررسی اتصال یا ترمیم استفاده کنید.",
            "Unlinking removes the saved chats. They're also taken out of AutoSends and scheduled messages: an AutoSend is deleted only if its source or report chat was here or no destination is left; a scheduled message only if no destination is left. For temporary errors, check or repair the connection instead."),
        .removeChatWarning = text(
            "چت ذخیره‌شده حذف می‌شود و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌رود؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که این چت منبع، چت گزارش یا آخرین مقصد آن باشد. ربات از بله حذف نمی‌شود.",
            "This removes the saved chat. It's also taken out of AutoSends and scheduled messages; an AutoSend is deleted only if this was its source or report chat or its last destination. The bot is not deleted from Bale."),
    };
}

BotTexts rubikaTexts()
{
    return {
        .title = text("ربات روبیکا", "Rubika bot"),
        .creatorName = text("شناسه BotFather روبیکا", "Rubika BotFather username"),
        .unlink = text("حذف ربات روبیکا", "Remove Rubika bot"),
        .unlinkWarning = text(
            "ربات و چت‌های ثبت‌شده از پالیندورکس حذف می‌شوند و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌روند؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که منبع یا چت گزارشش اینجا بوده یا مقصدی برایش نمانده، و پیام زمان‌بندی‌شده فقط وقتی که مقصدی برایش نمانده. خود ربات و پیام‌های روبیکا حذف نمی‌شوند.",
            "The bot connection and saved chats are removed from Palindorvex. They're also taken out of AutoSends and scheduled messages: an AutoSend is deleted only if its source or report chat was here or no destination is left; a scheduled message only if no destination is left. The Rubika bot and its messages are not deleted."),
        .removeChatWarning = text(
            "فقط این چت از پالیندورکس حذف می‌شود و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌رود؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که این چت منبع، چت گزارش یا آخرین مقصد آن باشد. ربات در روبیکا از چت خارج نمی‌شود.",
            "Only this chat is removed from Palindorvex; the bot stays in the Rubika chat. It's also taken out of AutoSends and scheduled messages; an AutoSend is deleted only if this was its source or report chat or its last destination."),
    };
}

BotTexts soroushTexts()
{
    return {
        .title = getPlatformName("soroush"),
        .creatorName
        = text("آیدی سازنده ربات سروش‌پلاس", "Soroush Plus bot creator"),
        .unlink = text("حذف ربات سروش‌پلاس", "Remove Soroush Plus bot"),
        .unlinkWarning = text(
            "ربات و چت‌هایش از پالیندورکس حذف می‌شوند و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌روند؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که منبع یا چت گزارشش اینجا بوده یا مقصدی برایش نمانده، و پیام زمان‌بندی‌شده فقط وقتی که مقصدی برایش نمانده. خود ربات در سروش‌پلاس باقی می‌ماند.",
            "The bot and its chats are removed from Palindorvex. They're also taken out of AutoSends and scheduled messages: an AutoSend is deleted only if its source or report chat was here or no destination is left; a scheduled message only if no destination is left. The bot itself remains in Soroush Plus."),
        .removeChatWarning = text(
            "حذف چت از اینجا، ربات را از سروش‌پلاس حذف نمی‌کند.",
            "Removing a chat here does not remove the bot from Soroush Plus."),
    };
}

BotTexts gatewayTexts()
{
    return {
        .title = getPlatformName("eitaa"),
        .options = text("گزینه‌های اتصال", "Connection options"),
        .unlink = text("حذف اتصال ایتا", "Unlink Eitaa"),
        .unlinkWarning = text(
            "با حذف اتصال، کانال‌های ذخیره‌شده حذف می‌شوند و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌روند؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که منبع یا چت گزارشش اینجا بوده یا مقصدی برایش نمانده، و پیام زمان‌بندی‌شده فقط وقتی که مقصدی برایش نمانده. برای مشکل موقت فقط اتصال را دوباره بررسی کنید.",
            "Unlinking removes the saved channels. They're also taken out of AutoSends and scheduled messages: an AutoSend is deleted only if its source or report chat was here or no destination is left; a scheduled message only if no destination is left. For temporary errors, check the connection again instead."),
        .removeChatWarning = text(
            "کانال از پالیندورکس حذف می‌شود و از ارسال‌های خودکار و پیام‌های زمان‌بندی‌شده هم کنار می‌رود؛ ارسال خودکار فقط وقتی کامل حذف می‌شود که این چت منبع، چت گزارش یا آخرین مقصد آن باشد. خود کانال در ایتا باقی می‌ماند.",
            "This removes the saved channel from Palindorvex. It's also taken out of AutoSends and scheduled messages; an AutoSend is deleted only if this was its source or report chat or its last destination. The channel itself remains in Eitaa."),
        .whilePaused = text(
            "با خاموش کردن، ارسال پیام متوقف می‌شود؛ کانال‌ها و تنظیمات ارسال خودکار حفظ می‌شوند.",
            "Turning this off pauses sending. Your channels and AutoSend settings stay saved."),
        .tokenName = text("توکن توومیرل", "Tovmirel token"),
        .tokenExample = text("توکن کپی شده از توومیرل", "Token copied from Tovmirel"),
        .invalidToken = text("توکن توومیرل را وارد کنید.", "Enter your Tovmirel token."),
        .newToken = text(
            "توکن جدید همان حساب توومیرل را وارد کنید تا کانال‌ها و ارسال‌های خودکار حفظ شوند.",
            "Enter a new token for the same Tovmirel account to preserve your channels and AutoSend settings."),
        .tokenWarning = text(
            "توکن را با هیچ‌کس به اشتراک نگذارید؛ دسترسی ارسال به کانال‌های شما را می‌دهد.",
            "Keep your token private. It grants access to send messages to your channels."),
        .connect = text("بررسی و اتصال", "Check and connect"),
        .connecting = text("در حال بررسی اتصال", "Checking connection"),
    };
}

/// Adds the texts that are the same for all bots that users make themselves.
void addBotWords(BotTexts& texts, const QString& messenger)
{
    const bool isRubika = messenger == "rubika";
    texts.options = text("گزینه‌های ربات", "Bot options");
    texts.whilePaused = text(
        "برای فعال کردن ارسال پیام، این گزینه را روشن کنید. دریافت پیام تغییری نمی‌کند.",
        "Turn this on to enable outgoing messages. Receiving is unaffected.");
    texts.tokenName = text("توکن ربات", "Bot token");
    texts.tokenExample = isRubika
        ? "TNRWPZEBKYOVSFHMQGLUCJDXATNEBRYPKWZLVHSMOFQGDUCJX0YEVLKPTZRNWQBM"
        : "5820417396:QxTrmLbWcZnHkPsDfYgJvEuNaR";
    texts.invalidToken = isRubika
        ? text("توکن ربات را کامل و بدون فاصله از BotFather روبیکا کپی کنید.",
              "Copy the complete bot token from Rubika BotFather without spaces.")
        : text("توکن کامل ربات را از BotFather کپی و وارد کنید.",
              "Paste the complete bot token from BotFather.");
    texts.newTokenTitle = text("اتصال ربات", "Connect bot");
    texts.newToken = text(
        "از BotFather برای همین ربات توکن جدید بگیرید. چت‌ها و ارسال‌های خودکار شما حفظ می‌شوند.",
        "Get a new token for this same bot from BotFather. Saved chats and AutoSends will be kept.");
    texts.tokenWarning = text(
        "توکن را در جای امن نگه دارید و با هیچ‌کس به اشتراک نگذارید. هر کسی با این توکن می‌تواند ربات شما را کنترل کند.",
        "Keep this token private. Anyone with it can control your bot.");
    texts.connect = texts.newTokenTitle;
    texts.connecting = text("در حال اتصال ربات…", "Connecting bot…");
}

QString siteLink(const QString& path)
{
    return BuildSettings::siteUrl().resolved(QUrl(path)).toString();
}

/// The address of the article on connecting the bot. Soroush Plus has its own one, the others are
/// described on the service's site.
QString articleOf(const QString& messenger)
{
    return messenger == "soroush"
        ? BuildSettings::publicPages(messenger).toString() + "/p/documents"
        : siteLink("blog/connect-" + messenger + "-to-palindorvex");
}

}

BotTexts botTexts(const QString& messenger)
{
    const bool isGateway = messenger == "eitaa";
    auto texts = isGateway       ? gatewayTexts()
        : messenger == "bale"    ? baleTexts()
        : messenger == "rubika"  ? rubikaTexts()
        : messenger == "soroush" ? soroushTexts()
                                 : telegramTexts();
    if (!isGateway)
        addBotWords(texts, messenger);
    texts.article = articleOf(messenger);
    if (isGateway || messenger == "telegram")
        texts.video = siteLink("videos/connect-" + messenger + "-to-palindorvex");
    return texts;
}

bool isBotToken(const QString& messenger, const QString& text)
{
    if (messenger == "eitaa")
        return !text.trimmed().isEmpty();
    static const QRegularExpression token(
        QRegularExpression::anchoredPattern("[0-9]+:[A-Za-z0-9_-]+"));
    static const QRegularExpression rubikaToken(
        QRegularExpression::anchoredPattern("[A-Za-z0-9_-]+"));
    return (messenger == "rubika" ? rubikaToken : token).match(text.trimmed()).hasMatch();
}

QString botLink(const QString& messenger, const QString& username)
{
    return BuildSettings::publicPages(messenger).toString() + "/"
        + QUrl::toPercentEncoding(username);
}

QString botSearchId(const QString& messenger, const QString& username)
{
    return messenger == "telegram" ? "@" + username : username;
}

QString botCreatorLink(const QString& messenger)
{
    const bool isLowerCase = messenger == "bale" || messenger == "soroush";
    return botLink(messenger, isLowerCase ? "botfather" : "BotFather");
}

}
