#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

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

/// Something that goes wrong, and what helps.
struct ChatFix {
    Q_GADGET
    QML_VALUE_TYPE(chatFix)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString command MEMBER command)
public:
    QString title;
    QString text;
    /// To be sent to the account that makes bots; mostly empty.
    QString command;
    bool operator==(const ChatFix&) const = default;
};

/// What is said while chats are added to a bot. A text is empty where a messenger needs none.
struct ClassicTexts {
    Q_GADGET
    QML_VALUE_TYPE(classicTexts)
    Q_PROPERTY(QString subtitle MEMBER subtitle)
    Q_PROPERTY(bool findsChats MEMBER findsChats)
    Q_PROPERTY(QString noChannels MEMBER noChannels)
    Q_PROPERTY(QString nameLabel MEMBER nameLabel)
    Q_PROPERTY(QString linkLabel MEMBER linkLabel)
    Q_PROPERTY(palindorvex::connecting::AdminSteps channel MEMBER channel)
    Q_PROPERTY(palindorvex::connecting::AdminSteps group MEMBER group)
    Q_PROPERTY(QString appNote MEMBER appNote)
    Q_PROPERTY(QString openCreator MEMBER openCreator)
    Q_PROPERTY(QString openBot MEMBER openBot)
    Q_PROPERTY(QString video MEMBER video)
    Q_PROPERTY(QString adminTitle MEMBER adminTitle)
    Q_PROPERTY(QString adminQuestion MEMBER adminQuestion)
    Q_PROPERTY(QString addressTitle MEMBER addressTitle)
    Q_PROPERTY(QString addressLabel MEMBER addressLabel)
    Q_PROPERTY(QString addressExample MEMBER addressExample)
    Q_PROPERTY(QString lookupNote MEMBER lookupNote)
    Q_PROPERTY(QString linkTitle MEMBER linkTitle)
    Q_PROPERTY(QString personNote MEMBER personNote)
    Q_PROPERTY(QString startWarning MEMBER startWarning)
public:
    QString subtitle;
    /// A chat can be found by its address.
    bool findsChats = true;
    /// That the bot can't be added to channels.
    QString noChannels;
    // Above the bot's name and its address, to be copied.
    QString nameLabel;
    QString linkLabel;

    // Making it an admin.
    AdminSteps channel;
    AdminSteps group;
    QString appNote;
    /// Below the first step, which is done with the account that makes bots.
    QString openCreator;
    /// Below the second one.
    QString openBot;
    /// Shows how; below the step that searches for the bot.
    QString video;

    // Finding a chat.
    QString adminTitle;
    QString adminQuestion;
    QString addressTitle;
    QString addressLabel;
    QString addressExample;
    QString lookupNote;

    // Adding one by /start.
    QString linkTitle;
    QString personNote;
    /// Where not to send it.
    QString startWarning;

    bool operator==(const ClassicTexts&) const = default;
};

/// Of "telegram", "bale", "rubika" or "soroush".
ClassicTexts classicTexts(const QString& messenger);
/// What usually helps when a chat of that type does not arrive.
QList<ChatFix> chatFixes(const QString& messenger, const QString& type);

}
