#pragma once

#include "features/connecting/chats/chat_steps.h"
#include "features/connecting/chats/chat_troubles.h"

namespace palindorvex::messengers {

/// The steps to make a bot an administrator of a group or a channel.
struct AdminSteps {
    Q_GADGET
    QML_VALUE_TYPE(adminSteps)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QStringList steps MEMBER steps)
    Q_PROPERTY(int searchStep MEMBER searchStep)
    Q_PROPERTY(QString note MEMBER note)
public:
    QString title;
    QStringList steps;
    /// The place, from 0 on, of the step in which the user searches for the bot.
    int searchStep = 1;
    QString note;
    bool operator==(const AdminSteps&) const = default;
};

/// The texts of ClassicAddChat, besides its AddingWords. A text is empty where a messenger needs
/// none.
struct ClassicTexts {
    Q_GADGET
    QML_VALUE_TYPE(classicTexts)
    Q_PROPERTY(QString subtitle MEMBER subtitle)
    Q_PROPERTY(QString noChannels MEMBER noChannels)
    Q_PROPERTY(QString searchLabel MEMBER searchLabel)
    Q_PROPERTY(QString searchName MEMBER searchName)
    Q_PROPERTY(QString linkLabel MEMBER linkLabel)
    Q_PROPERTY(QString link MEMBER link)
    Q_PROPERTY(palindorvex::messengers::AdminSteps channel MEMBER channel)
    Q_PROPERTY(palindorvex::messengers::AdminSteps group MEMBER group)
    Q_PROPERTY(QString appNote MEMBER appNote)
    Q_PROPERTY(QString openCreator MEMBER openCreator)
    Q_PROPERTY(QString creatorLink MEMBER creatorLink)
    Q_PROPERTY(QString openBot MEMBER openBot)
    Q_PROPERTY(QString video MEMBER video)
    Q_PROPERTY(QString adminTitle MEMBER adminTitle)
    Q_PROPERTY(QString adminQuestion MEMBER adminQuestion)
    Q_PROPERTY(QString lookupTitle MEMBER lookupTitle)
    Q_PROPERTY(QString lookupScope MEMBER lookupScope)
    Q_PROPERTY(QString lookupNote MEMBER lookupNote)
    Q_PROPERTY(QString personTitle MEMBER personTitle)
public:
    QString subtitle;
    /// Says that the bot can't be added to channels.
    QString noChannels;

    /// The name by which the messenger's search finds the bot, and the bot's link; both are empty
    /// while the bot's username is unknown.
    QString searchLabel;
    QString searchName;
    QString linkLabel;
    QString link;

    // The part about making the bot an administrator.
    AdminSteps channel;
    AdminSteps group;
    QString appNote;
    /// The text and address of the button below the first step, which is done in BotFather.
    QString openCreator;
    QString creatorLink;
    /// The text of the button below the second step, which opens the bot.
    QString openBot;
    /// The path of a clip that shows the steps. Its button stands below the step that searches for
    /// the bot.
    QString video;

    // The part about looking a chat up.
    QString adminTitle;
    QString adminQuestion;
    QString lookupTitle;
    /// Names the chats that can't be looked up; "%1" stands for the name of the other tab.
    QString lookupScope;
    QString lookupNote;

    QString personTitle;

    bool operator==(const ClassicTexts&) const = default;
};

/// The texts for a bot on "telegram", "bale", "rubika" or "soroush".
ClassicTexts classicTexts(const connecting::ChatBot& bot);

/// Gives these functions to QML.
class ClassicGuide : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static palindorvex::messengers::ClassicTexts texts(
        const palindorvex::connecting::ChatBot& bot)
    {
        return classicTexts(bot);
    }
    /// The kind of chat with which adding begins while the page shows chats of the kind `shown`, or
    /// all chats for any other word.
    Q_INVOKABLE static QString firstKind(const QString& messenger, const QString& shown);
    Q_INVOKABLE static QList<palindorvex::connecting::ChatTrouble> troubles(
        const QString& messenger, const QString& kind)
    {
        return connecting::writtenChatTroubles(messenger, kind);
    }
};

}
