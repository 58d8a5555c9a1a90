/*
 * Reduces the state of a sending to one headline for the outcome page. The SendingFacts
 * constructor first cleans the messenger rows, sums the counts and decides whether an error still
 * matters. sendingHeader() then tests those facts in a fixed order, from a lost answer through
 * unfinished and queued work to the final result, and the first match picks the icon, colour and
 * words.
 */
#include "features/send/outcome/sending_header.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/message/sending/immediate_send.h"

namespace palindorvex::send {

namespace {

using message::Delivery;

SendingHeader awaiting(const QString& icon, const QString& subtitle)
{
    return { icon, "tertiary", text("در انتظار نتیجه ارسال", "Awaiting delivery result"),
        subtitle };
}

/// How many messages were sent and how many failed; empty when none has failed, or when the numbers
/// are unknown.
QString totals(const SendingFacts& facts)
{
    // Three sent and one failed give "3 sent, 1 failed"; with no failures the callers fall back to
    // their own words.
    if (!facts.isCounted || !facts.failed)
        return {};
    const auto sent = localizedDigits(facts.sent);
    const auto failed = localizedDigits(facts.failed);
    return text(sent + " ارسال شد، " + failed + " ناموفق", sent + " sent, " + failed + " failed");
}

SendingHeader sending(const SendingFacts& facts)
{
    const auto count = localizedDigits(facts.rows.size());
    return { "send", "primary", text("در حال ارسال…", "Sending…"),
        text("در حال ارسال به " + count + " پیام‌رسان",
            "Sending to " + count + " messengers") };
}

SendingHeader partlySent(const SendingFacts& facts)
{
    // A messenger with a partial result of its own rules the totals out, and the general advice to
    // look at the details stands instead.
    const auto counts = facts.has(Delivery::Some) ? QString() : totals(facts);
    return {
        "warning", "tertiary", text("بخشی از ارسال انجام نشد", "Partly sent"),
        !counts.isEmpty()
            ? counts
            : text(
                  "بعضی پیام‌ها یا فایل‌های آلبوم ارسال نشدند. پیش از تلاش دوباره، جزئیات را بررسی کنید.",
                  "Some messages or album items were not delivered. Check the details before retrying.")
    };
}

SendingHeader sent(const SendingFacts& facts)
{
    const auto count = localizedDigits(facts.sent);
    return { "checkCircle", "success", text("ارسال شد", "Sent"),
        facts.isCounted
            ? text(count + " پیام ارسال شد", count + " messages delivered")
            : text("ارسال به چت‌های مقصد با موفقیت انجام شد.",
                  "Delivery to the destination chats completed successfully.") };
}

SendingHeader notSent(const SendingFacts& facts)
{
    // The reason is sought in steps: the error text if no messenger is marked as failed, then the
    // totals, then a general sentence. An error passed over here still reaches the page, because
    // SendingOutcome::errorText() hides it only when it equals the subtitle.
    QString reason = facts.has(Delivery::Failed) ? QString() : facts.errorText;
    if (reason.isEmpty())
        reason = totals(facts);
    if (reason.isEmpty())
        reason = text(
            "ارسال کامل نشد. جزئیات هر پیام‌رسان را بررسی کنید.",
            "Delivery did not complete. Check the details for each messenger.");
    return { "alert", "error", text("ارسال انجام نشد", "Not sent"), reason };
}

}

SendingFacts::SendingFacts(const message::SendingState& state)
    : rows(state.messengers)
    , isFinished(!state.isBeingSent())
    , isAwaiting(state.isUnclear())
{
    // Messengers that were not chosen must go first, or they would distort the counts and the
    // checks over all rows below.
    rows.removeIf([](const auto& row) { return row.status == Delivery::NotChosen; });
    // The service has no such message: nothing is under way anywhere.
    if (isFinished && !state.messageId
        && std::ranges::none_of(rows, [](const auto& row) { return row.status.has_value(); }))
        rows.clear();
    // The loaded message decides the type; before it is loaded, the kind from the state does.
    isCounted = (state.message ? state.message->type : state.kind) != "album";
    for (const auto& row : std::as_const(rows)) {
        // This tests that the numbers are present, not that they are above zero. One row without
        // them makes the whole count unknown, although the sums still take in what the other rows
        // report.
        isCounted = isCounted && row.successCount && row.failedCount;
        sent += row.successCount.value_or(0);
        failed += row.failedCount.value_or(0);
    }
    // all_of is true for an empty list, so without the first check a message with no rows would
    // pass as delivered everywhere.
    const bool hasReachedAll = !rows.isEmpty() && std::ranges::all_of(rows, [](const auto& row) {
        return row.status == Delivery::Success;
    });
    // The error is dropped while the outcome is open or once every messenger has succeeded, so a
    // later errorText means a finished sending that fell short.
    if (isFinished && !isAwaiting && !hasReachedAll)
        errorText = state.error;
}

bool SendingFacts::has(Delivery delivery) const
{
    return std::ranges::any_of(
        rows, [delivery](const auto& row) { return row.status == delivery; });
}

bool SendingFacts::isInFlight() const
{
    // A row without a status has not been heard from and counts as under way.
    return std::ranges::any_of(
        rows, [](const auto& row) { return !row.status || message::isInProgress(*row.status); });
}

SendingHeader sendingHeader(const SendingFacts& facts)
{
    if (facts.isAwaiting)
        return awaiting("help", message::lostAnswerNotice());
    if (!facts.isFinished)
        return sending(facts);
    // An error outweighs queued rows: with one present, the final verdicts below apply even if
    // some messenger is still waiting.
    if (facts.isInFlight() && facts.errorText.isEmpty())
        return awaiting("clock",
            text(
                "بعضی پیام‌ها هنوز در صف ارسال هستند. نتیجه نهایی در همین صفحه نمایش داده می‌شود.",
                "Some messages are still queued. Their final delivery status will appear here."));
    // An error text counts as a failure even if no row is marked so. Success beside Failed, or
    // beside an error, is therefore partly sent, while Failed alone is not sent.
    const bool hasFailed = facts.has(Delivery::Failed) || !facts.errorText.isEmpty();
    if (facts.has(Delivery::Some) || (hasFailed && facts.has(Delivery::Success)))
        return partlySent(facts);
    if (facts.rows.isEmpty() && facts.errorText.isEmpty())
        return awaiting("help", message::lostAnswerNotice());
    // When no messenger has taken the message, it was not sent.
    return facts.has(Delivery::Success) ? sent(facts) : notSent(facts);
}

}
