#include "features/messengers/soroush_bot/classic_texts.h"

#include "core/text/text.h"
#include "features/connecting/bots/bot_texts.h"
#include "features/connecting/chats/bot_chat_texts.h"

namespace palindorvex::messengers {

using namespace connecting;

namespace {

AdminSteps groupSteps(const BotChatTexts& texts)
{
    return {
        .title = texts.adminGroupTitle(),
        .steps = texts.adminGroupSteps(),
        .searchStep = texts.searchStep("group"),
        .note = texts.adminGroupNote(),
    };
}

AdminSteps channelSteps(const BotChatTexts& texts)
{
    return {
        .title = texts.adminChannelTitle(),
        .steps = texts.adminChannelSteps(),
        .searchStep = texts.searchStep("channel"),
        .note = texts.adminChannelNote(),
    };
}

QString openCreator(const QString& messenger)
{
    return messenger == "rubika" ? text("باز کردن BotFather در روبیکا", "Open BotFather in Rubika")
                                 : text("باز کردن BotFather در بله", "Open BotFather in Bale");
}

}

ClassicTexts classicTexts(const ChatBot& bot)
{
    const BotChatTexts texts(bot.messenger);
    ClassicTexts all {
        .subtitle = texts.addChatDescription(),
        .noChannels = texts.noChannelsYet(),
        .searchLabel = texts.copyBotId(),
        .linkLabel = texts.copyBotLink(),
        .channel = channelSteps(texts),
        .group = groupSteps(texts),
        .appNote = texts.adminAppNote(),
        .creatorLink = botCreatorLink(bot.messenger),
        .video = texts.adminVideo(),
        .adminTitle = texts.lookupAdminTitle(),
        .adminQuestion = texts.howToAdmin(),
        .lookupTitle = texts.lookupStepTwo(),
        .lookupScope = texts.lookupScope(),
        .personTitle = texts.privateStep1(),
    };
    if (!bot.username.isEmpty()) {
        all.searchName = botSearchId(bot.messenger, bot.username);
        all.link = botLink(bot.messenger, bot.username);
    }
    if (texts.beginsAtBotFather())
        all.openCreator = openCreator(bot.messenger);
    if (texts.startBotStep())
        all.openBot = text("باز کردن بازو در بله", "Open the bot in Bale");
    if (bot.messenger == "soroush")
        all.lookupNote = text(
            "برای بررسی دسترسی، ربات یک پیام کوتاه در چت می‌فرستد و فوراً پاکش می‌کند.",
            "To check access, the bot posts a short message in the chat and deletes it right away.");
    return all;
}

QString ClassicGuide::firstKind(const QString& messenger, const QString& shown)
{
    if (shown == "private" || shown == "group")
        return shown;
    return BotChatTexts(messenger).noChannelsYet().isEmpty() ? "channel" : "group";
}

}
