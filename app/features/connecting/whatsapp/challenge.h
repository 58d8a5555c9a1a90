#pragma once

#include <QDateTime>
#include <QObject>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

/// Knows when a code has run out. Without a time of its own, it holds for three quarters of a
/// minute. Another time makes it valid again.
class Challenge : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QDateTime expiresAt READ expiresAt WRITE setExpiresAt NOTIFY changed)
    Q_PROPERTY(bool isExpired READ isExpired NOTIFY changed)

public:
    explicit Challenge(QObject* parent = nullptr);

    const QDateTime& expiresAt() const { return m_expiresAt; }
    void setExpiresAt(const QDateTime& time);
    bool isExpired() const { return m_isExpired; }

Q_SIGNALS:
    void changed();

private:
    void look();

    QDateTime m_expiresAt;
    bool m_isExpired = false;
    QTimer m_timer;
};

}
