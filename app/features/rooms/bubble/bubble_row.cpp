#include "features/rooms/bubble/bubble_row.h"

#include "core/design/messengers.h"
#include "core/rich_text/markdown.h"
#include "core/rich_text/markdown_view.h"
#include "core/text/digits.h"
#include "core/text/persian_format.h"
#include "core/text/text.h"
#include "features/message/schedule/scheduled_when.h"

namespace palindorvex::rooms {

namespace {

struct Kind {
    const char* type;
    const char* icon;
    const char* persian;
    const char* english;

    QString label() const { return palindorvex::text(persian, english); }
};

constexpr Kind kinds[] = {
    { "text", "", "متن", "Text" },
    { "photo", "image_rounded", "عکس", "Photo" },
    { "video", "videocam_rounded", "ویدیو", "Video" },
    { "audio", "music_note_rounded", "صوت", "Audio" },
    { "voice", "mic_rounded", "پیام صوتی", "Voice message" },
    { "document", "description_rounded", "سند", "Document" },
    { "gif", "gif_box_rounded", "گیف", "GIF" },
    { "sticker", "emoji_emotions_rounded", "استیکر", "Sticker" },
    { "location", "location_on_rounded", "موقعیت مکانی", "Location" },
    { "contact", "person_rounded", "مخاطب", "Contact" },
    { "poll", "bar_chart_rounded", "نظرسنجی", "Poll" },
    { "album", "photo_library_rounded", "آلبوم", "Album" },
    { "unknown", "help_outline_rounded", "این پیام پشتیبانی نمی‌شود",
        "This message isn't supported" },
};

const Kind& kindOf(const QString& type)
{
    const auto* known = std::ranges::find(kinds, type, &Kind::type);
    return known == std::end(kinds) ? *std::prev(known) : *known;
}

QString cancelledWords(const QList<DeliveryMark>& marks)
{
    QStringList names;
    for (const auto& mark : marks) {
        if (mark.isTargeted)
            names.append(getPlatformName(mark.messenger));
    }
    const auto all = names.join("، ");
    return names.isEmpty() ? text("ارسال این پیام لغو شد", "This message was cancelled")
                           : text("ارسال برای " + all + " لغو شد", "Cancelled for " + all);
}

QString removedWords(int failed)
{
    if (failed == 0)
        return text(
            "حذف‌شده از پیام‌رسان‌ها", "Deleted from the messengers");
    const auto count = localizedDigits(failed);
    return text("حذف‌شده از پیام‌رسان‌ها، " + count + " چت حذف نشد",
        "Deleted from the messengers, but not from " + count + " chats");
}

QList<BubbleBanner> bannersOf(const message::Message& message, const QList<DeliveryMark>& marks)
{
    QList<BubbleBanner> banners;
    if (message.isCancelled)
        banners.append({ "cancel_outlined", cancelledWords(marks) });
    else if (message.canCancel)
        banners.append({ "schedule_send_rounded",
            text("زمان‌بندی‌شده برای ", "Scheduled for ")
                + message::scheduledWhenLabel(message.sendAt.value_or(message.createdAt)),
            BubbleBanner::Waiting });
    if (message.removedAt)
        banners.append({ "delete_sweep_rounded", removedWords(message.removalFailed()),
            message.removalFailed() ? BubbleBanner::Danger : BubbleBanner::Quiet,
            message.hasRemovalDetails() ? "removal" : "" });
    else if (message.isRemovalPending())
        banners.append({ "delete_sweep_rounded",
            text("در حال حذف از پیام‌رسان‌ها",
                "Being deleted from the messengers"),
            BubbleBanner::Danger });
    if (const int missed = message.editNotApplied(); missed && !message.removedAt) {
        const auto count = localizedDigits(missed);
        banners.append({ "edit_off_rounded",
            text("در " + count + " چت ویرایش نشد", "Not edited in " + count + " chats"),
            BubbleBanner::Waiting, "edit" });
    }
    return banners;
}

QString contentOf(const message::Message& message, const QString& kind)
{
    if (kind == "text")
        return {};
    const bool isSound = kind == "voice" || kind == "audio";
    const bool isEmpty = (isSound && message.fileUrl.isEmpty())
        || (kind == "album" && message.albumItems.isEmpty());
    // A file that the service has deleted is not unsupported: its own content says that it is gone.
    return kind == "unknown" || (isEmpty && !message.isAttachmentExpired()) ? "unsupported" : kind;
}

DeliveryState stateIn(const message::Message& message, const QStringList& roomMessengers)
{
    if (message.isCancelled)
        return DeliveryState::Cancelled;
    if (message.canCancel)
        return DeliveryState::Scheduled;
    QList<message::Delivery> deliveries;
    for (const auto& messenger : message.platformStatus) {
        if (roomMessengers.contains(messenger.name))
            deliveries.append(messenger.status);
    }
    return overallState(deliveries);
}

QString spokenWords(const BubbleRow& row, const QString& content)
{
    QStringList words;
    if (row.kind != "text")
        words.append(kindOf(row.kind).label());
    if (const auto plain = stripMd(content); !plain.isEmpty())
        words.append(plain);
    words << row.time << labelOf(row.state);
    return words.join("، ");
}

QuotedMessage quote(
    qint64 id, const QString& content, const QString& type, const QString& fileUrl, bool isDeleted)
{
    const auto& kind = kindOf(type);
    const auto words = stripMarkdown(content);
    const bool isPicture = type == "photo" || type == "gif";
    return { id, words.isEmpty() ? kind.label() : words, kind.icon, isPicture ? fileUrl : QString(),
        isDeleted };
}

}

QuotedMessage quoted(const message::ReplyPreview& message)
{
    return quote(message.id, message.content, message.type, message.fileUrl, message.deleted);
}

QuotedMessage quoted(const message::Message& message)
{
    return quote(message.id, message.content, message.type, message.fileUrl, false);
}

QString kindLabel(const QString& type) { return kindOf(type).label(); }

QString kindIcon(const QString& type) { return kindOf(type).icon; }

bool canRetry(const message::Message& message, const QStringList& roomMessengers)
{
    return !message.removedAt && message.hasRetryableDelivery()
        && std::ranges::any_of(message.platformStatus, [&](const auto& messenger) {
               return roomMessengers.contains(messenger.name) && messenger.canRetry();
           });
}

BubbleRow bubbleRow(const message::Message& message, const QStringList& roomMessengers)
{
    BubbleRow row { .id = message.id, .message = message };
    row.kind = kindOf(message.type).type;
    row.carries = contentOf(message, row.kind);
    // The `content` of these kinds is no text for the reader: it holds the
    // coordinates, the number or the question.
    if (row.kind != "location" && row.kind != "contact" && row.kind != "poll")
        row.content = messageText(message.content);
    const auto time = message.createdAt.time();
    row.time = faClock(time.hour(), time.minute());
    row.state = stateIn(message, roomMessengers);
    row.isScheduled = message.canCancel;
    row.isEdited = message.editedAt.has_value();
    row.isExpired = message.isAttachmentExpired();
    row.canRetry = canRetry(message, roomMessengers);
    const auto marks = marksOf(message, roomMessengers);
    row.banners = bannersOf(message, marks);
    if (!message.removedAt)
        row.marks = marks;
    if (message.replyMessage)
        row.quoted = quoted(*message.replyMessage);
    row.spoken = spokenWords(row, message.content);
    return row;
}

BubbleRow pendingRow(const message::Outgoing& outgoing, const QDateTime& since)
{
    const auto& written = outgoing.written();
    const auto& state = outgoing.state();
    const bool isPoll = !written.poll.isEmpty();
    const auto content = isPoll ? written.poll.question : quillDeltaToMarkdown(written.text);
    BubbleRow row { .id = state.messageId };
    row.isPending = true;
    if (isPoll) {
        row.message = message::Message { .type = "poll", .poll = written.poll.toJson() };
        row.kind = row.carries = "poll";
    } else {
        row.content = messageText(content);
        row.carries = written.files.isEmpty() ? "" : "files";
    }
    row.isScheduled = written.sendAt.has_value();
    row.time = faClock(since.time().hour(), since.time().minute());
    if (written.reply)
        row.quoted = quoted(*written.reply);
    if (state.step == message::SendStep::LookedFor || state.step == message::SendStep::Refused) {
        row.state = state.isUnclear() ? DeliveryState::Sending : DeliveryState::Failed;
        row.banners = { { "error_outline_rounded", state.error, BubbleBanner::Danger } };
    } else if (row.isScheduled) {
        row.state = DeliveryState::Scheduled;
    } else {
        QList<message::Delivery> deliveries;
        for (const auto& messenger : state.messengers)
            deliveries.append(messenger.status.value_or(message::Delivery::Pending));
        row.marks = liveMarks(state.messengers);
        row.state = deliveries.isEmpty() && state.isBeingSent() ? DeliveryState::Sending
                                                                : overallState(deliveries);
    }
    row.spoken = spokenWords(row, content);
    return row;
}

QString dayLabel(const WrittenTime& time, QDate today)
{
    const auto date = time.date();
    if (date == today)
        return text("امروز", "Today");
    if (date == today.addDays(-1))
        return text("دیروز", "Yesterday");
    const auto day = toSolar(date);
    const auto label = localizedDigits(day.day) + " " + solarMonthName(day.month);
    return day.year == toSolar(today).year ? label : label + " " + localizedDigits(day.year);
}

}
