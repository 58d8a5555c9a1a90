#pragma once

#include "core/network/network_service.h"
#include "features/auth/auth_records.h"

namespace palindorvex::auth {

/// The service's operations for signing in and out.
class AuthService {
public:
    explicit AuthService(Container& container);

    /// Asks the service to text a code to the phone.
    QCoro::Task<ServiceResult<Done>> sendCode(SendCodeRequest request);
    /// Signs in with the code and gives the user's id. The session is in the system's key ring by
    /// then.
    QCoro::Task<ServiceResult<QString>> verifyCode(VerifyCodeRequest request);
    /// Tells the service that this session has ended. It may fail, and nobody waits for it.
    QCoro::Task<> revoke(QString accessToken);

private:
    std::shared_ptr<NetworkService> m_network;
    std::shared_ptr<TokenService> m_tokens;
    /// The client for revoke(). It doesn't renew the session, which is over by then.
    HttpClient m_plainClient;
};

inline const Provider<AuthService> authServiceProvider { "authServiceProvider", Lifetime::Run,
    [](Container& container) { return std::make_shared<AuthService>(container); } };

}
