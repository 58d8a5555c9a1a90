#pragma once

#include "core/state/auth_state.h"
#include "features/message/sending/outbox.h"

#include <QDeadlineTimer>
#include <QTimer>

namespace palindorvex::message {

/// Tells the user that a message is back without its time, which has passed: sent now, it goes out
/// at once.
QString lateNotice();

/// Keeps what is written in one form and not sent yet. It is stored on this device a moment after
/// each change, and given to the outbox when the page goes.
class DraftKeeper {
public:
    /// `current` gives the messages that stand in the form.
    DraftKeeper(Container& container, std::function<QList<WrittenMessage>()> current);

    void noteChange();
    void save();
    /// Deletes the stored draft: its message was sent, and the outbox looks after it now.
    void pause();
    void resume() { m_isPaused = false; }
    /// Gives the drafts to the outbox, as the page goes.
    void leave();

private:
    /// The messages in the form, without empty ones.
    QList<WrittenMessage> drafts() const;
    /// Whether drafts are stored. After a sign-out they are not: the next user must not find this
    /// one's text.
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
