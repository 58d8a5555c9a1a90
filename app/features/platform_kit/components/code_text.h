#pragma once

#include <QFont>
#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// The font and the clipboard for fields with codes: tokens, patterns, identifiers.
class CodeText : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /// A font of fixed width, in which similar characters are told apart.
    Q_PROPERTY(QFont font READ font CONSTANT)

public:
    static QFont font();

    /// The text in the clipboard, without the blanks around it.
    Q_INVOKABLE static QString copied();
};

}
