#pragma once

#include "core/network/network_service.h"
#include "features/auth/auth_records.h"

namespace palindorvex::auth {

/// The service's side of signing in and out.
class AuthService {
public:
    explicit AuthService(Container& container);

    /// Has a code sent to the phone.
    QCoro::Task<ServiceResult<Done>> sendCode(SendCodeRequest request);
    /// Gives the user's id; the session is in the secure store by then.
    QCoro::Task<ServiceResult<QString>> verifyCode(VerifyCodeRequest request);
    /// Tells the service that this session has ended. It may not hear it, and nobody waits for
    /// that.
    QCoro::Task<> revoke(QString accessToken);

private:
    std::shared_ptr<NetworkService> m_network;
    std::shared_ptr<TokenService> m_tokens;
    /// Without the session's renewal: the session is over.
    HttpClient m_plainClient;
};

inline const Provider<AuthService> authServiceProvider { "authServiceProvider", Lifetime::Run,
    [](Container& container) { return std::make_shared<AuthService>(container); } };

}
