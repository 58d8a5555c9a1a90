/*
 * Keeps the postponed version and the moment of postponing in one preference, as version and
 * milliseconds joined by "|", and compares them on reading.
 */
#include "features/account/updates/update_snooze.h"

#include <QDateTime>

#include <chrono>

namespace palindorvex::account {

namespace {

constexpr auto key = "update_snoozed";
constexpr std::chrono::milliseconds pause = std::chrono::hours(72);

}

UpdateSnooze::UpdateSnooze(std::shared_ptr<Preferences> preferences)
    : m_preferences(std::move(preferences))
{
}

void UpdateSnooze::snooze(const QString& version)
{
    m_preferences->setValue(
        key, version + '|' + QString::number(QDateTime::currentMSecsSinceEpoch()));
}

bool UpdateSnooze::isSnoozed(const QString& version) const
{
    const auto parts = m_preferences->value(key).toString().split('|');
    // Text without exactly one "|" or with another version counts as not postponed, so a newer
    // version is offered at once.
    if (parts.size() != 2 || parts.first() != version)
        return false;
    bool isTime = false;
    const auto since = parts.last().toLongLong(&isTime);
    return isTime && since > QDateTime::currentMSecsSinceEpoch() - pause.count();
}

}
