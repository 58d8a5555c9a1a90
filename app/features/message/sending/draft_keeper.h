#pragma once

#include "core/state/auth_state.h"
#include "features/message/sending/outbox.h"

#include <QDeadlineTimer>
#include <QTimer>

namespace palindorvex::message {

/// Told of a draft whose time has passed: without that time, it would go out at once.
QString lateNotice();

/// Looks after what stands in a form while nobody sends it: on this device a moment after each
/// change, and in the outbox once the page goes.
class DraftKeeper {
public:
    /// `current` reads the form.
    DraftKeeper(Container& container, std::function<QList<WrittenMessage>()> current);

    void noteChange();
    void save();
    /// The message is on its way, and in the outbox.
    void pause();
    void resume() { m_isPaused = false; }
    /// The page goes.
    void leave();

private:
    /// Without what is empty.
    QList<WrittenMessage> drafts() const;
    /// After a sign-out, the next user must not find this one's text.
    bool isKeeping() const { return !m_isPaused && m_session == m_auth->session(); }

    std::shared_ptr<Outbox> m_outbox;
    std::shared_ptr<AuthState> m_auth;
    std::function<QList<WrittenMessage>()> m_current;
    quint64 m_session;
    QList<WrittenMessage> m_saved;
    QTimer m_timer;
    QDeadlineTimer m_latest;
    bool m_isPaused = false;
};

}
