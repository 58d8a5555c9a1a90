#pragma once

#include "features/scenes/player/scene_move.h"

namespace palindorvex::connecting {

/// What a bot must be allowed in a chat.
struct BotRight {
    Q_GADGET
    QML_VALUE_TYPE(botRight)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString switchName MEMBER switchName)
public:
    QString title;
    /// What its switch is called where the messenger speaks another language.
    QString switchName;
    bool operator==(const BotRight&) const = default;
};

/// What to do in the messenger before a chat can be added, with the scene that shows it. A text is
/// empty where there is nothing to say.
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
    /// What is needed in the messenger, to be copied.
    QString copyLabel;
    QString copyValue;
    QString hint;
    QString rightsTitle;
    QList<BotRight> rights;
    QString warning;
    QStringList details;

    /// Where it is done.
    QString linkLabel;
    QString link;

    const scenes::SceneMoves& moves() const { return scene; }
};

/// Who is to be let into a chat.
struct ChatBot {
    Q_GADGET
    QML_VALUE_TYPE(chatBot)
public:
    /// "telegram", "bale", "rubika" or "soroush", or "eitaa" for the gateway to its channels.
    QString messenger;
    /// Without "@"; empty while it is not known.
    QString username;
    QString name;
    bool operator==(const ChatBot&) const = default;
};

/// A kind is "channel", "group" or "private". None for "soroush", whose steps are only written.
QList<ChatStep> chatSteps(const ChatBot& bot, const QString& kind);

/// The chat of that kind as the messenger shows it once the bot was sent /start there; for a
/// person, the bot's own chat.
scenes::SceneMoves startedChat(const ChatBot& bot, const QString& kind);
/// Where the number of an Eitaa channel stands.
scenes::SceneMoves channelNumberPlace();

}
