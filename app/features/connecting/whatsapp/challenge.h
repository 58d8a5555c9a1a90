#pragma once

#include <QDateTime>
#include <QObject>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::connecting {

/// Tells when a code has expired. Without a time from the service, a code is valid for 45 seconds.
/// Setting another time makes it valid again.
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
