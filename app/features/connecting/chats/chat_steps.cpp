#include "features/connecting/chats/chat_steps.h"

#include "config/build_settings.h"
#include "core/text/text.h"
#include "features/connecting/bots/bot_texts.h"
#include "features/connecting/chats/bot_chat_texts.h"
#include "features/platform_kit/design/setup_texts.h"
#include "features/scenes/bale/bale.h"
#include "features/scenes/eitaa/eitaa.h"
#include "features/scenes/rubika/rubika.h"
#include "features/scenes/telegram/telegram.h"

namespace palindorvex::connecting {

namespace {

/// The text to search for in the messenger. While the bot's username is unknown, an example stands
/// in.
QString searchId(const ChatBot& bot)
{
    return botSearchId(bot.messenger, bot.username.isEmpty() ? "bot" : bot.username);
}

/// Gives the step a value to copy. While the bot's username is unknown, the step tells how to get
/// it instead.
void offer(ChatStep& step, const ChatBot& bot, const QString& label, const QString& value)
{
    if (bot.username.isEmpty()) {
        step.hint = text("برای نمایش نام کاربری ربات، اتصال را دوباره بررسی کنید.",
            "Refresh the connection to show your bot’s username.");
        return;
    }
    step.copyLabel = label;
    step.copyValue = value;
}

void offerSearchId(ChatStep& step, const ChatBot& bot)
{
    offer(step, bot,
        bot.messenger == "bale" ? text("آیدی بازو برای جستجو", "Bot ID to search for")
                                : text("آیدی ربات برای جستجو", "Bot ID to search for"),
        searchId(bot));
}

void leadTo(ChatStep& step, const QString& label, const QString& link)
{
    step.linkLabel = label;
    step.link = link;
}

void leadToBotFather(ChatStep& step, const ChatBot& bot)
{
    leadTo(step, text("باز کردن BotFather", "Open BotFather"), botCreatorLink(bot.messenger));
}

BotRight posting() { return { text("ارسال پیام", "Post messages"), "Post Messages" }; }
BotRight editing()
{
    return { text("ویرایش پیام های دیگران", "Edit messages of others"), "Edit Messages of Others" };
}
BotRight deletingOthers()
{
    return { text("حذف پیام های دیگران", "Delete messages of others"),
        "Delete Messages of Others" };
}
BotRight deleting() { return { text("حذف پیام ها", "Delete messages"), "Delete Messages" }; }

/// Removes the English names of the switches, for messengers whose switches have Persian names.
QList<BotRight> withoutSwitches(QList<BotRight> rights)
{
    for (auto& right : rights)
        right.switchName.clear();
    return rights;
}

QString onlyOneRight()
{
    return text("در گروه فقط همین یکی لازم است. ارسال و ویرایش پیام دسترسی جدا نمی خواهد.",
        "In a group only this one is needed. Sending and editing need nothing else.");
}

// Telegram

ChatStep telegramAdmin(const ChatBot& bot, bool isChannel)
{
    ChatStep step {
        .label = text("مدیر کردن", "Make admin"),
        .title = isChannel ? text("ربات را مدیر کانال کنید", "Make the bot a channel admin")
                           : text("ربات را مدیر گروه کنید", "Make the bot a group admin"),
        .scene = scenes::tgAdminMoves(searchId(bot), bot.name, isChannel),
    };
    offerSearchId(step, bot);
    // With such a link, Telegram asks the user for the chat and offers only these rights.
    const QString wish = isChannel
        ? "?startchannel&admin=post_messages+edit_messages+delete_messages"
        : "?startgroup&admin=delete_messages";
    if (!bot.username.isEmpty())
        leadTo(step, text("باز کردن تلگرام", "Open Telegram"),
            botLink(bot.messenger, bot.username) + wish);
    return step;
}

ChatStep telegramRights(const ChatBot& bot, bool isChannel)
{
    ChatStep step {
        .label = text("دسترسی ها", "Permissions"),
        .title = isChannel ? text("مدیریت پیام ها را روشن کنید", "Turn on managing messages")
                           : text("حذف پیام ها را روشن کنید", "Turn on deleting messages"),
        .scene = scenes::tgRightsMoves(searchId(bot), bot.name, isChannel),
    };
    if (isChannel) {
        step.rightsTitle = text("Manage Messages را باز کنید. این سه باید روشن باشند:",
            "Open Manage Messages. These three must be on:");
        step.rights = { posting(), editing(), deletingOthers() };
    } else {
        step.rights = { deleting() };
        step.details = { onlyOneRight() };
    }
    step.details
        += text("بعد Save Changes را بزنید تا ذخیره شود.", "Then tap Save Changes so it's saved.");
    return step;
}

// Bale

ChatStep baleGroups(const ChatBot& bot)
{
    ChatStep step {
        .label = text("گروه ها", "Groups"),
        .title
        = text("اول عضویت بازو در گروه را بررسی کنید", "First check the bot can join groups"),
        .scene = scenes::baleGroupsMoves(bot.username.isEmpty() ? "myshop_bot" : bot.username),
        .lead = BotChatTexts(bot.messenger).switchReason(),
        .warning = BotChatTexts(bot.messenger).switchWarning(),
        .details = { text("موقع اتصال بازو این کار را کرده اید؟ به مرحله بعد بروید.",
            "Did this while connecting the bot? Go to the next step.") },
    };
    leadToBotFather(step, bot);
    return step;
}

ChatStep baleStart(const ChatBot& bot)
{
    ChatStep step {
        .label = text("شروع بازو", "Start bot"),
        .title = text("اول بازو را در بله شروع کنید", "First start the bot in Bale"),
        .scene = scenes::baleStartMoves(searchId(bot), bot.name),
        .lead = text("تا وقتی شروع را نزده اید، بله بازو را در جستجوی مدیر جدید نشان نمی دهد.",
            "Until you tap Start, Bale doesn't show the bot when you search for a new admin."),
    };
    offerSearchId(step, bot);
    if (!bot.username.isEmpty())
        leadTo(step, text("باز کردن بازو", "Open the bot"), botLink(bot.messenger, bot.username));
    return step;
}

ChatStep baleAdmin(const ChatBot& bot, bool isChannel)
{
    ChatStep step {
        .label = text("مدیر کردن", "Make admin"),
        .title = isChannel ? text("بازو را مدیر کانال کنید", "Make the bot a channel admin")
                           : text("بازو را مدیر گروه کنید", "Make the bot a group admin"),
        .scene = scenes::baleAdminMoves(searchId(bot), bot.name, isChannel),
        .details = { BotChatTexts(bot.messenger).adminAppNote() },
    };
    offerSearchId(step, bot);
    return step;
}

ChatStep baleRights(const ChatBot& bot, bool isChannel)
{
    QList<BotRight> rights { posting(), { text("ارسال رسانه", "Send media") },
        { text("ارسال استیکر و گیف", "Send stickers and GIFs") },
        { text("ارسال پیوند", "Send links") } };
    if (isChannel)
        rights += editing();
    rights += deleting();
    return {
        .label = text("دسترسی ها", "Permissions"),
        .title
        = text("تایید کنید و دسترسی همه پیام ها را بدهید", "Confirm, then give it all messages"),
        .scene = scenes::baleRightsMoves(bot.name, isChannel),
        .rightsTitle = text("این دسترسی ها باید روشن باشند:", "These must be on:"),
        .rights = withoutSwitches(rights),
        .warning = BotChatTexts(bot.messenger).hearingHint(),
    };
}

// Rubika

ChatStep rubikaReceive(const ChatBot& bot)
{
    ChatStep step {
        .label = text("دریافت پیام", "Receiving"),
        .title
        = text("اول دریافت همه پیام ها را روشن کنید", "First turn on receiving all messages"),
        .scene
        = scenes::rubikaReceiveMoves(bot.name, bot.username.isEmpty() ? "myshopbot" : bot.username),
        .lead = BotChatTexts(bot.messenger).switchReason(),
        .warning = BotChatTexts(bot.messenger).hearingHint(),
        .details = { text("اگر موقع اتصال این کار را کرده اید، فقط انجام دادم را بزنید.",
            "Did this while connecting? Just tap «I did it».") },
    };
    leadToBotFather(step, bot);
    return step;
}

ChatStep rubikaAdd(const ChatBot& bot, bool isChannel)
{
    ChatStep step {
        .label = text("افزودن ربات", "Add the bot"),
        .title = isChannel ? text("ربات را به کانال اضافه کنید", "Add the bot to the channel")
                           : text("ربات را به گروه اضافه کنید", "Add the bot to the group"),
        .scene = scenes::rubikaAddMoves(searchId(bot), bot.name, isChannel),
    };
    offerSearchId(step, bot);
    // Rubika adds a bot to a channel from the bot's own page.
    if (isChannel && !bot.username.isEmpty())
        leadTo(step, text("باز کردن ربات", "Open the bot"), botLink(bot.messenger, bot.username));
    return step;
}

ChatStep rubikaAdmin(const ChatBot& bot, bool isChannel)
{
    ChatStep step {
        .label = text("مدیر کردن", "Make admin"),
        .title = isChannel ? text("ربات را مدیر کانال کنید", "Make the bot a channel admin")
                           : text("ربات را مدیر گروه کنید", "Make the bot a group admin"),
        .scene = scenes::rubikaAdminMoves(bot.name, isChannel),
        .rightsTitle
        = text("این ها باید روشن (آبی با تیک) باشند:", "These should be on (blue with a tick):"),
        .rights
        = withoutSwitches(isChannel ? QList<BotRight> { posting(), editing(), deletingOthers() }
                                    : QList<BotRight> { deleting() }),
    };
    if (!isChannel)
        step.details = { onlyOneRight() };
    step.details += text(
        "اگر یکی قرمز است، رویش بزنید تا آبی شود. بعد تیک بالای صفحه را بزنید تا ذخیره شود.",
        "If one is red, tap it so it turns blue. Then tap the tick at the top to save.");
    return step;
}

/// The step in which the user sends the bot's link to the person who is to write to it.
ChatStep invitation(const ChatBot& bot)
{
    const BotChatTexts texts(bot.messenger);
    ChatStep step {
        .label = text("فرستادن لینک", "Send link"),
        .title = texts.privateStep1(),
        .scene = bot.messenger == "bale" ? scenes::balePersonMoves(bot.name)
            : bot.messenger == "rubika"  ? scenes::rubikaPersonMoves(bot.name)
                                         : scenes::tgPersonMoves(bot.name),
        .details = { texts.privateStep2Body() },
    };
    offer(step, bot, texts.copyBotLink(), botLink(bot.messenger, bot.username));
    return step;
}

/// The steps for Eitaa's channels, in which Tovmirel posts as an administrator.
QList<ChatStep> gatewaySteps()
{
    return {
        {
            .label = text("مدیر کردن", "Make admin"),
            .title = text("توومیرل را مدیر کانال کنید", "Make Tovmirel an admin of the channel"),
            .scene = scenes::eitaaSenderMoves(),
            .copyLabel = text("شناسه فرستنده توومیرل", "Tovmirel sender username"),
            .copyValue = "@sender",
            .details = { text(
                "توومیرل با شناسه @sender پیام ها را در کانال شما می گذارد. این کار را برای هر کانال انجام دهید.",
                "Tovmirel (@sender) posts the messages in your channel. Do this for each channel.") },
        },
        {
            .label = text("دسترسی ها", "Permissions"),
            .title = text("دسترسی «مدیریت پیام ها» را بدهید", "Give it “مدیریت پیام ها”"),
            .scene = scenes::eitaaRightsMoves(),
            .warning
            = text("بدون این دسترسی، پیامی به کانال نمی رسد. بقیه گزینه ها می توانند خاموش بمانند.",
                "Without it, no message reaches the channel. The other options can stay off."),
        },
        {
            .label = text("توومیرل", "Tovmirel"),
            .title = text("کانال را در توومیرل ثبت کنید", "Add the channel on Tovmirel"),
            .scene = scenes::eitaaSiteMoves(),
            .hint = text("کانال خصوصی آدرس عمومی ندارد. به جای آن، لینک عضویت کانال را بنویسید.",
                "A private channel has no public address: enter its join link instead."),
            .linkLabel = text("باز کردن توومیرل", "Open Tovmirel"),
            .link = BuildSettings::gatewayUrl().toString(),
        },
    };
}

QList<ChatStep> stepsOf(const ChatBot& bot, const QString& kind)
{
    if (bot.messenger == "eitaa")
        return gatewaySteps();
    if (bot.messenger == "soroush")
        return {};
    if (kind == "private")
        return { invitation(bot) };
    const bool isChannel = kind == "channel";
    if (bot.messenger == "bale")
        return { baleGroups(bot), baleStart(bot), baleAdmin(bot, isChannel),
            baleRights(bot, isChannel) };
    if (bot.messenger == "rubika")
        return { rubikaReceive(bot), rubikaAdd(bot, isChannel), rubikaAdmin(bot, isChannel) };
    return { telegramAdmin(bot, isChannel), telegramRights(bot, isChannel) };
}

}

QList<ChatStep> chatSteps(const ChatBot& bot, const QString& kind)
{
    using platform_kit::platformSetupDisplayText;
    auto steps = stepsOf(bot, kind);
    for (auto& step : steps) {
        for (auto* words :
            { &step.title, &step.lead, &step.hint, &step.rightsTitle, &step.warning })
            *words = platformSetupDisplayText(*words);
        for (auto& detail : step.details)
            detail = platformSetupDisplayText(detail);
    }
    return steps;
}

scenes::SceneMoves startedChat(const ChatBot& bot, const QString& kind)
{
    constexpr bool isStarted = true;
    if (kind == "private") {
        if (bot.messenger == "bale")
            return { { {}, scenes::baleBotChatScreen, bot.name, isStarted } };
        if (bot.messenger == "rubika")
            return { { {}, scenes::rubikaBotChatScreen,
                scenes::RubikaBotChat { .name = bot.name, .isStarted = isStarted } } };
        return { { {}, scenes::tgBotStartScreen, bot.name, isStarted } };
    }
    const bool isChannel = kind != "group";
    const auto chat = isChannel ? text("کانال من", "My Channel") : text("گروه من", "My Group");
    const auto caption = text("این دستور را داخل همان چت بفرستید، بعد دکمه پایین را بزنید.",
        "Send this command inside that same chat, then tap the button below.");
    if (bot.messenger == "bale")
        return { { caption, scenes::baleStartSentScreen, chat } };
    if (bot.messenger == "rubika")
        return { { caption, scenes::rubikaStartSentScreen, isChannel, chat } };
    return { { caption, scenes::tgStartSentScreen, chat } };
}

scenes::SceneMoves channelNumberPlace()
{
    return { { text("شناسه کجاست؟", "Where is the ID?"), scenes::tovmirelChannelsScreen } };
}

}
