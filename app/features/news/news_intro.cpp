#include "features/news/news_intro.h"

namespace palindorvex::news {

NewsIntro::NewsIntro(std::shared_ptr<Preferences> preferences)
    : m_preferences(std::move(preferences))
    , m_seen { "news_visited", "news_intro_done", "news_whole_story_offered" }
{
    // Where nobody knows what the user has seen, the introductions stay away.
    if (m_preferences->isReadable())
        m_seen.removeIf([this](const QString& key) { return !m_preferences->value(key).toBool(); });
}

void NewsIntro::set(const QString& key)
{
    if (m_seen.contains(key))
        return;
    m_seen.append(key);
    touch();
    // Where it can't be stored, it stays so for this run.
    m_preferences->setValue(key, true);
}

}
