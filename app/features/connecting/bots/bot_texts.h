#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

/// The texts about bots that differ between the messengers.
struct BotTexts {
    Q_GADGET
    QML_VALUE_TYPE(botTexts)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString options MEMBER options)
    Q_PROPERTY(QString unlink MEMBER unlink)
    Q_PROPERTY(QString unlinkWarning MEMBER unlinkWarning)
    Q_PROPERTY(QString removeChatWarning MEMBER removeChatWarning)
    Q_PROPERTY(QString whilePaused MEMBER whilePaused)
    Q_PROPERTY(QString tokenName MEMBER tokenName)
    Q_PROPERTY(QString tokenExample MEMBER tokenExample)
    Q_PROPERTY(QString newTokenTitle MEMBER newTokenTitle)
    Q_PROPERTY(QString newToken MEMBER newToken)
    Q_PROPERTY(QString tokenWarning MEMBER tokenWarning)
    Q_PROPERTY(QString connect MEMBER connect)
    Q_PROPERTY(QString connecting MEMBER connecting)
    Q_PROPERTY(QString article MEMBER article)
    Q_PROPERTY(QString video MEMBER video)
public:
    QString title;
    /// The name of the messenger's own account in which users make bots.
    QString creatorName;
    /// The name of the menu with further actions for the bot.
    QString options;
    QString unlink;
    QString unlinkWarning;
    QString removeChatWarning;
    /// What stays saved while sending is switched off.
    QString whilePaused;

    QString tokenName;
    QString tokenExample;
    /// The error for an input that is no token.
    QString invalidToken;

    // The texts of the form that replaces the token. Its title may be empty.
    QString newTokenTitle;
    QString newToken;
    QString tokenWarning;
    QString connect;
    QString connecting;

    // Addresses of an article and a video on connecting the bot; empty where there is none.
    QString article;
    QString video;

    bool operator==(const BotTexts&) const = default;
};

/// The texts for "telegram", "bale", "rubika", "soroush", or "eitaa", the gateway to Eitaa's
/// channels.
BotTexts botTexts(const QString& messenger);

/// Whether the text has the form of the messenger's tokens. Only the service can tell whether the
/// token is valid.
bool isBotToken(const QString& messenger, const QString& text);

/// The public address of a bot.
QString botLink(const QString& messenger, const QString& username);
/// The text to type into the messenger's search to find the bot.
QString botSearchId(const QString& messenger, const QString& username);
/// The address of the messenger's account in which users make bots.
QString botCreatorLink(const QString& messenger);

/// Gives these functions to QML.
class Bots : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static palindorvex::connecting::BotTexts texts(const QString& messenger)
    {
        return botTexts(messenger);
    }
};

}
