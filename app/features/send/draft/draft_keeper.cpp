/*
 * Restarts a 600 ms timer at each change, so the form is read and saved only once the typing
 * rests. The form's text is not stored while paused, or once the session is no longer the one from
 * construction.
 */
#include "features/send/draft/draft_keeper.h"

namespace palindorvex::send {

using namespace std::chrono_literals;

DraftKeeper::DraftKeeper(Container& container, std::function<message::WrittenMessage()> current)
    : m_outbox(container.read(message::outboxProvider))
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

void DraftKeeper::save()
{
    m_timer.stop();
    if (isKeeping())
        m_outbox->saveDraft(this, m_current());
}

void DraftKeeper::pause()
{
    m_timer.stop();
    m_outbox->saveDraft(this, {});
    m_isPaused = true;
}

void DraftKeeper::leave()
{
    m_timer.stop();
    if (!isKeeping())
        return;
    // The text goes to the outbox before the draft on the device is emptied; a blank form leaves
    // nothing there.
    if (const auto draft = m_current(); !draft.isBlank())
        m_outbox->keep(draft);
    m_outbox->saveDraft(this, {});
}

}
