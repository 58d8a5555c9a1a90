#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// Reads from the service's message why a messenger's page can't be opened.
class LoadErrors : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Whether the account has to sign in again. The service says so only in words.
    Q_INVOKABLE static bool isExpired(const QString& message)
    {
        return message.contains("منقضی") || message.contains("expired", Qt::CaseInsensitive);
    }
};

}
