#pragma once

#include "core/rich_text/rich_text.h"
#include "features/media/media_service.h"
#include "features/message/poll/poll_draft.h"
#include "features/message/records/requests.h"
#include "features/message/records/send_platform.h"
#include "features/message/sending/client_reference.h"

namespace palindorvex::message {

/// A file that goes with a message.
struct WrittenFile {
    QString name;
    QByteArray bytes;
    /// "photo", "video", "audio" or "document".
    QString type;
    /// Where the service keeps it; nothing until it has it.
    std::optional<media::Media> media;
    /// "voice" for a recorded note.
    QString kind = {};
    bool operator==(const WrittenFile&) const = default;
};

/// A message as it was written, complete in itself: all that its form holds, and all that goes out.
struct WrittenMessage {
    RichText text;
    /// Goes out in place of the text and the files.
    PollDraft poll;
    /// Several are an album.
    QList<WrittenFile> files;
    /// The single file goes out as it is, not as a photo or video.
    bool forceDocument = false;
    /// The messengers with the chosen chats alone.
    QList<SendMessagePlatform> recipients;
    /// The room whose chats the recipients are; the service knows them itself.
    std::optional<qint64> chatRoomId;
    std::optional<Message> reply;
    /// Nothing leaves it to the service.
    std::optional<bool> applySignature;
    std::optional<bool> applyReplacements;
    bool splitLong = true;
    /// Nothing for a message that goes out now.
    std::optional<WrittenTime> sendAt;

    // What became of it before.

    /// Nothing for one that was never sent.
    std::optional<ClientReference> reference;
    /// Why it did not go out; empty when nobody has tried.
    QString problem;
    /// This device has not kept them.
    bool lacksFiles = false;
    bool lacksPoll = false;
    /// The names of those files, until the user has been told.
    QStringList lostFiles = {};

    /// "text", "document", "album" or "poll".
    QString kind() const;
    /// There is something to send.
    bool hasContent() const;
    /// There is nothing to keep of it.
    bool isBlank() const;
    /// It was sent before, and nothing in it has changed since.
    bool isUnchanged() const;
    bool operator==(const WrittenMessage&) const = default;
};

/// As the service takes it.
StoreRequest storeRequest(const WrittenMessage& message);
/// As the user knows them.
QStringList fileNames(const WrittenMessage& message);
/// No other message has it.
QString newName();
/// Its reference; a new one for a message that has none or has changed.
ClientReference referenceOf(const WrittenMessage& message);

/// As this device remembers it. Of a file that the service has, it keeps all but the bytes.
Json storedMessage(const WrittenMessage& message);
/// Nothing when it is older than a week or no message; what is damaged in it is left out.
std::optional<WrittenMessage> messageFromStored(const Json& json);
/// Something that was stored. What is missing or damaged is empty, and the rest still counts.
template <class Value> Value valueAt(const Json& stored, const char* key)
{
    const auto* value = find(stored, key);
    try {
        return value ? fromJson<Value>(*value) : Value();
    } catch (const ParseError&) {
        return {};
    }
}

}

namespace palindorvex {

/// Without the bytes.
template <> struct Schema<message::WrittenFile> {
    using File = message::WrittenFile;
    static constexpr auto name = "WrittenFile";
    static constexpr auto fields
        = std::tuple { required("name", &File::name), required("type", &File::type),
              required("media", &File::media), optional("kind", &File::kind) };
};

}
