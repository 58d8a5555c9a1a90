#pragma once

#include "core/state/auth_state.h"
#include "features/send/draft/send_draft.h"

#include <QTimer>

namespace palindorvex::send {

/// Stores what stands in the form a moment after each change.
class DraftKeeper {
public:
    /// `current` reads the form.
    DraftKeeper(Container& container, std::function<SendDraft()> current);

    std::optional<SendDraft> load() { return loadDraft(*m_preferences); }
    /// The form is filled: changes count from here on.
    void start() { m_isStarted = true; }
    bool isStarted() const { return m_isStarted; }

    void noteChange();
    /// Stores at once what still waits; changes don't count any more.
    void stop();
    /// Stores the form as it stands, and leaves that alone while the message is on its way.
    void pause();
    void resume() { m_isPaused = false; }
    void clear();

private:
    void save();
    bool isKeeping() const;

    std::shared_ptr<Preferences> m_preferences;
    std::shared_ptr<AuthState> m_auth;
    std::function<SendDraft()> m_current;
    quint64 m_session;
    QTimer m_timer;
    bool m_isStarted = false;
    bool m_isPaused = false;
};

}
