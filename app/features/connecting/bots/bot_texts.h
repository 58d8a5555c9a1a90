#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

/// What differs between the messengers' bots.
struct BotTexts {
    Q_GADGET
    QML_VALUE_TYPE(botTexts)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString creatorName MEMBER creatorName)
    Q_PROPERTY(QString options MEMBER options)
    Q_PROPERTY(QString unlink MEMBER unlink)
    Q_PROPERTY(QString unlinkWarning MEMBER unlinkWarning)
    Q_PROPERTY(QString removeChatWarning MEMBER removeChatWarning)
    Q_PROPERTY(QString whilePaused MEMBER whilePaused)
    Q_PROPERTY(QString tokenName MEMBER tokenName)
    Q_PROPERTY(QString tokenExample MEMBER tokenExample)
    Q_PROPERTY(QString invalidToken MEMBER invalidToken)
    Q_PROPERTY(QString newTokenTitle MEMBER newTokenTitle)
    Q_PROPERTY(QString newToken MEMBER newToken)
    Q_PROPERTY(QString tokenWarning MEMBER tokenWarning)
    Q_PROPERTY(QString connect MEMBER connect)
    Q_PROPERTY(QString connecting MEMBER connecting)
    Q_PROPERTY(QString article MEMBER article)
    Q_PROPERTY(QString video MEMBER video)
public:
    QString title;
    /// What the messenger's own account that makes bots is called.
    QString creatorName;
    /// What else can be done with it.
    QString options;
    QString unlink;
    QString unlinkWarning;
    QString removeChatWarning;
    /// What stays as it is while nothing is sent.
    QString whilePaused;

    QString tokenName;
    QString tokenExample;
    /// That what was entered is no token.
    QString invalidToken;

    // Replacing the token; the title may be empty.
    QString newTokenTitle;
    QString newToken;
    QString tokenWarning;
    QString connect;
    QString connecting;

    // How to connect the bot, in the browser; a text is empty where there is none.
    QString article;
    QString video;

    bool operator==(const BotTexts&) const = default;
};

/// Of "telegram", "bale", "rubika" or "soroush", or "eitaa" for the gateway to its channels.
BotTexts botTexts(const QString& messenger);

/// Whether it has the form of a token there; only the service knows whether it is one.
bool isBotToken(const QString& messenger, const QString& text);

/// Where everybody can open a bot.
QString botLink(const QString& messenger, const QString& username);
/// What finds the bot in the messenger's search.
QString botSearchId(const QString& messenger, const QString& username);
/// Where bots are made.
QString botCreatorLink(const QString& messenger);

/// The same for views.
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
