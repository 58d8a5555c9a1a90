#include "features/message/sending/written_message.h"

#include "core/rich_text/markdown.h"
#include "core/text/digits.h"
#include "features/message/schedule/schedule.h"

#include <chrono>

namespace palindorvex::message {

namespace {

using namespace std::chrono_literals;

constexpr std::chrono::seconds longestLife = 7 * 24h;

/// In an order of their own, whatever that of the list is: an unchanged message stays the same.
QString chatsOf(const QList<SendMessagePlatform>& recipients)
{
    QList<qint64> ids;
    for (const auto& platform : recipients) {
        for (const auto& chat : platform.chats)
            ids.append(chat.id);
    }
    std::ranges::sort(ids);
    QStringList texts;
    for (const auto id : ids)
        texts.append(QString::number(id));
    return texts.join(',');
}

/// What is missing or damaged is empty, and the rest of the message still counts.
template <class Value> Value valueAt(const Json& json, const char* key)
{
    const auto* value = find(json, key);
    try {
        return value ? fromJson<Value>(*value) : Value();
    } catch (const ParseError&) {
        return {};
    }
}

/// Without their titles.
QList<SendMessagePlatform> recipientsOf(const QStringList& keys)
{
    QList<SendMessagePlatform> recipients;
    for (const auto& key : keys) {
        const auto messenger = key.section(':', 0, 0);
        if (recipients.isEmpty() || recipients.last().name != messenger)
            recipients.append({ .name = messenger });
        recipients.last().chats.append({ .id = key.section(':', 1).toLongLong() });
    }
    return recipients;
}

Json timeToJson(const WrittenTime& time)
{
    const auto day = toSolar(time.date());
    return boost::json::array { day.year, day.month, day.day, time.time().hour(),
        time.time().minute() };
}

/// Of year, month, day, hour and minute.
std::optional<WrittenTime> timeFrom(const QList<int>& parts)
{
    if (parts.size() != 5)
        return std::nullopt;
    const QDate day = fromSolar({ parts[0], parts[1], parts[2] });
    const QTime time(parts[3], parts[4]);
    return day.isValid() && time.isValid() ? std::optional(WrittenTime(day, time)) : std::nullopt;
}

bool isTooOld(const Json& json)
{
    const auto savedAt
        = QDateTime::fromString(valueAt<QString>(json, "saved_at"), Qt::ISODateWithMs);
    return !savedAt.isValid() || savedAt.secsTo(QDateTime::currentDateTime()) > longestLife.count();
}

}

QString WrittenMessage::kind() const
{
    return !poll.isEmpty()  ? "poll"
        : files.size() > 1  ? "album"
        : files.size() == 1 ? "document"
                            : "text";
}

bool WrittenMessage::isBlank() const
{
    return text.plainText().trimmed().isEmpty() && poll.isEmpty() && files.isEmpty()
        && (recipients.isEmpty() || chatRoomId);
}

StoreRequest storeRequest(const WrittenMessage& message)
{
    StoreRequest request;
    if (!message.poll.isEmpty()) {
        request.poll = message.poll.toJson();
    } else {
        request.content = quillDeltaToMarkdown(message.text);
        if (message.files.size() == 1) {
            request.mediaId = message.files.first().media->id;
            if (message.forceDocument)
                request.forceDocument = true;
        } else if (!message.files.isEmpty()) {
            request.albumItems.emplace();
            for (const auto& file : message.files)
                request.albumItems->append({ file.media->id, file.type });
        }
    }
    if (message.sendAt)
        request.sendAt = sendTimeText(*message.sendAt);
    if (!message.chatRoomId)
        request.chats = chatsOf(message.recipients);
    request.chatRoomId = message.chatRoomId;
    if (message.reply)
        request.replyTo = message.reply->id;
    const bool splitLong = message.splitLong || !message.poll.isEmpty();
    request.splitLongMessages = splitLong;
    request.splitLongCaptions = splitLong;
    request.applySignature = message.applySignature;
    request.applyReplacements = message.applyReplacements;
    return request;
}

Message plannedMessage(const WrittenMessage& message)
{
    Message planned { .sendAt = message.sendAt };
    if (!message.poll.isEmpty()) {
        planned.poll = message.poll.toJson();
    } else {
        planned.content = quillDeltaToMarkdown(message.text);
        if (message.files.size() == 1)
            planned.fileName = message.files.first().name;
        else
            for (const auto& file : message.files)
                planned.albumItemNames.append(file.name);
    }
    if (message.reply)
        planned.replyToId = message.reply->id;
    for (const auto& platform : message.recipients) {
        planned.chats.append({ platform.name });
        for (const auto& chat : platform.chats)
            planned.chats.last().chats.append({ .title = chat.title });
    }
    return planned;
}

Json storedMessage(const WrittenMessage& message)
{
    boost::json::object json { { "delta", toJson(message.text) },
        { "chats", toJson(chatKeys(message.recipients)) } };
    if (!message.poll.isEmpty())
        json["poll"] = message.poll.toJson();
    if (message.sendAt)
        json["schedule"] = timeToJson(*message.sendAt);
    json["chat_room_id"] = toJson(message.chatRoomId);
    json["reply"] = toJson(message.reply);
    json["apply_signature"] = toJson(message.applySignature);
    json["apply_replacements"] = toJson(message.applyReplacements);
    json["unsplit"] = !message.splitLong;
    json["problem"] = toJson(message.problem);
    json["had_files"] = message.lacksFiles || !message.files.isEmpty();
    json["had_poll"] = message.lacksPoll;
    json["saved_at"] = toJsonString(QDateTime::currentDateTime().toString(Qt::ISODateWithMs));
    return json;
}

std::optional<WrittenMessage> messageFromStored(const Json& json)
{
    const auto* text = find(json, "delta");
    if (!text || !text->is_array() || isTooOld(json))
        return std::nullopt;
    return WrittenMessage { .text = valueAt<RichText>(json, "delta"),
        .poll = valueAt<PollDraft>(json, "poll"),
        .recipients = recipientsOf(valueAt<QStringList>(json, "chats")),
        .chatRoomId = valueAt<std::optional<qint64>>(json, "chat_room_id"),
        .reply = valueAt<std::optional<Message>>(json, "reply"),
        .applySignature = valueAt<std::optional<bool>>(json, "apply_signature"),
        .applyReplacements = valueAt<std::optional<bool>>(json, "apply_replacements"),
        .splitLong = !valueAt<bool>(json, "unsplit"),
        .sendAt = timeFrom(valueAt<QList<int>>(json, "schedule")),
        .problem = valueAt<QString>(json, "problem"),
        .lacksFiles = valueAt<bool>(json, "had_files"),
        .lacksPoll = valueAt<bool>(json, "had_poll") };
}

}
