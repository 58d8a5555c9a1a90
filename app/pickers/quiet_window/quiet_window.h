#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::pickers {

/// The hours of a day in which nothing is sent, from one time to another: "23:00" to "07:00". Its
/// owner keeps the times and takes new ones.
class QuietWindow : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString from MEMBER m_from NOTIFY changed)
    Q_PROPERTY(QString until MEMBER m_until NOTIFY changed)
    /// It ends on the next morning.
    Q_PROPERTY(bool isOvernight READ isOvernight NOTIFY changed)

public:
    bool isOvernight() const { return m_until < m_from; }

    /// Offers the window with one end moved; warns in place of a window without length.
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
