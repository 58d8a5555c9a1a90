#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// Whether this build's store demands that the user agrees before the application signs in to their
/// account at that messenger.
bool needsAccountConsent(const QString& messenger);
/// The text to which the user agrees. It is Persian in every language, as the store demands.
QString accountAccessConsentText(const QString& messenger);

/// Gives the two functions above to QML.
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
