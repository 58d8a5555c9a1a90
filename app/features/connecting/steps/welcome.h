#pragma once

#include "features/platform_data/platform.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

/// What the user reads once a messenger is connected.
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
    /// Of the bot or the account.
    QString name;
    /// Its handle or its phone number, unless that is its name; it reads from the left.
    QString detail;
    QString addLabel;
    /// A person's, and no bot.
    bool isAccount = false;
    bool operator==(const Welcome&) const = default;
};

Welcome welcomeOf(const platform::Platform& connected);

/// The same for views.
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
