#pragma once

#include "common/answer.h"
#include "features/message/records/delivery.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::message {

// In these records, a text or list that the service leaves out is empty.

/// A chat that the message did not reach.
struct FailureDetail {
    QString title;
    QString failureReason;
    bool retryable = true;
    bool operator==(const FailureDetail&) const = default;
};

/// How the message fares on one messenger.
struct PlatformStatus {
    /// The messenger's key.
    QString name;
    Delivery status = Delivery::NotChosen;
    QList<FailureDetail> failures;

    bool isPending() const { return isInProgress(status); }
    /// Whether it may help to send the message again to the chats that it did not reach.
    bool canRetry() const;
    /// Whether WhatsApp has failed because the device is no longer linked.
    bool needsWhatsappConnection() const;
    bool operator==(const PlatformStatus&) const = default;
};

struct PlatformChat {
    QString title;
    QString type;
    Delivery status = Delivery::NotChosen;
    QString avatarUrl;
    bool operator==(const PlatformChat&) const = default;
};

/// The chats of one messenger that the message goes to.
struct PlatformChatIndex {
    QString name;
    QList<PlatformChat> chats;
    bool operator==(const PlatformChatIndex&) const = default;
};

/// The message that another one answers.
struct ReplyPreview {
    qint64 id = 0;
    bool deleted = false;
    QString content;
    QString type = "text";
    QString fileUrl;
    bool operator==(const ReplyPreview&) const = default;
};

struct EditFailure {
    QString title;
    QString reason;
    /// Whether the messenger can't edit messages in this chat.
    bool unsupported = false;
    bool operator==(const EditFailure&) const = default;
};

/// What an edit did on one messenger: the numbers of chats, and why it failed in some.
struct MessageEditResult {
    int edited = 0;
    int failed = 0;
    int unsupported = 0;
    QList<EditFailure> failures;
    bool operator==(const MessageEditResult&) const = default;
};

struct RemovalFailure {
    QString title;
    QString reason;
    bool operator==(const RemovalFailure&) const = default;
};

/// What a deletion did on one messenger: the numbers of chats, and why it failed in some.
struct MessageRemoval {
    int deleted = 0;
    int failed = 0;
    int unsupported = 0;
    QList<RemovalFailure> failures;
    bool operator==(const MessageRemoval&) const = default;
};

/// One value for each messenger that has any, in the service's order.
template <class Value> struct ByMessenger : QList<std::pair<QString, Value>> {
    using QList<std::pair<QString, Value>>::QList;

    int sum(int Value::* count) const
    {
        int sum = 0;
        for (const auto& [messenger, value] : *this)
            sum += value.*count;
        return sum;
    }
};

/// A message as the service keeps it: what was written, where it goes and how far it has got.
struct Message {
    Q_GADGET
    QML_VALUE_TYPE(message)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString content MEMBER content)
    Q_PROPERTY(QString preview READ preview)
    Q_PROPERTY(QString type MEMBER type)
    Q_PROPERTY(QString status MEMBER status)
    Q_PROPERTY(bool canCancel MEMBER canCancel)
    Q_PROPERTY(bool canRetry READ hasRetryableDelivery)
    Q_PROPERTY(bool canRemove READ canRemoveFromMessengers)
public:
    qint64 id = 0;
    /// The text, in the service's markdown.
    QString content;
    /// The attachment's path in the service's store, its address, its name and its size in bytes.
    QString path;
    QString fileUrl;
    QString fileName;
    std::optional<qint64> fileSize;
    /// The attachment itself, once it was downloaded.
    QByteArray file;
    /// What the message is: "text", "photo", "video", "audio", "voice", "document", "gif",
    /// "sticker", "location", "contact", "poll" or "album".
    QString type;
    /// Who sent the message: "auto" means a forwarding rule, "scheduled" a plan, "news" a watch,
    /// and anything else the user.
    QString status;
    /// When the message goes out, if it was planned. This and the other times are shown as written,
    /// in the zone of their text.
    std::optional<WrittenTime> sendAt;
    bool isCancelled = false;
    /// Whether the message still waits for its time, and can be cancelled.
    bool canCancel = false;
    QList<PlatformStatus> platformStatus;
    /// The album's addresses, kinds and names, item by item.
    QStringList albumItems;
    QStringList albumItemTypes;
    QList<std::optional<QString>> albumItemNames;
    /// The poll, with "question", "options" and "multiple"; null when there is none.
    Json poll;
    QList<PlatformChatIndex> chats;
    std::optional<qint64> replyToId;
    std::optional<WrittenTime> removedAt;
    ByMessenger<MessageRemoval> removal;
    bool removalRequested = false;
    std::optional<WrittenTime> editedAt;
    ByMessenger<MessageEditResult> edit;
    std::optional<ReplyPreview> replyMessage;
    WrittenTime createdAt;

    /// The text in one line, without its markdown, or a poll's question. Empty if there is neither.
    QString preview() const;
    /// Whether the message has no file, so that its text is no caption.
    bool isTextLike() const;
    bool hasPendingDelivery() const;
    bool hasRetryableDelivery() const;
    /// Whether the service has deleted the attachment, as it does after three days. The message
    /// can't go out again without it.
    bool isAttachmentExpired(const WrittenTime& now = QDateTime::currentDateTime()) const;

    bool canRemoveFromMessengers() const;
    /// Whether the message waits to be deleted from the messengers, until the service has stopped
    /// sending it.
    bool isRemovalPending() const { return removalRequested && !removedAt; }
    bool hasRemovalDetails() const { return removedAt && !removal.isEmpty(); }
    int removalFailed() const { return removal.sum(&MessageRemoval::failed); }
    int editFailed() const { return edit.sum(&MessageEditResult::failed); }
    /// How many chats still show the text from before the edit.
    int editNotApplied() const { return editFailed() + edit.sum(&MessageEditResult::unsupported); }

    bool operator==(const Message&) const = default;
};

