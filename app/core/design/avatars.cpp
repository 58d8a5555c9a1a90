#include "core/design/avatars.h"

#include "core/system/pictures.h"

namespace palindorvex {

namespace {

constexpr size_t mostFailures = 64;
constexpr int secondsOfRest = 60;

}

QString avatarCacheKey(const QString& address)
{
    return address.section('?', 0, 0).section('#', 0, 0);
}

bool FailedAvatars::contains(const QString& address, const QDateTime& now)
{
    m_failures.remove_if([&](const Failure& failure) { return failure.until <= now; });
    const auto key = avatarCacheKey(address);
    return std::any_of(m_failures.begin(), m_failures.end(),
        [&](const Failure& failure) { return failure.key == key; });
}

void FailedAvatars::remember(const QString& address, const QDateTime& now)
{
    const auto key = avatarCacheKey(address);
    m_failures.remove_if([&](const Failure& failure) { return failure.key == key; });
    m_failures.push_back({ key, now.addSecs(secondsOfRest) });
    if (m_failures.size() > mostFailures)
        m_failures.pop_front();
}

QUrl Avatars::image(const QString& address, int)
{
    const auto picture = Pictures::stored(address, avatarCacheKey(address));
    if (picture.isEmpty() || m_failed.contains(address, QDateTime::currentDateTime()))
        return QUrl("qrc:/assets/images/avatar.png");
    return picture;
}

void Avatars::rememberFailure(const QString& address)
{
    m_failed.remember(address, QDateTime::currentDateTime());
    ++m_count;
    // Queued, since the Image is still reporting its failure.
    QMetaObject::invokeMethod(this, &Avatars::failed, Qt::QueuedConnection);
}

void Avatars::forgetFailures()
{
    m_failed = {};
    ++m_count;
    Q_EMIT failed();
}

}
