/*
 * Turns a messenger and the number of its chosen chats into the values that one list row shows.
 * messengerRow fills in the flags and ticks itself, and takes its texts from summaryOf and
 * sizeNoteOf. Nothing is kept between calls, so the same input gives an equal row.
 */
#include "features/compose/recipients/messenger_row.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/message/sending/send_rules.h"

namespace palindorvex::compose {

namespace {

/// The summary names the limit of chats once this share of it is chosen.
constexpr double nearLimit = 0.7;

QString summaryOf(const message::SendMessagePlatform& platform, int selected)
{
    // The status has three states: without a value the messenger is not connected, and false means
    // paused. The empty case must come first, since the next test reads the value.
    if (!platform.status)
        return text("متصل نیست", "Not connected");
    if (!*platform.status)
        return text("ارسال پیام متوقف است", "Sending is paused");
    const auto count = localizedDigits(platform.chats.size());
    if (!selected)
        return count + text(" چت", " chats");
    auto summary = localizedDigits(selected) + text(" از ", " of ") + count
        + text(" انتخاب شده", " selected");
    const int limit = message::rulesOf(platform.name).chats;
    // With a limit of 10, the limit is named from 7 chosen chats on, and not yet at 6.
    if (selected >= nearLimit * limit)
        summary += "، " + text("حداکثر ", "max ") + localizedDigits(limit);
    return summary;
}

QString sizeLabel(int kilobytes)
{
    if (kilobytes < 1024)
        return localizedDigits(kilobytes) + text(" کیلوبایت", " KB");
    // Rounds to whole megabytes: 1536 KB is 1.5 and reads as 2 MB.
    return localizedDigits(qRound(kilobytes / 1024.0)) + text(" مگابایت", " MB");
}

QString sizeNoteOf(const message::SendMessagePlatform& platform, const Attachment& attachment)
{
    if (!message::isTooLarge(platform, attachment.bytes, attachment.isVideo))
        return {};
    return text("فایل برای این پیام‌رسان بزرگه (حداکثر ",
               "File too large here (max ")
        + sizeLabel(*platform.uploadLimit(attachment.isVideo)) + ")";
}

}

MessengerRow messengerRow(const message::SendMessagePlatform& platform, int selected,
    const std::optional<Attachment>& attachment)
{
    MessengerRow row { .messenger = platform.name, .isOn = platform.status == true };
    row.isSelectable = row.isOn && !platform.chats.isEmpty();
    row.takesMessages = std::ranges::any_of(platform.chats, &message::SendMessageChat::canSend);
    // Zero is tested first, so that a messenger without chats is unchecked, although 0 also equals
    // its number of chats.
    row.ticks = !selected                   ? Qt::Unchecked
        : selected == platform.chats.size() ? Qt::Checked
                                            : Qt::PartiallyChecked;
    row.summary = summaryOf(platform, selected);
    row.isOverLimit = selected > message::rulesOf(platform.name).chats;
    if (attachment && row.isSelectable)
        row.sizeNote = sizeNoteOf(platform, *attachment);
    return row;
}

}
