#include "core/state/auth_state.h"

namespace palindorvex {

void AuthState::setSignedIn()
{
    ++m_session;
    m_signedIn = true;
    touch();
}

void AuthState::endSession() { ++m_session; }

void AuthState::setSignedOut(const QString& message)
{
    m_signedIn = false;
    touch();
    if (message.isEmpty())
        return;
    m_logoutMessage = message;
    Q_EMIT logoutMessageArrived();
}

QString AuthState::takeLogoutMessage() { return std::exchange(m_logoutMessage, {}); }

}
