#pragma once

#include "features/scenes/player/scene_move.h"

namespace palindorvex::connecting {

/// A right that a bot needs in a chat.
struct BotRight {
    Q_GADGET
    QML_VALUE_TYPE(botRight)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString switchName MEMBER switchName)
public:
    QString title;
    /// The English name of the right's switch; empty where the messenger names its switches in
    /// Persian.
    QString switchName;
    bool operator==(const BotRight&) const = default;
};

/// One thing that the user does in the messenger before a chat can be added, with the scene that
/// shows it. A text is empty where there is nothing to say.
struct ChatStep {
    Q_GADGET
    QML_VALUE_TYPE(chatStep)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(palindorvex::scenes::SceneMoves scene READ moves)
    Q_PROPERTY(QString lead MEMBER lead)
    Q_PROPERTY(QString copyLabel MEMBER copyLabel)
    Q_PROPERTY(QString copyValue MEMBER copyValue)
    Q_PROPERTY(QString hint MEMBER hint)
    Q_PROPERTY(QString rightsTitle MEMBER rightsTitle)
    Q_PROPERTY(QList<palindorvex::connecting::BotRight> rights MEMBER rights)
    Q_PROPERTY(QString warning MEMBER warning)
    Q_PROPERTY(QStringList details MEMBER details)
    Q_PROPERTY(QString linkLabel MEMBER linkLabel)
    Q_PROPERTY(QString link MEMBER link)
public:
    QString label;
    QString title;
    scenes::SceneMoves scene;

    QString lead;
    /// A text that the user needs in the messenger, with the label of the button that copies it.
    QString copyLabel;
    QString copyValue;
    QString hint;
    QString rightsTitle;
    QList<BotRight> rights;
    QString warning;
    QStringList details;

    /// The address in the messenger where the step is done, with the label of its button.
    QString linkLabel;
    QString link;

    const scenes::SceneMoves& moves() const { return scene; }
};

/// The bot that gets a chat.
struct ChatBot {
    Q_GADGET
    QML_VALUE_TYPE(chatBot)
public:
    /// The bot's messenger: "telegram", "bale", "rubika", "soroush", or "eitaa" for the gateway to
    /// Eitaa's channels.
    QString messenger;
    /// The bot's username without "@"; empty while it is unknown.
    QString username;
    QString name;
    bool operator==(const ChatBot&) const = default;
};

/// The steps for a kind of chat: "channel", "group" or "private". There are none for "soroush",
/// whose steps are written texts.
QList<ChatStep> chatSteps(const ChatBot& bot, const QString& kind);

/// A picture of the chat after /start was sent in it. For a person, it is their chat with the bot.
scenes::SceneMoves startedChat(const ChatBot& bot, const QString& kind);
/// A picture of the place where the gateway shows the number of an Eitaa channel.
scenes::SceneMoves channelNumberPlace();

}
