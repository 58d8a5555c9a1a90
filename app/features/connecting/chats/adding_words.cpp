#include "features/connecting/chats/adding_words.h"

#include "core/text/text.h"
#include "features/connecting/chats/bot_chat_texts.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::connecting {

namespace {

QString titleOf(const QString& messenger, const QString& kind)
{
    if (messenger == "eitaa")
        return text("افزودن کانال", "Add channel");
    if (kind == "channel")
        return text("افزودن کانال", "Add a channel");
    if (kind == "group")
        return text("افزودن گروه", "Add a group");
    if (kind == "private")
        return text("افزودن یک نفر", "Add a person");
    return text("افزودن چت", "Add Chat");
}

QString promiseOf(const QString& messenger)
{
    if (messenger == "bale")
        return text("هر قدم را روی صفحه نشانتان می دهیم. فقط همان کار را در بله انجام دهید.",
            "We show every step on screen. Just do the same in Bale.");
    if (messenger == "rubika")
        return text("هر قدم را روی صفحه نشانتان می دهیم. فقط همان کار را در روبیکا انجام دهید.",
            "We show each step on screen. Just do the same in Rubika.");
    return text("هر قدم را روی صفحه نشانتان می دهیم. فقط همان کار را در تلگرام انجام دهید.",
        "We show each step on screen. Just do the same in Telegram.");
}

QString registerTitleOf(const QString& kind)
{
    if (kind == "channel")
        return text("حالا کانال را اینجا ثبت کنید", "Now register the channel here");
    if (kind == "group")
        return text("حالا گروه را اینجا ثبت کنید", "Now register the group here");
    return text("کانال یا گروه را ثبت کنید", "Register a channel or group");
}

}

AddingWords addingWords(const QString& messenger, const QString& kind)
{
    using platform_kit::platformSetupDisplayText;
    const BotChatTexts texts(messenger);
    const bool isBale = messenger == "bale";
    return {
        .title = titleOf(messenger, kind),
        .kindQuestion = isBale
            ? text("بازو را کجا اضافه می کنید؟", "Where are you adding the bot?")
            : text("ربات را کجا اضافه می کنید؟", "Where are you adding the bot?"),
        .promise = promiseOf(messenger),
        .hasBot = isBale ? text("بازو را قبلا اضافه کرده اید؟ چت را ثبت کنید",
                               "Already added the bot? Register the chat")
                         : text("ربات را قبلا اضافه کرده اید؟ چت را ثبت کنید",
                               "Bot already added? Register the chat"),
        .registerTitle = registerTitleOf(kind),
        .canLookUp = texts.supportsLookup(),
        .identifier = texts.chatIdentifier(),
        .identifierExample = texts.identifierHint(),
        .linkPlace = isBale ? text("در بله روی نام بالای صفحه بزنید و لینک را کپی کنید.",
                                  "In Bale, tap the name at the top and copy the link.")
                            : text("در تلگرام روی نام بالای صفحه بزنید و لینک را کپی کنید.",
                                  "In Telegram, tap the name at the top and copy the link."),
        .startTitle = platformSetupDisplayText(texts.supportsLookup()
                ? text("خصوصی است و لینک عمومی ندارد؟", "Private, with no public link?")
                : text("/start را داخل همان چت بفرستید", "Send /start in the chat")),
        .startWarning = platformSetupDisplayText(texts.startNotInBot()),
        .personTitle = messenger == "telegram"
            ? text("وقتی Start را زد، اینجا بررسی کنید", "Once they tap Start, check here")
            : text("وقتی شروع را زد، اینجا بررسی کنید", "Once they tap Start, check here"),
        .personRule = texts.privateStep2Body(),
    };
}

}
