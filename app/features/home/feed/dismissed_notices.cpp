#include "features/home/feed/dismissed_notices.h"

namespace palindorvex::home {

namespace {

constexpr auto storedKey = "dashboard_dismissed_notices";
constexpr qsizetype most = 60;

}

DismissedNotices::DismissedNotices(std::shared_ptr<Preferences> preferences)
    : m_preferences(std::move(preferences))
    , m_keys(m_preferences->value(storedKey).toStringList())
{
}

void DismissedNotices::dismiss(const QString& key)
{
    m_keys.removeAll(key);
    m_keys.append(key);
    m_keys = m_keys.mid(std::max<qsizetype>(0, m_keys.size() - most));
    touch();
    // Where it can't be stored, it stays closed for this run.
    m_preferences->setValue(storedKey, m_keys);
}

}
