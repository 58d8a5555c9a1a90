#include "features/connecting/chats/chat_troubles.h"

#include "core/text/text.h"
#include "features/connecting/chats/bot_chat_texts.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::connecting {

namespace {

QList<ChatTrouble> baleTroubles(const BotChatTexts& texts)
{
    return {
        { texts.troubleCantAdd(), texts.adminGroupSteps().first() },
        { text("پیام های چت به بازو نمی رسد", "The bot doesn't get the chat's messages"),
            texts.hearingHint() },
    };
}

QString memberLimit() { return text("خطای «محدودیت افزودن عضو»", "“Member add limit” error"); }

QList<ChatTrouble> writtenBaleTroubles(const BotChatTexts& texts, bool isGroup)
{
    QList<ChatTrouble> troubles { {
        text("/start در کانال یا گروه پرمخاطب کار نمی‌کند",
            "/start doesn't work in a large channel or group"),
        text(
            "بله ممکن است در چت‌های خیلی بزرگ /start را نرساند. چت را از بخش «با آیدی یا لینک» با آیدی، لینک یا شناسه وب اضافه کنید.",
            "Bale may not deliver /start in very large chats. Add the chat by its ID, link or web ID from “By ID or link” instead."),
    } };
    if (isGroup)
        troubles += {
            texts.troubleCantAdd(),
            text(
                "در BotFather «بازوهای من» را بزنید، بازو را انتخاب کنید و «عضویت بازو در گروه» را روشن کنید؛ بعد دوباره امتحان کنید.",
                "In BotFather tap My bots, pick your bot and turn on “Join groups”, then try again."),
        };
    troubles += {
        memberLimit(),
        text(
            "حساب شما در این چت به سقف افزودن عضو رسیده است. از یک مدیر دیگر بخواهید بازو را اضافه کند.",
            "Your account reached Bale's limit for adding members to this chat. Ask another admin to add the bot."),
    };
    troubles += {
        text("شناسه وب پیدا نمی‌شود", "The web ID isn't found"),
        text(
            "مطمئن شوید بازو مدیر همان کانال یا گروه است؛ بدون آن، پالیندورکس نمی‌تواند اطلاعات چت را از بله بگیرد.",
            "Make sure the bot is an admin of that channel or group; without it Palindorvex can't read the chat from Bale."),
    };
    return troubles;
}

QList<ChatTrouble> rubikaTroubles(const QString& hearing)
{
    return {
        { text("پیام‌های کانال یا گروه دریافت نمی‌شود",
              "Channel or group messages don't arrive"),
            hearing },
        { memberLimit(),
            text(
                "حساب شما در این چت به سقف افزودن عضو رسیده است. از یک مدیر دیگر بخواهید ربات را اضافه کند.",
                "Your account reached Rubika's limit for adding members to this chat. Ask another admin to add the bot.") },
        { text("خطای «استفاده بیش از حد» هنگام افزودن ربات",
              "“Too many requests” error while adding the bot"),
            text(
                "این یک محدودیت موقت از سمت روبیکاست. مدتی صبر کنید و پشت‌سرهم تلاش نکنید؛ بعد دوباره ربات را اضافه کنید و «بررسی چت‌ها» را بزنید.",
                "It's a temporary Rubika limit. Wait a while without retrying, then add the bot again and tap Check chats.") },
    };
}

QList<ChatTrouble> telegramTroubles(const BotChatTexts& texts, bool isGroup)
{
    QList<ChatTrouble> troubles;
    if (isGroup) {
        troubles = {
            { texts.troubleCantAdd(),
                text(
                    "تلگرام اجازه نمی‌دهد ربات را به گروه اضافه کنید؟ برای BotFather دستور /setjoingroups را بفرستید، رباتتان را انتخاب کنید و Enable را بزنید.",
                    "Telegram won't let you add the bot to a group? Send /setjoingroups to BotFather, pick your bot and choose Enable."),
                "/setjoingroups" },
            { text("نمی‌خواهم ربات مدیر گروه باشد",
                  "I don't want the bot to be a group admin"),
                text(
                    "نمی‌خواهید ربات مدیر باشد؟ برای اینکه همه پیام‌های گروه را ببیند، برای BotFather دستور /setprivacy را بفرستید، ربات را انتخاب کنید و Disable را بزنید؛ بعد ربات را از گروه حذف و دوباره اضافه کنید.",
                    "Don't want the bot as an admin? It can still see every group message if you send /setprivacy to BotFather, pick your bot, choose Disable, then remove the bot from the group and add it again."),
                "/setprivacy" },
        };
    }
    troubles += {
        text("پیام ربات‌های دیگر دریافت نمی‌شود",
            "Messages from other bots don't arrive"),
        text(
            "تلگرام پیام‌های ربات‌های دیگر را به این ربات نمی‌رساند. برای آزمایش دریافت، یک شخص پیام معمولی بفرستد.",
            "Telegram does not deliver other bots' messages to this bot. To test receiving, have a person send a normal message."),
    };
    return troubles;
}

QList<ChatTrouble> soroushTroubles()
{
    return { {
        text("پیام «بررسی دسترسی» در چت باقی ماند", "An access-check message stayed in the chat"),
        text(
            "ربات نتوانست آن را پاک کند؛ یعنی دسترسی حذف پیام ندارد. پیام را خودتان پاک کنید و ربات را با دسترسی «حذف پیام‌ها» مدیر کنید.",
            "The bot couldn't delete it, so it lacks the delete permission. Delete the message yourself and make the bot an admin with Delete messages on."),
    } };
}

QList<ChatTrouble> ownTroubles(const QString& messenger, bool isGroup, bool isWritten)
{
    const BotChatTexts texts(messenger);
    if (messenger == "bale")
        return isWritten ? writtenBaleTroubles(texts, isGroup) : baleTroubles(texts);
    if (messenger == "rubika")
        return rubikaTroubles(isWritten ? texts.channelReceiveHint() : texts.hearingHint());
    return messenger == "soroush" ? soroushTroubles() : telegramTroubles(texts, isGroup);
}

QList<ChatTrouble> botTroubles(const QString& messenger, const QString& kind, bool isWritten)
{
    const BotChatTexts texts(messenger);
    QList<ChatTrouble> troubles;
    if (kind == "private") {
        troubles = { { text("فرد موردنظر اضافه نشد", "The person wasn't added"),
            texts.troublePrivateBody() } };
    } else {
        const bool isGroup = kind == "group";
        troubles = {
            { text("چت بعد از /start نمایش داده نشد", "The chat didn't show up after /start"),
                texts.startTrouble() },
            { text("به‌جای کانال یا گروه، حساب خودم اضافه شد",
                  "My own account was added instead of the channel"),
                texts.troubleOwnAccountBody() },
            { texts.troubleRights(),
                isGroup ? texts.groupRightsHint() : texts.channelReceiveHint() },
        };
        troubles += ownTroubles(messenger, isGroup, isWritten);
    }
    troubles += { texts.troubleOtherService(), texts.singleServiceHint() };
    return troubles;
}

/// The troubles with the gateway to Eitaa's channels.
QList<ChatTrouble> gatewayTroubles()
{
    return {
        { text("شناسه عددی کانال پیدا نمی شود", "Tovmirel doesn't give a channel number"),
            text(
                "اول ربات @sender را مدیر کانال کنید، بعد کانال را در توومیرل ثبت کنید؛ بدون مدیر بودن ربات، ثبت کانال ممکن نیست.",
                "First make @sender an admin of the channel, then register the channel in Tovmirel. Without it, Tovmirel can't register the channel.") },
        { text("پیام ارسال نمی شود", "Messages aren't sent"),
            text(
                "ربات @sender باید مدیر کانال باشد و دسترسی «مدیریت پیام ها» را داشته باشد؛ بدون آن نمی تواند پیام بفرستد.",
                "@sender must be an admin of the channel with Manage messages. Without it, it can't post.") },
        { text("پیام بررسی در کانال باقی ماند", "The check message stayed in the channel"),
            text(
                "این پیام معمولا خودکار پاک می شود. اگر نشد، بعد از افزودن کانال آن را دستی حذف کنید.",
                "It's usually deleted automatically. If not, delete it yourself after the channel is added.") },
    };
}

QList<ChatTrouble> displayed(QList<ChatTrouble> troubles)
{
    using platform_kit::platformSetupDisplayText;
    for (auto& trouble : troubles) {
        trouble.title = platformSetupDisplayText(trouble.title);
        trouble.text = platformSetupDisplayText(trouble.text);
    }
    return troubles;
}

}

QList<ChatTrouble> chatTroubles(const QString& messenger, const QString& kind)
{
    return displayed(
        messenger == "eitaa" ? gatewayTroubles() : botTroubles(messenger, kind, false));
}

QList<ChatTrouble> writtenChatTroubles(const QString& messenger, const QString& kind)
{
    return displayed(botTroubles(messenger, kind, true));
}

}
