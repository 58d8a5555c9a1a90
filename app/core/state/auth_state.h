#pragma once

#include "core/state/controller.h"

#include <QString>

#include <optional>

namespace palindorvex {

/// Knows whether somebody is signed in, and which session this is.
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
    /// The id of whoever is signed in; empty where it isn't known.
    const QString& user() const { return m_user; }

    /// Begins the session of the user with that id; empty where the id isn't known.
    void setSignedIn(const QString& user = {});
    /// The first step of every sign-out: from here on, nothing of the old session is written or
    /// sent.
    void endSession();
    /// The last step of a sign-out. The message is the service's reason, for the sign-in screen.
    void setSignedOut(const QString& message = {});
    /// Whether the last to sign out since the program began was another user.
    bool isNextUser() const { return m_formerUser && *m_formerUser != m_user; }

    /// The service's reason for a sign-out, given only once.
    QString takeLogoutMessage();

Q_SIGNALS:
    /// The service's reason for a sign-out has arrived; an open sign-in screen shows it.
    void logoutMessageArrived();

private:
    bool m_signedIn = false;
    QString m_user;
    std::optional<QString> m_formerUser;
    bool m_hasUser = false;
    quint64 m_session = 1;
    QString m_logoutMessage;
};

inline const Provider<AuthState> authStateProvider { "authStateProvider", Lifetime::Run,
    [](Container&) { return std::make_shared<AuthState>(); } };

}
