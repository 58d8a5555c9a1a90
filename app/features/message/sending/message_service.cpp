#include "features/message/sending/message_service.h"

#include "features/message/schedule/schedule.h"

namespace palindorvex::message {

namespace {

constexpr auto messagesPath = "/api/v1/messages";

QString pathOf(qint64 id) { return messagesPath + QString("/%1").arg(id); }

/// Adds a value to the address. Whatever was typed, "%" included, arrives as it is.
void add(QUrlQuery& query, const QString& key, const std::optional<QString>& value)
{
    if (value)
        query.addQueryItem(key, QString::fromLatin1(QUrl::toPercentEncoding(*value)));
}

void add(QUrlQuery& query, const QString& key, std::optional<qint64> number)
{
    if (number)
        query.addQueryItem(key, QString::number(*number));
}

}

MessageService::MessageService(std::shared_ptr<NetworkService> network)
    : m_network(std::move(network))
{
}

QCoro::Task<ServiceResult<IndexResponse>> MessageService::index(IndexRequest wanted)
{
    HttpRequest request { .path = messagesPath };
    add(request.query, "page", wanted.page);
    add(request.query, "search", wanted.search);
    add(request.query, "status", wanted.status);
    add(request.query, "per_page", wanted.perPage);
    add(request.query, "sent_from", wanted.sentFrom);
    add(request.query, "sent_until", wanted.sentUntil);
    request.query.addQueryItem("with_reply", wanted.withReply ? "true" : "false");
    add(request.query, "chat_room_id", wanted.chatRoomId);
    return m_network->fetch<IndexResponse>(std::move(request));
}

QCoro::Task<ServiceResult<ShowResponse>> MessageService::show(
    qint64 id, std::optional<qint64> chatRoomId)
{
    HttpRequest request { .path = pathOf(id) };
    add(request.query, "chat_room_id", chatRoomId);
    return m_network->fetch<ShowResponse>(std::move(request));
}

QCoro::Task<ServiceResult<IndexChatResponse>> MessageService::indexChat()
{
    HttpRequest request { .path = "/api/v1/chats" };
    request.query.addQueryItem("status", "active");
    return m_network->fetch<IndexChatResponse>(std::move(request));
}

QCoro::Task<ServiceResult<ShowResponse>> MessageService::store(StoreRequest message)
{
    return m_network->fetch<ShowResponse>(
        { .method = "POST", .path = messagesPath, .body = toJson(message) });
}

QCoro::Task<ServiceResult<ShowResponse>> MessageService::retry(
    qint64 id, std::optional<QString> platform, std::optional<qint64> chatRoomId)
{
    boost::json::object body { { "platform", toJson(platform) } };
    if (chatRoomId)
        body["chat_room_id"] = *chatRoomId;
    return change("POST", id, "retry", Json(body));
}

QCoro::Task<ServiceResult<ShowResponse>> MessageService::cancelScheduled(qint64 id)
{
    return change("DELETE", id, "cancel");
}

QCoro::Task<ServiceResult<ShowResponse>> MessageService::reschedule(qint64 id, WrittenTime time)
{
    return change("POST", id, "reschedule", QUrlQuery { { "send_at", sendTimeText(time) } });
}

QCoro::Task<ServiceResult<ShowResponse>> MessageService::edit(qint64 id, QString content)
{
    return change("POST", id, "edit", Json { { "content", toJsonString(content) } });
}

QCoro::Task<ServiceResult<ShowResponse>> MessageService::remove(qint64 id, bool deleteSource)
{
    return change(
        "POST", id, "remove", Json { { "delete_source", deleteSource }, { "when_sent", true } });
}

QCoro::Task<ServiceResult<AiResponse>> MessageService::refine(RefineRequest wish)
{
    return m_network->fetch<AiResponse>(
        { .method = "POST", .path = "/api/v1/ai/refine", .body = toJson(wish) });
}

QCoro::Task<ServiceResult<ShowResponse>> MessageService::change(
    QByteArray method, qint64 id, QString operation, Body body)
{
    return m_network->fetch<ShowResponse>({ .method = std::move(method),
        .path = pathOf(id) + "/" + operation,
        .body = std::move(body) });
}

}
