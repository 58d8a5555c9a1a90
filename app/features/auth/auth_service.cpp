/*
 * Sends the sign-in requests and turns their answers into a result or a Failure. A request can
 * fail on the way, or arrive and be refused in the answer's `status`; both end as an error for the
 * caller. Verifying also stores the tokens before it reports success. Revoking uses a client of
 * its own and reports nothing.
 */
#include "features/auth/auth_service.h"

#include "common/answer.h"

namespace palindorvex::auth {

namespace {

// The null transport matters to AuthIssue, which then shows the failure's own message instead of
// treating it as a network problem.
Failure storageFailure(const StorageError& error)
{
    // If the system has no key ring, the text tells how to get one. The system's words for other
    // errors help nobody.
    const bool isHelpful = error.kind == engine::SecureStore::Error::Unavailable;
    return isHelpful ? Failure { error.text, nullptr } : unexpectedFailure();
}

}

AuthService::AuthService(Container& container)
    : m_network(container.read(networkServiceProvider))
    , m_tokens(container.read(tokenServiceProvider))
    , m_plainClient(
          container.read(serviceAddressProvider)->url, { { "Accept", "application/json" } })
{
}

QCoro::Task<ServiceResult<Done>> AuthService::sendCode(SendCodeRequest request)
{
    HttpRequest message { .method = "POST", .path = "/api/v1/auth/send" };
    message.body = toJson(request);
    const auto answer = co_await m_network->fetch<Answer<Nothing>>(std::move(message));
    if (!answer)
        co_return answer.error();
    // The request itself went through, but the service refused it and says why in `message`.
    if (!answer->status)
        co_return Failure { answer->message, nullptr };
    co_return Done {};
}

QCoro::Task<ServiceResult<QString>> AuthService::verifyCode(VerifyCodeRequest request)
{
    HttpRequest message { .method = "POST", .path = "/api/v1/auth/verify" };
    message.body = toJson(request);
    const auto answer = co_await m_network->fetch<Answer<Data>>(std::move(message));
    if (!answer)
        co_return answer.error();
    if (!answer->status)
        co_return Failure { answer->message, nullptr };
    const auto& session = answer->data;
    const auto stored
        = co_await m_tokens->storeToken(session.accessToken, session.refreshToken, session.userId);
    // Without stored tokens the sign-in counts as failed, although the service has accepted the
    // code.
    if (!stored)
        co_return storageFailure(stored.error());
    co_return QString::number(session.userId);
}

// The token is taken by value because the caller doesn't wait, and a reference could outlive its
// string.
QCoro::Task<> AuthService::revoke(QString accessToken)
{
    HttpRequest message { .method = "POST", .path = "/api/v1/auth/logout" };
    message.headers = { { "Authorization", "Bearer " + accessToken.toUtf8() } };
    std::ignore = co_await m_plainClient.send(std::move(message));
}

}
