#pragma once

#include <QStringList>

#include <optional>

namespace palindorvex::connecting {

/// What the pages on which a bot gets its chats say, in the words of its messenger: "telegram",
/// "bale", "rubika" or "soroush". A kind is "channel", "group" or "private". Names and commands in
/// them are kept in their order by platformSetupDisplayText, as in all texts of these pages.
class BotChatTexts {
public:
    explicit BotChatTexts(QString messenger)
        : m_messenger(std::move(messenger))
    {
    }

    // The bot gets into the chat, and /start is sent there.

    QString startNotInBot() const;
    QString startTrouble() const;

    // It becomes an administrator.

    QString howToAdmin() const;
    QString adminGroupTitle() const;
    QString adminChannelTitle() const;
    QStringList adminGroupSteps() const;
    QStringList adminChannelSteps() const;
    QString adminGroupNote() const;
    QString adminChannelNote() const;
    /// Empty where it can be done in every version of the messenger.
    QString adminAppNote() const;
    /// The step, from 0 on, in which the bot is searched for by its name.
    int searchStep(const QString& kind) const;
    /// The first step is done where bots are made.
    bool beginsAtBotFather() const { return m_messenger == "bale" || m_messenger == "rubika"; }
    /// The step in which the user starts the bot, where that is needed.
    std::optional<int> startBotStep() const
    {
        return m_messenger == "bale" ? std::optional(1) : std::nullopt;
    }
    /// An asset; empty where there is none.
    QString adminVideo() const
    {
        return m_messenger == "bale" ? "assets/videos/bale-add-bot-admin-20261031.mp4" : QString();
    }
    QString groupRightsHint() const;
    QString channelReceiveHint() const;
    /// What keeps the chat's messages from the bot on Bale and Rubika.
    QString hearingHint() const;
    // On both, something must first be switched on where bots are made: why, and how to tell that
    // it is.
    QString switchReason() const;
    QString switchWarning() const;

    // A chat is looked up by its name, link or number.

    bool supportsLookup() const { return m_messenger != "rubika"; }
    QString lookupAdminTitle() const;
    QString lookupStepTwo() const;
    QString chatIdentifier() const;
    QString identifierHint() const;
    /// What can't be looked up; "%1" stands for the way on which it is added.
    QString lookupScope() const;

    // Somebody starts a chat with the bot.

    QString privateStep1() const;
    QString privateStep2Body() const;
    QString copyBotLink() const;
    QString copyBotId() const;

    // What goes wrong.

    QString troubleOtherService() const;
    QString singleServiceHint() const;
    QString troubleCantAdd() const;
    QString troubleRights() const;
    QString troubleOwnAccountBody() const;
    QString troublePrivateBody() const;

    // The classic page.

    QString addChatDescription() const;
    /// That bots can't be added to channels; empty where they can.
    QString noChannelsYet() const;

private:
    /// One text; the others' where a messenger has none of its own.
    struct Wordings {
        QString others;
        QString bale;
        QString rubika;
        QString soroush;
    };
    QString of(const Wordings& wordings) const;

    QString m_messenger;
};

}
