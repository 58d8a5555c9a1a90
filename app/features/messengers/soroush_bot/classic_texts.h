#pragma once

#include "features/connecting/chats/chat_steps.h"
#include "features/connecting/chats/chat_troubles.h"

namespace palindorvex::messengers {

/// How a bot becomes the admin of a group or a channel.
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
    /// From 0: the one that searches for the bot.
    int searchStep = 1;
    QString note;
    bool operator==(const AdminSteps&) const = default;
};

/// What is said while a bot gets its chats by written steps, besides the AddingWords. A text is
/// empty where a messenger needs none.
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
    /// That the bot can't be added to channels.
    QString noChannels;

    /// What the messenger's search finds the bot by; empty while it is not known, as its link.
    QString searchLabel;
    QString searchName;
    QString linkLabel;
    QString link;

    // Making it an admin.
    AdminSteps channel;
    AdminSteps group;
    QString appNote;
    /// Below the first step, which is done with the account that makes bots.
    QString openCreator;
    QString creatorLink;
    /// Below the second one.
    QString openBot;
    /// Shows how; below the step that searches for the bot.
    QString video;

    // Finding a chat.
    QString adminTitle;
    QString adminQuestion;
    QString lookupTitle;
    /// "%1" stands for the other way.
    QString lookupScope;
    QString lookupNote;

    QString personTitle;

    bool operator==(const ClassicTexts&) const = default;
};

/// Of a bot on "telegram", "bale", "rubika" or "soroush".
ClassicTexts classicTexts(const connecting::ChatBot& bot);

/// For the views of the written steps.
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
    /// The kind to begin with where chats of that one are shown; any other word stands for all.
    Q_INVOKABLE static QString firstKind(const QString& messenger, const QString& shown);
    Q_INVOKABLE static QList<palindorvex::connecting::ChatTrouble> troubles(
        const QString& messenger, const QString& kind)
    {
        return connecting::writtenChatTroubles(messenger, kind);
    }
};

}
