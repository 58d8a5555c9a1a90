#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

// Texts on the pages where a messenger is connected.
namespace palindorvex::platform_kit {

/// The names, commands and addresses in a Persian text, each kept in its own tasks.
QString platformSetupDisplayText(const QString& text);

/// The service's words where they are fit to be shown, else that the connection failed. They are
/// not when they are long, technical, foreign, or repeat the secret that the user has just typed.
QString platformSetupError(const QString& message, const QString& sensitiveValue = {});

/// The same for views.
class SetupTexts : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QString display(const QString& text)
    {
        return platformSetupDisplayText(text);
    }
};

}
