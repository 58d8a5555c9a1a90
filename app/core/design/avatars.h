#pragma once

#include <QDateTime>
#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

#include <list>

namespace palindorvex {

/// The part of an avatar's address that stays the same. What follows "?" or "#" may differ each
/// time that the service names it.
QString avatarCacheKey(const QString& address);

/// The avatars that could not be loaded lately. For a minute nobody asks for them again.
class FailedAvatars {
public:
    bool contains(const QString& address, const QDateTime& now);
    void remember(const QString& address, const QDateTime& now);

private:
    struct Failure {
        QString key;
        QDateTime until;
    };
    /// The failures in their order, the oldest first.
    std::list<Failure> m_failures;
};

/// Where AvatarImage gets its pictures from.
class Avatars : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /// Changes with each failure, and when all are forgotten. An AvatarImage binds to it, to ask
    /// again for its picture.
    Q_PROPERTY(int failures READ failures NOTIFY failed)

public:
    int failures() const { return m_count; }

    /// The address of the picture, or of the one that stands in for it after a failure. `failures`
    /// is there for the binding, which is evaluated again when it changes.
    Q_INVOKABLE QUrl image(const QString& address, int failures = 0);
    Q_INVOKABLE void rememberFailure(const QString& address);
    /// Lets all pictures be asked for again.
    Q_INVOKABLE void forgetFailures();

Q_SIGNALS:
    void failed();

private:
    FailedAvatars m_failed;
    int m_count = 0;
};

}
