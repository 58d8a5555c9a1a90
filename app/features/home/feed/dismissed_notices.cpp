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
    // If the keys can't be stored, the notice still stays closed until the program ends.
    m_preferences->setValue(storedKey, m_keys);
}

}
