#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::pickers {

/// The hours of a day in which nothing is sent, such as from "23:00" to "07:00". The owner keeps
/// the times, and gets changed ones by `picked`.
class QuietWindow : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString from MEMBER m_from NOTIFY changed)
    Q_PROPERTY(QString until MEMBER m_until NOTIFY changed)
    /// Whether the quiet hours end on the next morning.
    Q_PROPERTY(bool isOvernight READ isOvernight NOTIFY changed)

public:
    bool isOvernight() const { return m_until < m_from; }

    /// Moves one end of the quiet hours, and gives the owner both times by `picked`. Warns instead
    /// when both ends are the same.
    Q_INVOKABLE void moveStart(const QString& time);
    Q_INVOKABLE void moveEnd(const QString& time);

Q_SIGNALS:
    void changed();
    void picked(const QString& from, const QString& until);

private:
    void pick(const QString& from, const QString& until);

    QString m_from;
    QString m_until;
};

}
