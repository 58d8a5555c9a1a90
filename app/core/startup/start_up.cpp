/*
 * Restores the session from the stored token and starts the router last, so that the sign-in state
 * is set before routing begins. When the token can't be read, the start ends with an error and the
 * router stays unstarted.
 */
#include "core/startup/start_up.h"

namespace palindorvex {

StartUp::StartUp(Container& container)
    : m_tokens(container.read(tokenServiceProvider))
    , m_auth(container.read(authStateProvider))
    , m_router(container.read(goRouterProvider))
{
}

QCoro::Task<> StartUp::start()
{
    const Call call(this);
    const auto token = co_await m_tokens->getAccessToken();
    if (call.isOver())
        co_return;
    if (!token) {
        m_error = token.error().text;
        touch();
        co_return;
    }
    if (m_tokens->hasLeftovers())
        std::ignore = co_await m_tokens->forgetSession();
    // The token may have expired, which the first request finds out.
    if (*token) {
        const auto user = co_await m_tokens->getUserId();
        // A failed or missing id becomes an empty string: the user still counts as signed in.
        m_auth->setSignedIn(user ? user->value_or(QString()) : QString());
    }
    m_isDone = true;
    m_router->start();
    touch();
}

}
