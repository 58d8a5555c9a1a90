#pragma once

#include "core/leaving/leaving.h"
#include "core/state/controller.h"
#include "features/auth/auth_issue.h"
#include "features/auth/auth_service.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::auth {

struct AuthState {
    bool isSendCodeLoading = false;
    bool isVerifyCodeLoading = false;
    bool isLogoutLoading = false;
    std::optional<AuthIssue> issue;

    bool operator==(const AuthState&) const = default;
};

/// Signs people in and out.
class AuthController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by authControllerProvider")
    Q_PROPERTY(bool isLogoutLoading READ isLogoutLoading NOTIFY changed)

public:
    explicit AuthController(Container& container);

    const AuthState& state() const { return m_state; }
    bool isLogoutLoading() const { return m_state.isLogoutLoading; }

    /// The phone number for the next request, in its dashed form. `code` is the code as it was
    /// typed.
    const QString& phoneNumber() const { return m_phoneNumber; }
    void setPhoneNumber(const QString& dashed);
    const QString& code() const { return m_code; }
    void setCode(const QString& code);

    QCoro::Task<> sendCode();
    QCoro::Task<> verifyCode();
    /// Signs out once all messages have reached the service, or at once if the user doesn't want to
    /// wait.
    Q_INVOKABLE void logout();
    /// Signs out on this device, whether or not the service can be reached.
    QCoro::Task<> signOut();

    void clearIssue();

private:
    void fail(const Failure& failure, bool duringVerify);
    VerifyCodeRequest verification(int code) const;

    std::shared_ptr<AuthService> m_service;
    std::shared_ptr<TokenService> m_tokens;
    std::shared_ptr<Logout> m_logout;
    std::shared_ptr<Leaving> m_leaving;
    std::shared_ptr<palindorvex::AuthState> m_session;
    std::shared_ptr<Preferences> m_preferences;
    AuthState m_state;
    QString m_phoneNumber;
    QString m_code;
};

inline const Provider<AuthController> authControllerProvider { "authControllerProvider",
    Lifetime::Watched,
    [](Container& container) { return std::make_shared<AuthController>(container); } };

}
