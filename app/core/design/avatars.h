#pragma once

#include <QDateTime>
#include <QObject>
#include <QUrl>
#include <QtQml/qqmlregistration.h>

#include <list>

namespace palindorvex {

/// Addresses of one avatar differ after "?" or "#" only.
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
    /// The oldest first.
    std::list<Failure> m_failures;
};

/// Where AvatarImage gets its pictures from.
class Avatars : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    /// Moves with every failure: an avatar that is on screen asks again.
    Q_PROPERTY(int failures READ failures NOTIFY failed)

public:
    int failures() const { return m_count; }

    /// The picture, or the one that stands in for it after a failure.
    Q_INVOKABLE QUrl image(const QString& address, int failures = 0);
    Q_INVOKABLE void rememberFailure(const QString& address);

Q_SIGNALS:
    void failed();

private:
    FailedAvatars m_failed;
    int m_count = 0;
};

}
