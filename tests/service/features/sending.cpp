#include "service/account.h"

namespace palindorvex::service {

namespace {

/// A message to more chats than this gets a short answer at once, and not a stream of its
/// deliveries.
constexpr int streamedChats = 60;

QList<int> recipients(const Json& body, const Messages& messages)
{
    if (const auto room = number(body, "chat_room_id"); room && messages.chatsOfRoom)
        return messages.chatsOfRoom(room);
    QList<int> chats;
    for (const auto& id : text(body, "chats").split(',', Qt::SkipEmptyParts))
        chats.append(id.toInt());
    return chats;
}

QString kindOf(const MediaFile& file, bool forceDocument)
{
    if (forceDocument)
        return "document";
    if (!file.kind.isEmpty())
        return file.kind;
    if (file.contentType == "image/gif")
        return "gif";
    const auto family = file.contentType.split('/').first();
    return family == "image" ? "photo"
        : family == "video"  ? "video"
        : family == "audio"  ? "audio"
                             : "document";
}

void attach(json::object& message, const MediaFile& file, const Json& body, const Media& media)
{
    message["type"] = toJsonString(kindOf(file, isTrue(body, "force_document")));
    message["path"] = toJsonString(file.path);
    message["file_url"] = toJsonString(media.addressOf(file.path));
    message["file_name"] = toJsonString(file.name);
    message["file_size"] = file.bytes.size();
}

void attachAlbum(json::object& message, const json::array& album, const Media& media)
{
    json::array items, types, names;
    for (const auto& item : album) {
        const auto* file = media.find(number(item, "media_id"));
        if (!file)
            continue;
        items.push_back(toJsonString(media.addressOf(file->path)));
        types.push_back(item.at("type"));
        names.push_back(toJsonString(file->name));
    }
    message["type"] = "album";
    message["album_items"] = items;
    message["album_item_types"] = types;
    message["album_item_names"] = names;
}

json::object written(const Json& body, const Media& media)
{
    json::object message { { "content", orNull(text(body, "content")) } };
    for (const auto* key : { "reply_to", "chat_room_id" }) {
        if (const auto id = number(body, key))
            message[key == std::string_view("reply_to") ? "reply_to_id" : key] = id;
    }
    if (const auto* poll = find(body, "poll"); poll && poll->is_object()) {
        message["type"] = "poll";
        message["poll"] = *poll;
    } else if (const auto* album = find(body, "album_items"); album && album->is_array()) {
        attachAlbum(message, album->get_array(), media);
    } else if (const auto* file = media.find(number(body, "media_id"))) {
        attach(message, *file, body, media);
    }
    return message;
}

/// The reason why the service doesn't accept the message; empty when it does.
QString objection(const Json& body, const QList<int>& chats, const Media& media)
{
    if (chats.isEmpty())
        return "دست‌کم یک چت را انتخاب کنید.";
    const auto mediaId = number(body, "media_id");
    if (mediaId && !media.find(mediaId))
        return "فایل پیوست پیدا نشد. دوباره بارگذاری‌اش کنید.";
    const auto message = written(body, media);
    if (!message.contains("type") && text(body, "content").trimmed().isEmpty())
        return "پیام خالی است.";
    return {};
}

Answer schedule(Account& account, const Json& body, const QList<int>& chats)
{
    const auto due = fromSolarHijri(text(body, "send_at"));
    if (!due.isValid() || due.moment() <= account.clock.now())
        return refused(422, "زمان ارسال باید در آینده باشد.");
    auto& added = account.messages.add(written(body, account.media));
    account.messages.setRecipients(added, chats);
    account.messages.schedule(added, due);
    return done("پیام زمان‌بندی شد.", added);
}

Answer progress(Account& account, int id)
{
    return { .headers
        = { { "Content-Type", "text/event-stream" }, { "Cache-Control", "no-cache" } },
        .stream = [&account, id](const std::shared_ptr<EventStream>& stream) {
            account.messages.watch(id,
                { [stream](const json::object& event) { stream->send(event); },
                    [stream] { stream->end(); } });
        } };
}

Answer queued(const json::object& message)
{
    return done("پیام در صف ارسال قرار گرفت.",
        Json { { "queued", true }, { "id", message.at("id") },
            { "platform_status", message.at("platform_status") } });
}

}

void serveSending(Account& account)
{
    /// The ids of messages by the `client_ref` that the client gave them, so that a repeated
    /// request sends nothing twice.
    const auto known = std::make_shared<QHash<QString, int>>();
    account.router.on("POST /api/v1/messages", [&account, known](const Request& request) {
        const auto body = request.json();
        const auto reference = text(body, "client_ref");
        if (known->contains(reference))
            return progress(account, known->value(reference));

        const auto chats = recipients(body, account.messages);
        if (const auto words = objection(body, chats, account.media); !words.isEmpty())
            return refused(422, words);
        if (!text(body, "send_at").isEmpty())
            return schedule(account, body, chats);

        auto& message = account.messages.add(written(body, account.media));
        account.messages.setRecipients(message, chats);
        const auto id = number(message, "id");
        if (!reference.isEmpty())
            known->insert(reference, id);
        const auto answer = chats.size() > streamedChats ? queued(message) : progress(account, id);
        account.messages.send(id);
        return answer;
    });
}

}
