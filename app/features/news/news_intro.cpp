#include "features/news/news_intro.h"

namespace palindorvex::news {

NewsIntro::NewsIntro(std::shared_ptr<Preferences> preferences)
    : m_preferences(std::move(preferences))
    , m_seen { "news_visited", "news_intro_done", "news_whole_story_offered" }
{
    // If the preferences can't be read, everything counts as seen: no introduction comes twice.
    if (m_preferences->isReadable())
        m_seen.removeIf([this](const QString& key) { return !m_preferences->value(key).toBool(); });
}

void NewsIntro::set(const QString& key)
{
    if (m_seen.contains(key))
        return;
    m_seen.append(key);
    touch();
    // If the preference can't be stored, `m_seen` still holds it until the program ends.
    m_preferences->setValue(key, true);
}

}
