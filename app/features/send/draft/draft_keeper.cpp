#include "features/send/draft/draft_keeper.h"

namespace palindorvex::send {

using namespace std::chrono_literals;

DraftKeeper::DraftKeeper(Container& container, std::function<SendDraft()> current)
    : m_preferences(container.read(preferencesProvider))
    , m_auth(container.read(authStateProvider))
    , m_current(std::move(current))
    , m_session(m_auth->session())
{
    m_timer.setSingleShot(true);
    m_timer.setInterval(600ms);
    m_timer.callOnTimeout([this] { save(); });
}

void DraftKeeper::noteChange()
{
    if (isKeeping())
        m_timer.start();
}

void DraftKeeper::stop()
{
    if (m_timer.isActive())
        save();
    m_timer.stop();
    m_isStarted = false;
}

void DraftKeeper::pause()
{
    m_timer.stop();
    save();
    m_isPaused = true;
}

void DraftKeeper::clear()
{
    m_timer.stop();
    clearDraft(*m_preferences);
}

void DraftKeeper::save()
{
    if (!isKeeping())
        return;
    const auto draft = m_current();
    if (draft.isBlank())
        clearDraft(*m_preferences);
    else
        saveDraft(*m_preferences, draft);
}

bool DraftKeeper::isKeeping() const
{
    // After a sign-out, the next user must not find this one's text.
    return m_isStarted && !m_isPaused && m_session == m_auth->session();
}

}
