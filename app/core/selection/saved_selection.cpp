/*
 * Holds the chosen chats in memory, read from the preferences once at construction.
 */
#include "core/selection/saved_selection.h"

namespace palindorvex {

namespace {

constexpr auto key = "palindorvex_saved_chat_ids_v1";

}

SavedSelection::SavedSelection(std::shared_ptr<Preferences> preferences)
    : m_preferences(std::move(preferences))
    , m_chats(m_preferences->value(key).toStringList())
{
}

bool SavedSelection::save(const QStringList& chats)
{
    // Storage comes first: if it fails, the list stays as it was and touch() isn't called.
    if (!m_preferences->setValue(key, chats))
        return false;
    m_chats = chats;
    touch();
    return true;
}

bool SavedSelection::clear()
{
    // The same order as in save() keeps memory and storage in step.
    if (!m_preferences->remove(key))
        return false;
    m_chats.clear();
    touch();
    return true;
}

}
