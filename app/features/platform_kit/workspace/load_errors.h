#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// What the words say with which the service refused to open a messenger's page.
class LoadErrors : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The account has to sign in again.
    Q_INVOKABLE static bool isExpired(const QString& message)
    {
        return message.contains("منقضی") || message.contains("expired", Qt::CaseInsensitive);
    }
};

}
