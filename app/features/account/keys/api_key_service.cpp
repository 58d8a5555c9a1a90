#include "features/account/keys/api_key_service.h"

namespace palindorvex::account {

namespace {

constexpr auto keysPath = "/api/v1/me/api-keys";

}

QCoro::Task<ServiceResult<ApiKeyAnswer<ApiKeys>>> ApiKeyService::index()
{
    return m_network->fetch<ApiKeyAnswer<ApiKeys>>({ .path = keysPath });
}

QCoro::Task<ServiceResult<ApiKeyAnswer<NewApiKey>>> ApiKeyService::create(ApiKeyRequest wanted)
{
    boost::json::object body { { "name", toJsonString(wanted.name) },
        { "scopes", toJson(QList<QString>(wanted.scopes)) } };
    if (!wanted.allowedIps.isEmpty())
        body["allowed_ips"] = toJson(QList<QString>(wanted.allowedIps));
    if (wanted.days)
        body["expires_in_days"] = *wanted.days;
    if (wanted.chats)
        body["allowed_chat_ids"] = toJson(*wanted.chats);
    HttpRequest request { .method = "POST", .path = keysPath };
    request.body = Json(std::move(body));
    return m_network->fetch<ApiKeyAnswer<NewApiKey>>(std::move(request));
}

QCoro::Task<ServiceResult<ApiKeyAnswer<Nothing>>> ApiKeyService::revoke(qint64 id)
{
    auto response = co_await m_network->send(
        { .method = "DELETE", .path = keysPath + ("/" + QString::number(id)) });
    if (!response)
        co_return mapTransportErrorToFailure(response.error());
    // The service may answer a success with an empty body.
    if (response->body.isEmpty())
        co_return ApiKeyAnswer<Nothing> {};
    try {
        co_return fromJson<ApiKeyAnswer<Nothing>>(response->json());
    } catch (const ParseError&) {
        co_return unexpectedFailure();
    }
}

}
