#pragma once

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// Initials and colours that stand for a room or a person without a picture.
class RoomFace : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The first characters of the title's first two words.
    Q_INVOKABLE static QString initials(const QString& title);
    /// The first and the last colour of the gradient behind the initials.
    Q_INVOKABLE static QColor from(const QString& title);
    Q_INVOKABLE static QColor to(const QString& title);
};

}
