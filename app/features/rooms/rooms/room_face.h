#pragma once

#include <QColor>
#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// What stands for a room without a picture; see RoomAvatar.
class RoomFace : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// The first characters of its first two words.
    Q_INVOKABLE static QString initials(const QString& title);
    /// The two ends of its colour run.
    Q_INVOKABLE static QColor from(const QString& title);
    Q_INVOKABLE static QColor to(const QString& title);
};

}
