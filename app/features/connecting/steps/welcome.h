#pragma once

#include "features/platform_data/platform.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

/// The texts that greet the user when a messenger was connected.
struct Welcome {
    Q_GADGET
    QML_VALUE_TYPE(welcome)
    Q_PROPERTY(QString heading MEMBER heading)
    Q_PROPERTY(QString nextStep MEMBER nextStep)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString detail MEMBER detail)
    Q_PROPERTY(QString addLabel MEMBER addLabel)
    Q_PROPERTY(bool isAccount MEMBER isAccount)
public:
    QString heading;
    QString nextStep;
    /// The name of the bot or the account.
    QString name;
    /// The username or phone number, unless `name` shows it already. It is written from left to
    /// right.
    QString detail;
    QString addLabel;
    /// Whether a person's account was connected, and not a bot.
    bool isAccount = false;
    bool operator==(const Welcome&) const = default;
};

Welcome welcomeOf(const platform::Platform& connected);

/// Gives these functions to QML.
class Welcomes : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static palindorvex::connecting::Welcome of(
        const palindorvex::platform::Platform& connected)
    {
        return welcomeOf(connected);
    }
};

}