using ShowResponse = Answer<Message, StatusKey::DefaultsToTrue>;
using IndexResponse = Answer<Page<Message>, StatusKey::DefaultsToTrue>;

}

namespace palindorvex {

/// In JSON, bytes are a list of numbers from 0 to 255.
template <> struct Wire<QByteArray> {
    static QByteArray read(const Json& json);
    static Json write(const QByteArray& bytes);
    static QString text(const QByteArray& bytes) { return QString("%1 bytes").arg(bytes.size()); }
};

/// In JSON, this is an object with the messengers' keys. Anything else counts as empty, and an
/// entry that is no object is passed over.
template <class Value> struct Wire<message::ByMessenger<Value>> {
    using Values = message::ByMessenger<Value>;

    static Values read(const Json& json)
    {
        Values values;
        if (!json.is_object())
            return values;
        for (const auto& [messenger, value] : json.get_object()) {
            if (value.is_object())
                values.append({ toQString(messenger), fromJson<Value>(value) });
        }
        return values;
    }
    static Json write(const Values& values)
    {
        boost::json::object object;
        for (const auto& [messenger, value] : values)
            object[messenger.toStdString()] = toJson(value);
        return object;
    }
    static QString text(const Values& values)
    {
        QStringList texts;
        for (const auto& [messenger, value] : values)
            texts.append(messenger + ": " + toText(value));
        return "{" + texts.join(", ") + "}";
    }
};

template <> struct Schema<message::FailureDetail> {
    using Failure = message::FailureDetail;
    static constexpr auto name = "FailureDetail";
    static constexpr auto fields = std::tuple { required("title", &Failure::title),
        optional("failure_reason", &Failure::failureReason),
        optional("retryable", &Failure::retryable) };
};

template <> struct Schema<message::PlatformStatus> {
    using Status = message::PlatformStatus;
    static constexpr auto name = "PlatformStatus";
    static constexpr auto fields = std::tuple { required("name", &Status::name),
        required("status", &Status::status), optional("failures", &Status::failures) };
};

template <> struct Schema<message::PlatformChat> {
    using Chat = message::PlatformChat;
    static constexpr auto name = "PlatformChat";
    static constexpr auto fields
        = std::tuple { required("title", &Chat::title), required("type", &Chat::type),
              required("status", &Chat::status), optional("avatar_url", &Chat::avatarUrl) };
};

template <> struct Schema<message::PlatformChatIndex> {
    using Index = message::PlatformChatIndex;
    static constexpr auto name = "PlatformChatIndex";
    static constexpr auto fields
        = std::tuple { required("name", &Index::name), optional("chats", &Index::chats) };
};

template <> struct Schema<message::ReplyPreview> {
    using Reply = message::ReplyPreview;
    static constexpr auto name = "ReplyPreview";
    static constexpr auto fields = std::tuple { required("id", &Reply::id),
        optional("deleted", &Reply::deleted), optional("content", &Reply::content),
        optional("type", &Reply::type), optional("file_url", &Reply::fileUrl) };
};

template <> struct Schema<message::EditFailure> {
    using Failure = message::EditFailure;
    static constexpr auto name = "EditFailure";
    static constexpr auto fields = std::tuple { optional("title", &Failure::title),
        optional("reason", &Failure::reason), optional("unsupported", &Failure::unsupported) };
};

template <> struct Schema<message::MessageEditResult> {
    using Result = message::MessageEditResult;
    static constexpr auto name = "MessageEditResult";
    static constexpr auto fields = std::tuple { optional("edited", &Result::edited),
        optional("failed", &Result::failed), optional("unsupported", &Result::unsupported),
        optional("failures", &Result::failures) };
};

template <> struct Schema<message::RemovalFailure> {
    using Failure = message::RemovalFailure;
    static constexpr auto name = "RemovalFailure";
    static constexpr auto fields
        = std::tuple { optional("title", &Failure::title), optional("reason", &Failure::reason) };
};

template <> struct Schema<message::MessageRemoval> {
    using Removal = message::MessageRemoval;
    static constexpr auto name = "MessageRemoval";
    static constexpr auto fields = std::tuple { optional("deleted", &Removal::deleted),
        optional("failed", &Removal::failed), optional("unsupported", &Removal::unsupported),
        optional("failures", &Removal::failures) };
};

template <> struct Schema<message::Message> {
    using Message = message::Message;
    static constexpr auto name = "Message";
    static constexpr auto fields = std::tuple {
        required("id", &Message::id),
        optional("content", &Message::content),
        optional("path", &Message::path),
        optional("file_url", &Message::fileUrl),
        optional("file_name", &Message::fileName),
        optional("file_size", &Message::fileSize),
        optional("file", &Message::file),
        required("type", &Message::type),
        required("status", &Message::status),
        optional("send_at", &Message::sendAt),
        optional("is_cancelled", &Message::isCancelled),
        optional("can_cancel", &Message::canCancel),
        required("platform_status", &Message::platformStatus),
        optional("album_items", &Message::albumItems),
        optional("album_item_types", &Message::albumItemTypes),
        optional("album_item_names", &Message::albumItemNames),
        optional("poll", &Message::poll),
        optional("chats", &Message::chats),
        optional("reply_to_id", &Message::replyToId),
        optional("removed_at", &Message::removedAt),
        optional("removal", &Message::removal),
        optional("removal_requested", &Message::removalRequested),
        optional("edited_at", &Message::editedAt),
        optional("edit", &Message::edit),
        optional("reply_message", &Message::replyMessage),
        required("created_at", &Message::createdAt),
    };
};

}
