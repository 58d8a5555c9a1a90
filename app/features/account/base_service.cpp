/*
 * Turns the account's operations into requests to the service, one for each call. Calls with an
 * answer to read go through fetch(), which gives a typed response; those that only tell the
 * service something go through order(). What to do about a failure is mostly left to the caller,
 * who finds it in the ServiceResult. The only stored value used here is the push token, which
 * base() sends along.
 */
#include "features/account/base_service.h"

#include "config/build_settings.h"

namespace palindorvex::account {

BaseService::BaseService(
    std::shared_ptr<NetworkService> network, std::shared_ptr<Preferences> preferences)
    : m_network(std::move(network))
    , m_preferences(std::move(preferences))
{
}

QCoro::Task<ServiceResult<BaseResponse>> BaseService::base()
{
    HttpRequest request { .path = "/api/v1/me" };
    const auto token = m_preferences->value("fcm_token");
    // Without a stored token the parameter is left out, rather than sent empty.
    if (token.isValid())
        request.query.addQueryItem("fcm_token", token.toString());
    request.query.addQueryItem("build_number", BuildSettings::buildNumber);
    request.query.addQueryItem("app_version", BuildSettings::appVersion);
    return m_network->fetch<BaseResponse>(std::move(request));
}

QCoro::Task<ServiceResult<DirectoryResponse>> BaseService::directory()
{
    return m_network->fetch<DirectoryResponse>({ .path = "/api/v1/platforms" });
}

QCoro::Task<ServiceResult<SessionResponse>> BaseService::sessions()
{
    return m_network->fetch<SessionResponse>({ .path = "/api/v1/me/tokens" });
}

QCoro::Task<ServiceResult<PlainResponse>> BaseService::deleteSession(qint64 id)
{
    return m_network->fetch<PlainResponse>(
        { .method = "DELETE", .path = "/api/v1/me/tokens/" + QString::number(id) });
}

QCoro::Task<ServiceResult<PlainResponse>> BaseService::deleteOtherSessions()
{
    return m_network->fetch<PlainResponse>(
        { .method = "DELETE", .path = "/api/v1/me/tokens/others" });
}

QCoro::Task<ServiceResult<NotificationResponse>> BaseService::notifications(
    int page, bool unreadOnly)
{
    HttpRequest request { .path = "/api/v1/notifications" };
    // setQueryItems() replaces the whole query, so it has to run before `unread` is added. Page 2
    // of the unread ones gives page=2, per_page=20 and unread=1.
    request.query.setQueryItems({ { "page", QString::number(page) }, { "per_page", "20" } });
    if (unreadOnly)
        request.query.addQueryItem("unread", "1");
    return m_network->fetch<NotificationResponse>(std::move(request));
}

QCoro::Task<ServiceResult<Done>> BaseService::markNotificationAsRead(qint64 id)
{
    return order("PATCH", "/api/v1/notifications/" + QString::number(id) + "/read");
}

QCoro::Task<ServiceResult<Done>> BaseService::markAllNotificationsAsRead()
{
    return order("PATCH", "/api/v1/notifications/read-all");
}

QCoro::Task<ServiceResult<StatsResponse>> BaseService::stats(QString statistic, int days)
{
    HttpRequest request { .method = "POST", .path = "/api/v1/me/stats" };
    // The statistic travels under the name `status`, which has nothing to do with the status of an
    // answer.
    request.body = Json { { "status", toJsonString(statistic) }, { "days", days } };
    return m_network->fetch<StatsResponse>(std::move(request));
}

QCoro::Task<ServiceResult<UpdateResponse>> BaseService::update(Profile profile)
{
    HttpRequest request { .method = "POST", .path = "/api/v1/me/update" };
    // The texts go out as typed, without trimming. `media_id` is part of the body even when there
    // is no new picture.
    request.body = Json { { "firstname", toJsonString(profile.firstname) },
        { "lastname", toJsonString(profile.lastname) }, { "email", toJsonString(profile.email) },
        { "media_id", toJson(profile.mediaId) } };
    return m_network->fetch<UpdateResponse>(std::move(request));
}

QCoro::Task<> BaseService::updateFcmToken(QString token)
{
    // Awaiting keeps the task open until the request is over, though its result is dropped.
    std::ignore = co_await order(
        "PATCH", "/api/v1/me/fcm-token", Json { { "fcm_token", toJsonString(token) } });
}

QCoro::Task<ServiceResult<Done>> BaseService::order(QByteArray method, QString path, Body body)
{
    // Uses send() instead of fetch(), so the answer's body isn't parsed here: Done means only that
    // send() reported no error.
    auto response = co_await m_network->send(
        { .method = std::move(method), .path = std::move(path), .body = std::move(body) });
    if (!response)
        co_return mapTransportErrorToFailure(response.error());
    co_return Done {};
}

}
