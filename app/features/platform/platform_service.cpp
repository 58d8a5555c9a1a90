/*
 * Turns operations on messengers and their chats into HTTP requests under two base paths. Most
 * methods just put together a path, a query or a JSON body and leave the sending and reading to
 * the network service's fetch(), whose template argument names the type of the answer. Three do
 * more: replyInChannels() reads the raw response, getRecentRegisterLogs() turns failures into an
 * empty list, and showEitaaAccount() rejects a page that leads nowhere. The network service is the
 * only member, so a call leaves nothing behind here for the next one.
 */
#include "features/platform/platform_service.h"

#include "core/text/text.h"

namespace palindorvex {

// Reads a page by hand, because its fields lie on two levels: the status and message at the top,
// the chats and the cursor within `data`. A wrong shape throws a ParseError that names the place.
platform::EitaaAccountChatPage Wire<platform::EitaaAccountChatPage>::read(const Json& json)
{
    if (!json.is_object())
        throw ParseError("EitaaAccountChatPage: an object is due");
    const auto& data = valueOf(json, "data");
    // Null is let through, but a list or a string in this place is an error.
    if (!data.is_object() && !data.is_null())
        throw ParseError("EitaaAccountChatPage.data: an object is due");
    const auto items
        = fromJson<std::optional<QList<platform::WhatsappChat>>>(valueOf(data, "items"));
    // Flags count as set only if they are a JSON true: a missing one, a 1 or the text "true" all
    // read as false. A missing message or cursor becomes an empty string.
    return {
        .status = valueOf(json, "status") == Json(true),
        .message = fromJson<std::optional<QString>>(valueOf(json, "message")).value_or(QString()),
        .items = items.value_or(QList<platform::WhatsappChat>()),
        .hasMore = valueOf(data, "has_more") == Json(true),
        .nextCursor
        = fromJson<std::optional<QString>>(valueOf(data, "next_cursor")).value_or(QString()),
    };
}

namespace platform {

namespace {

constexpr auto platforms = "/api/v1/platforms";
constexpr auto chats = "/api/v1/chats";

/// The path with one more segment, whose special characters are escaped.
QString path(const QString& parent, const QString& segment, const char* rest = "")
{
    // path(platforms, "splus", "/verify") gives "/api/v1/platforms/splus/verify". A slash within
    // the segment becomes "%2F" and can't start another one, while `rest` is added as it is and
    // has to bring its own slash.
    return parent + '/' + QUrl::toPercentEncoding(segment) + rest;
}

QString chatPath(qint64 id, const char* rest = "")
{
    return path(chats, QString::number(id), rest);
}

/// The text escaped for a QUrlQuery, which reads a "%" as the start of an escaped letter.
QString encoded(const QString& text) { return QString::fromLatin1(QUrl::toPercentEncoding(text)); }

/// Whether the page is the last one or leads to another. One that leads back to itself would be
/// loaded without end.
bool leadsOn(const EitaaAccountChatPage& page, const QString& cursor)
{
    // A last page passes whatever its cursor is. If the page asked for with cursor "a" promises
    // more and names "a" again, or names nothing, it fails.
    return !page.hasMore || (!page.nextCursor.isEmpty() && page.nextCursor != cursor);
}

QString pageIsMissing()
{
    return text(
        "ادامه فهرست چت‌ها دریافت نشد. دوباره تلاش کنید.",
        "Could not load the next chat page. Try again.");
}

// An empty text goes out as a JSON null, not as "".
Json orNull(const QString& text) { return text.isEmpty() ? Json() : toJsonString(text); }

}

PlatformService::PlatformService(std::shared_ptr<NetworkService> network)
    : m_network(std::move(network))
{
}

QCoro::Task<ServiceResult<IndexResponse>> PlatformService::index()
{
    return m_network->fetch<IndexResponse>({ .path = platforms });
}

QCoro::Task<ServiceResult<ShowResponse>> PlatformService::show(QString name)
{
    return m_network->fetch<ShowResponse>({ .path = path(platforms, name) });
}

QCoro::Task<ServiceResult<StoreResponse>> PlatformService::store(
    QString name, QString value, QString passKey)
{
    // Not const, unlike the other bodies: the pass key is added only when there is one, so the
    // service doesn't get an empty one.
    boost::json::object body { { "name", toJsonString(name) }, { "value", toJsonString(value) } };
    if (!passKey.isEmpty())
        body["pass_key"] = toJsonString(passKey);
    return m_network->fetch<StoreResponse>(
        { .method = "POST", .path = platforms, .body = Json(body) });
}

QCoro::Task<ServiceResult<UpdateResponse>> PlatformService::update(QString name, bool isOn)
{
    // A list of pairs that each begin with a string becomes a JSON object, here {"status": true}
    // or {"status": false}.
    return m_network->fetch<UpdateResponse>(
        { .method = "PUT", .path = path(platforms, name), .body = Json { { "status", isOn } } });
}

QCoro::Task<ServiceResult<CompressionResponse>> PlatformService::compressVideos(
    QString name, bool isOn)
{
    return m_network->fetch<CompressionResponse>({ .method = "PATCH",
        .path = path(platforms, name, "/video-compression"),
        .body = Json { { "enabled", isOn } } });
}

QCoro::Task<ServiceResult<DestroyResponse>> PlatformService::destroy(QString name)
{
    return m_network->fetch<DestroyResponse>({ .method = "DELETE", .path = path(platforms, name) });
}

QCoro::Task<ServiceResult<ShowResponse>> PlatformService::splusVerify(QString code)
{
    return verify("splus", "code", code);
}

QCoro::Task<ServiceResult<ShowResponse>> PlatformService::rubikaPlusVerify(QString code)
{
    return verify("rubika_plus", "code", code);
}

QCoro::Task<ServiceResult<ShowResponse>> PlatformService::eitaaAccountVerify(
    QString value, bool isPassword)
{
    return verify("eitaa_account", isPassword ? "password" : "code", value);
}

// The shared way to send a code or a password. The messenger decides the path and `key` the body's
// one field: an Eitaa password goes to "/api/v1/platforms/eitaa_account/verify" as {"password":
// …}.
QCoro::Task<ServiceResult<ShowResponse>> PlatformService::verify(
    QString name, const char* key, QString value)
{
    return m_network->fetch<ShowResponse>({ .method = "POST",
        .path = path(platforms, name, "/verify"),
        .body = Json { { key, toJsonString(value) } } });
}

QCoro::Task<ServiceResult<ShowResponse>> PlatformService::checkWhatsappConnection()
{
    return m_network->fetch<ShowResponse>({ .path = path(platforms, "whatsapp", "/check") });
}

QCoro::Task<ServiceResult<ShowResponse>> PlatformService::connectWhatsapp(
    QString method, QString phone)
{
    // Pairing by QR code has no phone number, and the field is then null. `restart` is set in each
    // call, so use checkWhatsappConnection() to ask how a running pairing is getting on.
    const Json body { { "method", toJsonString(method) }, { "phone", orNull(phone) },
        { "restart", true } };
    return m_network->fetch<ShowResponse>(
        { .method = "POST", .path = path(platforms, "whatsapp", "/connect"), .body = body });
}

QCoro::Task<ServiceResult<ChannelRepliesResponse>> PlatformService::replyInChannels(bool isOn)
{
    // Sent with send() and not fetch(), so that the body can be read leniently below.
    const auto response = co_await m_network->send({ .method = "PATCH",
        .path = path(platforms, "whatsapp", "/channel-replies"),
        .body = Json { { "enabled", isOn } } });
    if (!response)
        co_return mapTransportErrorToFailure(response.error());
    // The service may answer a success without any body.
    const auto answer = response->json();
    const auto* status = find(answer, "status");
    // Only an explicit false is a failure. A body without a status, or no body at all, counts as
    // success with an empty message.
    co_return ChannelRepliesResponse { .status = !status || *status != Json(false),
        .message = serviceMessage(answer).value_or(QString()) };
}

QCoro::Task<ServiceResult<ShowResponse>> PlatformService::repairBot(QString name)
{
    return m_network->fetch<ShowResponse>(
        { .method = "POST", .path = path(platforms, name, "/repair") });
}

QCoro::Task<ServiceResult<BotLogsResponse>> PlatformService::getBotLogs(QString name)
{
    return m_network->fetch<BotLogsResponse>({ .path = path(platforms, name, "/logs") });
}

QCoro::Task<QList<BotLog>> PlatformService::getRecentRegisterLogs(
    QString name, std::chrono::milliseconds window)
{
    // The division drops fractions and the result is held between one second and one hour: 1500 ms
    // gives 1, 400 ms gives 0 and is raised to 1, and two hours give 7200 and are cut to 3600.
    const auto seconds = std::clamp<qint64>(window / 1s, 1, 3600);
    const QUrlQuery query { { "event_type", "register" }, { "recent", QString::number(seconds) } };
    const auto logs = co_await m_network->fetch<BotLogsResponse>(
        { .path = path(platforms, name, "/logs"), .query = query });
    // A failed request, a false status and missing data all end as an empty list, so the caller
    // can't tell them from there being no errors.
    co_return logs && logs->status ? logs->data.value_or(QList<BotLog>()) : QList<BotLog>();
}

QCoro::Task<ServiceResult<ShowChatResponse>> PlatformService::showChats(ChatQuery query)
{
    // Here the type of chats is part of the path. The other accounts have their own name there and
    // send the type in the query.
    return m_network->fetch<ShowChatResponse>({ .path = path(chats, query.type),
        .query = QUrlQuery { { "search", encoded(query.search) } },
        .takesLong = true });
}

QCoro::Task<ServiceResult<ShowChatResponse>> PlatformService::showSplus(ChatQuery query)
{
    return accountChats("splus", query);
}

QCoro::Task<ServiceResult<ShowChatResponse>> PlatformService::showRubikaPlus(ChatQuery query)
{
    return accountChats("rubika_plus", query);
}

QCoro::Task<ServiceResult<ShowChatResponse>> PlatformService::accountChats(
    QString name, ChatQuery query)
{
    // Both texts are escaped first: a search for "50%" is added as "50%25", and a "+" as "%2B", so
    // neither is read as something else.
    QUrlQuery parameters { { "type", encoded(query.type) }, { "search", encoded(query.search) } };
    // Left out altogether when no refresh is wanted, instead of being sent as 0.
    if (query.refresh)
        parameters.addQueryItem("refresh", "1");
    return m_network->fetch<ShowChatResponse>(
        { .path = path(chats, name), .query = parameters, .takesLong = true });
}

QCoro::Task<ServiceResult<EitaaAccountChatPage>> PlatformService::showEitaaAccount(
    ChatQuery query, QString cursor)
{
    QUrlQuery parameters { { "type", encoded(query.type) }, { "search", encoded(query.search) } };
    // The first page is asked for without the parameter. `cursor` itself stays unescaped, as
    // leadsOn() compares it with the plain one in the answer.
    if (!cursor.isEmpty())
        parameters.addQueryItem("cursor", encoded(cursor));
    auto page = co_await m_network->fetch<EitaaAccountChatPage>(
        { .path = path(chats, "eitaa_account"), .query = parameters, .takesLong = true });
    // Checked only on a page that succeeded, so a failure from the service keeps its own message.
    // Without this, a caller that follows the cursors could load the same page forever.
    if (page && page->status && !leadsOn(*page, cursor)) {
        page->status = false;
        page->message = pageIsMissing();
    }
    co_return page;
}

QCoro::Task<ServiceResult<PreviewChatResponse>> PlatformService::previewChat(
    QString name, QString identifier)
{
    const Json body { { "name", toJsonString(name) }, { "identifier", toJsonString(identifier) } };
    return m_network->fetch<PreviewChatResponse>(
        { .method = "POST", .path = path(chats, "preview"), .body = body });
}

QCoro::Task<ServiceResult<StoreChatResponse>> PlatformService::storeChat(
    QString name, QString title, QString value)
{
    // An empty title or value is sent as null, not left out, and `chat_id` is null in each
    // request.
    const Json body { { "name", toJsonString(name) }, { "title", orNull(title) },
        { "value", orNull(value) }, { "chat_id", nullptr } };
    return m_network->fetch<StoreChatResponse>({ .method = "POST", .path = chats, .body = body });
}

QCoro::Task<ServiceResult<DestroyChatResponse>> PlatformService::destroyChat(qint64 id)
{
    return m_network->fetch<DestroyChatResponse>({ .method = "DELETE", .path = chatPath(id) });
}

QCoro::Task<ServiceResult<StoreChatResponse>> PlatformService::updateChatExtras(qint64 id,
    QList<ChatReplacement> replacements, QString signature, ChatSignatureOptions signatureOptions)
{
    // All three fields go out in each call, even if just one has changed, so the caller has to
    // pass the current value of the others too. An empty signature is sent as null.
    const Json body { { "replacements", toJson(replacements) }, { "signature", orNull(signature) },
        { "signature_options", toJson(signatureOptions) } };
    return m_network->fetch<StoreChatResponse>(
        { .method = "PATCH", .path = chatPath(id, "/extras"), .body = body });
}

}

}
