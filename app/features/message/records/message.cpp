#include "features/message/records/message.h"

#include "core/rich_text/markdown_view.h"

namespace palindorvex {

QByteArray Wire<QByteArray>::read(const Json& json)
{
    if (!json.is_array())
        throw ParseError("a list of bytes is due");
    QByteArray bytes;
    bytes.reserve(qsizetype(json.get_array().size()));
    for (const auto& byte : json.get_array())
        bytes.append(char(fromJson<quint8>(byte)));
    return bytes;
}

Json Wire<QByteArray>::write(const QByteArray& bytes)
{
    boost::json::array numbers;
    numbers.reserve(std::size_t(bytes.size()));
    for (const char byte : bytes)
        numbers.emplace_back(quint8(byte));
    return numbers;
}

}

namespace palindorvex::message {

bool PlatformStatus::canRetry() const
{
    return (status == Delivery::Failed || status == Delivery::Some)
        && (failures.isEmpty() || std::ranges::any_of(failures, &FailureDetail::retryable));
}

bool PlatformStatus::needsWhatsappConnection() const
{
    static const QStringList signs { "connection", "disconnect", "session", "اتصال", "نشست" };
    return name == "whatsapp" && std::ranges::any_of(failures, [](const FailureDetail& failure) {
        return std::ranges::any_of(signs, [&](const QString& sign) {
            return failure.failureReason.contains(sign, Qt::CaseInsensitive);
        });
    });
}

QString Message::preview() const
{
    const auto words = stripMarkdown(content);
    const auto* question = find(poll, "question");
    return words.isEmpty() && question && question->is_string() ? toQString(question->get_string())
                                                                : words;
}

bool Message::isTextLike() const
{
    return type == "text" || type == "location" || type == "contact" || type == "poll";
}

bool Message::hasPendingDelivery() const
{
    return !isCancelled && !canCancel
        && std::ranges::any_of(platformStatus, &PlatformStatus::isPending);
}

bool Message::hasRetryableDelivery() const
{
    return !isCancelled && !removalRequested && !canCancel && !isAttachmentExpired()
        && std::ranges::any_of(platformStatus, &PlatformStatus::canRetry);
}

bool Message::isAttachmentExpired(const WrittenTime& now) const
{
    constexpr qint64 kept = 3 * 24 * 60 * 60;
    const auto since = isCancelled ? createdAt : sendAt.value_or(createdAt);
    return !canCancel && !isTextLike() && since.secsTo(now) >= kept;
}

bool Message::canRemoveFromMessengers() const
{
    if (canCancel || isCancelled || removalRequested)
        return false;
    if (removedAt)
        return removalFailed() > 0;
    return std::ranges::any_of(platformStatus, [](const PlatformStatus& messenger) {
        return messenger.isPending() || messenger.status == Delivery::Success
            || messenger.status == Delivery::Some;
    });
}

}
