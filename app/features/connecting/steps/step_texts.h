#pragma once

#include "features/platform_data/platform.h"

#include <QtQml/qqmlregistration.h>

// Texts that the steps of all messengers share.
namespace palindorvex::connecting {

/// The name of the application in which the user has the account: "روبیکا" for "rubika_plus".
QString accountApp(const QString& messenger);

/// The error for an input that is no complete phone number.
QString incompleteNumber();

/// The message for a step that failed: the service's own words if users can read them. `secret` is
/// the code or password that the user typed; it is kept out of the message.
QString stepError(const QString& message, const QString& secret = {});

/// One line that names a chat, if it has a title, and the reason why it could not be added.
QString registerErrorLine(const platform::BotLog& error);

/// Gives these functions to QML.
class StepTexts : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /// The address of Bale's site for browsers, and an example of a chat's address there.
    Q_PROPERTY(QString baleWeb READ baleWeb CONSTANT)
    Q_PROPERTY(QString baleWebChat READ baleWebChat CONSTANT)

public:
    Q_INVOKABLE static QString accountApp(const QString& messenger)
    {
        return connecting::accountApp(messenger);
    }
    Q_INVOKABLE static QString registerErrorLine(const palindorvex::platform::BotLog& error)
    {
        return connecting::registerErrorLine(error);
    }
    /// Opens a guide, a video or a bot in the browser, or tells the user that it could not.
    Q_INVOKABLE static void openLink(const QString& address);

    static QString baleWeb();
    static QString baleWebChat();
};

}
