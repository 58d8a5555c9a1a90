#include "features/message/sending/written_message.h"

#include "core/network/service_clock.h"
#include "core/rich_text/markdown.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/message/schedule/schedule.h"

#include <QCryptographicHash>
#include <QUuid>

#include <chrono>

namespace palindorvex::message {

namespace {

using namespace std::chrono_literals;

constexpr std::chrono::seconds longestLife = 7 * 24h;

/// The ids of the chats, sorted: however the list of chats is ordered, an unchanged message has the
/// same digest.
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

/// The messengers and chats from their stored keys and titles. The service names chats by their
/// titles, so a lost message is found by them.
QList<SendMessagePlatform> recipientsOf(const QStringList& keys, const QStringList& titles)
{
    QList<SendMessagePlatform> recipients;
    for (qsizetype i = 0; i < keys.size(); ++i) {
        const auto messenger = keys[i].section(':', 0, 0);
        if (recipients.isEmpty() || recipients.last().name != messenger)
            recipients.append({ .name = messenger });
        recipients.last().chats.append(
            { .id = keys[i].section(':', 1).toLongLong(), .title = titles.value(i) });
    }
    return recipients;
}

QStringList titlesOf(const QList<SendMessagePlatform>& recipients)
{
    QStringList titles;
    for (const auto& platform : recipients) {
        for (const auto& chat : platform.chats)
            titles.append(chat.title);
    }
    return titles;
}

bool hasAllFiles(const WrittenMessage& message)
{
    return std::ranges::all_of(
        message.files, [](const WrittenFile& file) { return file.media.has_value(); });
}

/// A hash of all that goes out. Empty for a message that can't be sent, as a file is missing.
QString digestOf(const WrittenMessage& message)
{
    if (!hasAllFiles(message) && message.poll.isEmpty())
        return {};
    const auto request = toBytes(toJson(storeRequest(message)));
    return QString::fromLatin1(
        QCryptographicHash::hash(request, QCryptographicHash::Sha256).toHex());
}

Json timeToJson(const WrittenTime& time)
{
    const auto day = toSolar(time.date());
    return boost::json::array { day.year, day.month, day.day, time.time().hour(),
        time.time().minute() };
}

/// A time that was stored as year, month, day, hour and minute.
std::optional<WrittenTime> timeFrom(const QList<int>& parts)
{
    if (parts.size() != 5)
        return std::nullopt;
    const QDate day = fromSolar({ parts[0], parts[1], parts[2] });
    const QTime time(parts[3], parts[4]);
    return day.isValid() && time.isValid() ? std::optional(WrittenTime(day, time)) : std::nullopt;
}

/// Whether the message is forgotten, as nobody has gone on writing it for so long. One that was
/// sent stays until the user knows what became of it.
bool isTooOld(const Json& json)
{
    if (valueAt<std::optional<ClientReference>>(json, "reference"))
        return false;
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

bool WrittenMessage::hasContent() const
{
    return !text.plainText().trimmed().isEmpty() || !poll.isEmpty() || !files.isEmpty();
}

bool WrittenMessage::isBlank() const
{
    return !hasContent() && !lacksFiles && !sendAt && !reply
        && (chatRoomId || recipients.isEmpty());
}

bool WrittenMessage::isUnchanged() const
{
    return reference && !reference->digest.isEmpty() && reference->digest == digestOf(*this);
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

QStringList fileNames(const WrittenMessage& message)
{
    QStringList names;
    for (const auto& file : message.files)
        names.append(file.kind == "voice" ? text("پیام صوتی", "Voice message") : file.name);
    return names;
}

ClientReference referenceOf(const WrittenMessage& message)
{
    if (message.isUnchanged())
        return *message.reference;
    return { .name = QUuid::createUuid().toString(QUuid::WithoutBraces),
        .digest = digestOf(message),
        .since = serviceTime().toLocalTime(),
        .postedAt = QDateTime::currentDateTime() };
}

Json storedMessage(const WrittenMessage& message)
{
    boost::json::object json { { "delta", toJson(message.text) },
        { "chats", toJson(chatKeys(message.recipients)) },
        { "titles", toJson(titlesOf(message.recipients)) } };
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
    const bool keepsFiles = hasAllFiles(message);
    json["files"] = toJson(keepsFiles ? message.files : QList<WrittenFile>());
    json["force_document"] = message.forceDocument;
    json["had_files"] = message.lacksFiles || !keepsFiles;
    json["lost_files"] = toJson(keepsFiles ? message.lostFiles : fileNames(message));
    json["reference"] = toJson(message.reference);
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
        .files = valueAt<QList<WrittenFile>>(json, "files"),
        .forceDocument = valueAt<bool>(json, "force_document"),
        .recipients
        = recipientsOf(valueAt<QStringList>(json, "chats"), valueAt<QStringList>(json, "titles")),
        .chatRoomId = valueAt<std::optional<qint64>>(json, "chat_room_id"),
        .reply = valueAt<std::optional<Message>>(json, "reply"),
        .applySignature = valueAt<std::optional<bool>>(json, "apply_signature"),
        .applyReplacements = valueAt<std::optional<bool>>(json, "apply_replacements"),
        .splitLong = !valueAt<bool>(json, "unsplit"),
        .sendAt = timeFrom(valueAt<QList<int>>(json, "schedule")),
        .reference = valueAt<std::optional<ClientReference>>(json, "reference"),
        .problem = valueAt<QString>(json, "problem"),
        .lacksFiles = valueAt<bool>(json, "had_files"),
        .lostFiles = valueAt<QStringList>(json, "lost_files") };
}

}
