#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// Whether this build's store has the user agree before the application signs in to their account.
bool needsAccountConsent(const QString& messenger);
/// What they agree to. In Persian, as the store wants it.
QString accountAccessConsentText(const QString& messenger);

/// The same for views.
class AccountAccess : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static bool needsConsent(const QString& messenger)
    {
        return needsAccountConsent(messenger);
    }
    Q_INVOKABLE static QString consentText(const QString& messenger)
    {
        return accountAccessConsentText(messenger);
    }
};

}
