#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

// Texts on the pages where a messenger is connected.
namespace palindorvex::platform_kit {

/// The text, in which names, commands and addresses keep their order between Persian words.
QString platformSetupDisplayText(const QString& text);

/// The service's message if it is fit to be shown, otherwise that the connection failed. A message
/// isn't fit when it is long, technical, not in the user's language, or repeats `sensitiveValue`,
/// the secret that the user has just typed.
QString platformSetupError(const QString& message, const QString& sensitiveValue = {});

/// Gives platformSetupDisplayText() to QML.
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
