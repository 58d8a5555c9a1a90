#pragma once

#include "features/platform_data/platform.h"

#include <QtQml/qqmlregistration.h>

// What the steps of all messengers say alike.
namespace palindorvex::connecting {

/// The application in which the user has the account: "روبیکا" for "rubika_plus".
QString accountApp(const QString& messenger);

/// That a phone number is not one.
QString incompleteNumber();

/// Why a step failed, in the service's words where they are fit to be shown. The secret is what the
/// user typed and nobody else may read.
QString stepError(const QString& message, const QString& secret = {});

/// Why a chat could not be added, after the chat's title where it has one.
QString registerErrorLine(const platform::BotLog& error);

/// The same for views.
class StepTexts : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /// Bale in the browser, and the address of a chat there.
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
