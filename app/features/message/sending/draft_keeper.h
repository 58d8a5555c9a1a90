#pragma once

#include "core/state/auth_state.h"
#include "features/message/sending/outbox.h"

#include <QDeadlineTimer>
#include <QTimer>

namespace palindorvex::message {

/// Tells the user that a message is back without its time, which has passed: sent now, it goes out
/// at once.
QString lateNotice();

/// Looks after what stands in one form and is not sent yet. It is stored on this device a moment
/// after each change, and left to the outbox when the page goes.
class DraftKeeper {
public:
    /// `current` gives the messages that stand in the form.
    DraftKeeper(Container& container, std::function<QList<WrittenMessage>()> current);

    void noteChange();
    void save();
    /// The message was sent: from here on, the outbox looks after it.
    void pause();
    void resume() { m_isPaused = false; }
    /// The page goes.
    void leave();

private:
    /// What stands in the form and is not empty.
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
