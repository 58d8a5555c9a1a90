#pragma once

#include "core/state/controller.h"

#include <QString>

#include <functional>

namespace palindorvex {

/// Whether somebody is signed in, and which session this is.
///
/// The session's number tells the answers of one user from those of the next: take it before a
/// request and drop the answer when it has changed.
class AuthState : public Controller {
    Q_OBJECT
    Q_PROPERTY(bool signedIn READ isSignedIn NOTIFY changed)

public:
    bool isSignedIn() const { return m_signedIn; }
    /// Whether the service may be asked in somebody's name.
    bool hasUser() const { return m_hasUser; }
    quint64 session() const { return m_session; }

    void setSignedIn();
    /// The first step of every sign-out: from here on, nothing of the old session is written or
    /// sent.
    void endSession();
    /// The last step. The message is the service's reason, for the sign-in screen.
    void setSignedOut(const QString& message = {});

    /// The reason of a forced sign-out, given once.
    QString takeLogoutMessage();

Q_SIGNALS:
    /// Right after a sign-out's reason arrived; an open sign-in screen shows it.
    void logoutMessageArrived();

private:
    bool m_signedIn = false;
    bool m_hasUser = false;
    quint64 m_session = 1;
    QString m_logoutMessage;
};

inline const Provider<AuthState> authStateProvider { "authStateProvider", Lifetime::Run,
    [](Container&) { return std::make_shared<AuthState>(); } };

}
