/*
 * Runs the requests of signing in and out and keeps their outcome in `m_state`. Sending and
 * verifying a code take the same path: drop the old issue, raise a loading flag, await the
 * service, then lower the flag and record a failure. Whoever listens to `changed` reads the result
 * from the state afterwards. Signing out first ends the session locally and only then deals with
 * the token and the cleanup.
 */
#include "features/auth/auth_controller.h"

#include "config/build_settings.h"
#include "core/text/digits.h"

#include <QSysInfo>

namespace palindorvex::auth {

namespace {

QString plain(QString dashedPhone) { return dashedPhone.remove('-'); }

QString deviceName()
{
    const auto name = QSysInfo::machineHostName();
    return name.isEmpty() ? "unknown" : name;
}

// Turns an empty text into no value, so that an absent preference isn't passed on as a token.
std::optional<QString> nonEmpty(const QString& text)
{
    return text.isEmpty() ? std::nullopt : std::optional(text);
}

}

AuthController::AuthController(Container& container)
    : m_service(container.read(authServiceProvider))
    , m_tokens(container.read(tokenServiceProvider))
    , m_logout(container.read(logoutProvider))
    , m_leaving(container.read(leavingProvider))
    , m_session(container.read(authStateProvider))
    , m_preferences(container.read(preferencesProvider))
{
}

void AuthController::setPhoneNumber(const QString& dashed)
{
    // `std::exchange` stores the new number and returns the old one, so listeners are told only
    // about a real change.
    if (std::exchange(m_phoneNumber, dashed) != dashed)
        touch();
}

void AuthController::setCode(const QString& code)
{
    if (std::exchange(m_code, code) != code)
        touch();
}

QCoro::Task<> AuthController::sendCode()
{
    // A second press while a request is running must not start another one.
    if (m_state.isSendCodeLoading)
        co_return;
    const Call call(this);
    clearIssue();
    m_state.isSendCodeLoading = true;
    touch();

    const auto sent = co_await m_service->sendCode({ plain(m_phoneNumber), {} });
    if (call.isOver())
        co_return;
    m_state.isSendCodeLoading = false;
    if (!sent)
        fail(sent.error(), false);
    touch();
}

QCoro::Task<> AuthController::verifyCode()
{
    if (m_state.isVerifyCodeLoading)
        co_return;
    const Call call(this);
    clearIssue();
    bool isNumber = false;
    // The code may have been typed with Persian digits, so it is converted before parsing.
    const int code = latinDigits(m_code).toInt(&isNumber);
    if (!isNumber) {
        // This return comes before the loading flag is raised, so there is no flag to lower.
        fail(unexpectedFailure(), true);
        co_return;
    }
    m_state.isVerifyCodeLoading = true;
    touch();

    const auto verified = co_await m_service->verifyCode(verification(code));
    // The session is stored by now: the user is signed in even if the sign-in page was left
    // meanwhile.
    if (verified)
        m_session->setSignedIn(*verified);
    if (call.isOver())
        co_return;
    m_state.isVerifyCodeLoading = false;
    if (verified)
        m_phoneNumber.clear();
    else
        fail(verified.error(), true);
    // The code is cleared after success, when no issue is left, and when the service has rejected
    // it. After a lost connection, for example, it stays, so the user can try again without typing
    // it anew.
    const auto& issue = m_state.issue;
    if (!issue || issue->kind == AuthIssueKind::WrongCode
        || issue->kind == AuthIssueKind::ExpiredCode)
        m_code.clear();
    touch();
}

void AuthController::logout()
{
    // `held` keeps the controller alive until the callback runs, as `this` alone would not.
    m_leaving->leave(Leaving::SignOut, [this, held = shared_from_this()] { signOut(); });
}

QCoro::Task<> AuthController::signOut()
{
    if (m_state.isLogoutLoading)
        co_return;
    const Call call(this);
    m_state.isLogoutLoading = true;
    touch();

    // The session ends before anything that takes time, so that open pages send no more requests.
    m_session->endSession();
    const auto token = co_await m_tokens->getAccessToken();
    // The result has two layers: reading may fail, and there may be no token. In both cases
    // nothing is revoked. The call isn't awaited, so a slow service can't hold up signing out.
    if (token && !token->value_or(QString()).isEmpty())
        m_service->revoke(**token);
    co_await m_logout->run();
    m_state.isLogoutLoading = false;
    touch();
}

void AuthController::clearIssue()
{
    if (!m_state.issue)
        return;
    m_state.issue.reset();
    touch();
}

void AuthController::fail(const Failure& failure, bool duringVerify)
{
    m_state.issue = AuthIssue::fromFailure(failure, duringVerify);
    touch();
}

VerifyCodeRequest AuthController::verification(int code) const
{
    return {
        .phone = plain(m_phoneNumber),
        .code = code,
        .deviceName = deviceName(),
        .deviceType = "windows",
        .deviceId = installId(*m_preferences),
        .buildNumber = BuildSettings::buildNumber,
        .appVersion = BuildSettings::appVersion,
        .fcmToken = nonEmpty(m_preferences->value("fcm_token").toString()),
    };
}

}
