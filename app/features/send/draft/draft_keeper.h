#pragma once

#include "core/state/auth_state.h"
#include "features/message/sending/outbox.h"

#include <QTimer>

namespace palindorvex::send {

/// Looks after what stands in the form while nobody sends it: on this device a moment after each
/// change, and in the outbox once the page goes.
class DraftKeeper {
public:
    /// `current` reads the form.
    DraftKeeper(Container& container, std::function<message::WrittenMessage()> current);

    void noteChange();
    void save();
    /// The message is on its way, and in the outbox.
    void pause();
    void resume() { m_isPaused = false; }
    /// The page goes.
    void leave();

private:
    /// After a sign-out, the next user must not find this one's text.
    bool isKeeping() const { return !m_isPaused && m_session == m_auth->session(); }

    std::shared_ptr<message::Outbox> m_outbox;
    std::shared_ptr<AuthState> m_auth;
    std::function<message::WrittenMessage()> m_current;
    quint64 m_session;
    QTimer m_timer;
    bool m_isPaused = false;
};

}
