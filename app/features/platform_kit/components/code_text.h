#pragma once

#include <QFont>
#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// What fields for codes need: tokens, patterns, identifiers.
class CodeText : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /// In which every character is told from the others.
    Q_PROPERTY(QFont font READ font CONSTANT)

public:
    static QFont font();

    /// What was copied, without the blanks around it.
    Q_INVOKABLE static QString copied();
};

}
