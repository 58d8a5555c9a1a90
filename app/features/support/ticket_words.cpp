/*
 * Translates the service's codes for statuses and topics into labels, colours and icons, and
 * prepares times and leftover reply text for display. Nothing is kept between calls.
 */
#include "features/support/ticket_words.h"

#include "core/text/digits.h"
#include "core/text/direction.h"
#include "core/text/text.h"
#include "features/support/ticket.h"

namespace palindorvex::support {

TicketStatus TicketStatus::of(const QString& status)
{
    if (status.isEmpty())
        return {};
    if (status == "open")
        return { text("باز", "Open"), "#F97316" };
    if (status == "answered")
        return { text("پاسخ داده شده", "Answered"), "#11C68A" };
    // Takes in "closed" and also any status not named above. The colour is left invalid, which is
    // what makes isQuiet() true.
    return { text("بسته شده", "Closed"), {} };
}

QList<TicketTopic> TicketTopic::all()
{
    return {
        { TicketCategory::platformIssue,
            text("اتصال پیام‌رسان", "Messenger connection"), "link_off_rounded" },
        { TicketCategory::bugError, text("باگ و خطا", "Bug or error"), "bug_report_outlined" },
        { TicketCategory::payment, text("پرداخت و اشتراک", "Payment and plan"),
            "credit_card_outlined" },
        { TicketCategory::featureRequest, text("درخواست ویژگی", "Feature request"),
            "lightbulb_outlined" },
        { TicketCategory::generalQuestion, text("سؤال عمومی", "General question"),
            "help_outline_rounded" },
        { TicketCategory::other, text("سایر", "Other"), "more_horiz_rounded" },
    };
}

TicketTopic TicketTopic::of(const QString& category)
{
    const auto topics = all();
    const auto known = std::ranges::find(topics, category, &TicketTopic::category);
    // The fallback is taken by position, so "other" has to stay the last entry of all().
    return known == topics.end() ? topics.last() : *known;
}

QString dateAndTime(const QString& written)
{
    // A text of digits alone would be laid out from left to right.
    return inReadingDirection(localizedDigits(written));
}

QString writtenSince(const QString& sent, const QString& written)
{
    // With "Hi" sent, "Hi there" leaves " there", an unchanged "Hi" leaves nothing, and "Hello" is
    // kept whole.
    return written.startsWith(sent) ? written.sliced(sent.size()) : written;
}

}
