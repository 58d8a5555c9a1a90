#pragma once

#include <QStringList>

#include <optional>

namespace palindorvex::connecting {

/// The texts of the pages on which a bot gets its chats, in the words of its messenger: "telegram",
/// "bale", "rubika" or "soroush". A kind is "channel", "group" or "private". The pages pass the
/// texts through platformSetupDisplayText, which keeps the names and commands in them in their
/// order.
class BotChatTexts {
public:
    explicit BotChatTexts(QString messenger)
        : m_messenger(std::move(messenger))
    {
    }

    // About adding a chat by sending /start in it.

    QString startNotInBot() const;
    QString startTrouble() const;

    // About making the bot an administrator of the chat.

    QString howToAdmin() const;
    QString adminGroupTitle() const;
    QString adminChannelTitle() const;
    QStringList adminGroupSteps() const;
    QStringList adminChannelSteps() const;
    QString adminGroupNote() const;
    QString adminChannelNote() const;
    /// Names the version of the messenger to use, where another one has trouble adding the bot;
    /// empty otherwise.
    QString adminAppNote() const;
    /// The place, from 0 on, of the step in which the user searches for the bot by its name.
    int searchStep(const QString& kind) const;
    /// Whether the first step is done in BotFather, the messenger's account in which users make
    /// bots.
    bool beginsAtBotFather() const { return m_messenger == "bale" || m_messenger == "rubika"; }
    /// The place of the step in which the user starts the bot; empty where that is not needed.
    std::optional<int> startBotStep() const
    {
        return m_messenger == "bale" ? std::optional(1) : std::nullopt;
    }
    /// The path of the clip among the assets; empty where there is none.
    QString adminVideo() const
    {
        return m_messenger == "bale" ? "assets/videos/bale-add-bot-admin-20261031.mp4" : QString();
    }
    QString groupRightsHint() const;
    QString channelReceiveHint() const;
    /// Explains which setting keeps the chat's messages from a bot on Bale or Rubika; empty
    /// elsewhere.
    QString hearingHint() const;
    // Bale and Rubika users first have to switch something on in BotFather. These texts say why,
    // and how to tell that it is on.
    QString switchReason() const;
    QString switchWarning() const;

    // About looking a chat up by its name, link or number.

    bool supportsLookup() const { return m_messenger != "rubika"; }
    QString lookupAdminTitle() const;
    QString lookupStepTwo() const;
    QString chatIdentifier() const;
    QString identifierHint() const;
    /// Names the chats that can't be looked up; "%1" stands for the name of the other way to add
    /// them.
    QString lookupScope() const;

    // About people, who have to start a chat with the bot themselves.

    QString privateStep1() const;
    QString privateStep2Body() const;
    QString copyBotLink() const;
    QString copyBotId() const;

    // About what usually goes wrong.

    QString troubleOtherService() const;
    QString singleServiceHint() const;
    QString troubleCantAdd() const;
    QString troubleRights() const;
    QString troubleOwnAccountBody() const;
    QString troublePrivateBody() const;

    // About the page with written steps (ClassicAddChat).

    QString addChatDescription() const;
    /// Says that the messenger's bots can't be added to channels yet; empty where they can.
    QString noChannelsYet() const;

private:
    /// One text in each messenger's words. `others` stands in where a messenger has none of its
    /// own.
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
