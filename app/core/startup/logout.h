#pragma once

#include "core/network/token_service.h"
#include "core/state/auth_state.h"

namespace palindorvex {

/// Ends the session on this device and leaves nothing of the user behind.
class Logout {
public:
    explicit Logout(Container& container);

    /// Signs out. `message` is the service's reason when it has ended the session. Gives false when
    /// the system's key ring kept some of the session's secrets: the sign-in screen says so, and
    /// they open nothing any more.
    QCoro::Task<bool> run(QString message = {});

private:
    Container& m_container;
    std::shared_ptr<TokenService> m_tokens;
    std::shared_ptr<Preferences> m_preferences;
    std::shared_ptr<AuthState> m_auth;
};

inline const Provider<Logout> logoutProvider { "logoutProvider", Lifetime::Run,
    [](Container& container) { return std::make_shared<Logout>(container); } };

}
