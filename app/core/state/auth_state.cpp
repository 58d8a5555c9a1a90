/*
 * A sign-out takes two steps: endSession() bars further requests while isSignedIn() still holds,
 * and setSignedOut() then tells the views.
 */
#include "core/state/auth_state.h"

namespace palindorvex {

void AuthState::setSignedIn(const QString& user)
{
    ++m_session;
    m_user = user;
    m_signedIn = true;
    m_hasUser = true;
    touch();
}

void AuthState::endSession()
{
    ++m_session;
    m_hasUser = false;
}

void AuthState::setSignedOut(const QString& message)
{
    m_signedIn = false;
    // m_user stays as it is, so isNextUser() is false until another id signs in.
    m_formerUser = m_user;
    touch();
    if (message.isEmpty())
        return;
    m_logoutMessage = message;
    Q_EMIT logoutMessageArrived();
}

QString AuthState::takeLogoutMessage() { return std::exchange(m_logoutMessage, {}); }

}
