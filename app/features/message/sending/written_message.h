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
    /// What the file is: "photo", "video", "audio" or "document".
    QString type;
    /// Where the service keeps the file; nothing until it was uploaded.
    std::optional<media::Media> media;
    /// "voice" for a recorded note; otherwise empty.
    QString kind = {};
    bool operator==(const WrittenFile&) const = default;
};

/// A message as it was written, complete in itself: all that its form holds, and all that goes out.
struct WrittenMessage {
    RichText text;
    /// A poll goes out in place of the text and the files.
    PollDraft poll;
    /// The files that go with the message; several are an album.
    QList<WrittenFile> files;
    /// Whether the single file goes out as a document, and not as a photo or video.
    bool forceDocument = false;
    /// The messengers with chosen chats, and with these chats alone.
    QList<SendMessagePlatform> recipients;
    /// The room in which the message was written. The service knows its chats.
    std::optional<qint64> chatRoomId;
    std::optional<Message> reply;
    /// Whether the chats' signatures and text replacements apply. Without a value, the service
    /// decides.
    std::optional<bool> applySignature;
    std::optional<bool> applyReplacements;
    bool splitLong = true;
    /// When the message goes out; without a time, it goes out now.
    std::optional<WrittenTime> sendAt;

    // These are known of a message that is back in its form, or was stored.

    /// The name under which the message was sent; nothing when it never was.
    std::optional<ClientReference> reference;
    /// Why the message was not sent; empty when nobody has tried.
    QString problem;
    /// Whether the message had files that this device has not kept.
    bool lacksFiles = false;
    /// The names of the files that were not kept, until the user has been told.
    QStringList lostFiles = {};

    /// What the message is: "text", "document", "album" or "poll".
    QString kind() const;
    /// Whether there is a text, a poll or a file to send.
    bool hasContent() const;
    /// Whether the message has nothing that is worth keeping, not even recipients, a time or a
    /// reply.
    bool isBlank() const;
    /// Whether the message was sent before and nothing in it has changed since. Sent again, it
    /// keeps its reference.
    bool isUnchanged() const;
    bool operator==(const WrittenMessage&) const = default;
};

/// The message as the service takes it.
StoreRequest storeRequest(const WrittenMessage& message);
/// The names of the message's files, as the user knows them.
QStringList fileNames(const WrittenMessage& message);
/// The reference under which the message is sent: the one that it has, or a new one when it was
/// never sent or has changed since.
ClientReference referenceOf(const WrittenMessage& message);

/// The message as it is stored on this device. Files are stored without their bytes, and only those
/// that were uploaded.
Json storedMessage(const WrittenMessage& message);
/// Reads a stored message. Gives nothing when it is older than a week or can't be read. What is
/// damaged in it is left out.
std::optional<WrittenMessage> messageFromStored(const Json& json);
/// Reads one value of a stored message. A value that is missing or damaged is empty, and the rest
/// still counts.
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

/// Files are stored without their bytes.
template <> struct Schema<message::WrittenFile> {
    using File = message::WrittenFile;
    static constexpr auto name = "WrittenFile";
    static constexpr auto fields
        = std::tuple { required("name", &File::name), required("type", &File::type),
              required("media", &File::media), optional("kind", &File::kind) };
};

}
