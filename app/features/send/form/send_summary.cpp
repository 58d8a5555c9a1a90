/*
 * Builds the end of the form from a finished check: a line about the recipients, the rows of
 * problems and the label of the button. summarise() fills these independently from the same facts,
 * and nothing is kept between calls. The rows come from rowsOf(), which words each issue through
 * rowOf() and then adds what the check does not list as an issue.
 */
#include "features/send/form/send_summary.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/send/submission.h"

namespace palindorvex::send {

namespace {

using message::SendIssue;
using message::SendIssueKind;

// Words the excess as well as the limit: a value of 4200 against a limit of 4096 reads as 104
// over. The English half starts with a space and a verb because its subject, caption or text, is
// put in front at the end.
QString tooLong(const SendIssue& issue, const QString& names)
{
    const auto over = localizedDigits(issue.value - issue.limit);
    const auto most = localizedDigits(issue.limit);
    const auto persian = names + " " + over + " کاراکتر از حد مجاز بیشتره (حداکثر " + most + ")";
    const auto english
        = " is " + over + " characters too long for " + names + " (max " + most + ")";
    return issue.caption ? text("کپشن برای " + persian, "The caption" + english)
                         : text("متن برای " + persian, "The text" + english);
}

// Turns one issue into one row. Where dropping messengers would solve the problem, the issue's
// platforms also go into removable; an upload is the only kind marked as pending.
SummaryRow rowOf(const SendIssue& issue)
{
    const auto names = messengerNames(issue.platforms);
    const auto limit = localizedDigits(issue.limit);
    const auto value = localizedDigits(issue.value);
    switch (issue.kind) {
    case SendIssueKind::TextTooLong:
        return { .text = tooLong(issue, names), .removable = issue.platforms };
    case SendIssueKind::TooManyTotal:
        return { text("حداکثر " + limit + " چت در هر ارسال (" + value + " انتخاب شده)",
            "Up to " + limit + " chats per send (" + value + " selected)") };
    case SendIssueKind::TooManyOnPlatform:
        return { text("حداکثر " + limit + " چت در " + names + " (" + value + " انتخاب شده)",
            "Up to " + limit + " chats on " + names + " (" + value + " selected)") };
    case SendIssueKind::FileTooLarge:
        return { .text = text("حجم فایل برای " + names + " بیشتر از حد مجازه",
                     "The file is too large for " + names),
            .removable = issue.platforms };
    case SendIssueKind::Uploading:
        return { .text = text("در حال آپلود فایل…", "Uploading your file…"), .pending = true };
    case SendIssueKind::UploadFailed:
        return { text("فایل آپلود نشد؛ حذفش کن و دوباره امتحان کن.",
            "The file didn't upload. Remove it and try again.") };
    case SendIssueKind::AlbumFailed:
        return { text(
            "آپلود بعضی فایل‌ها ناموفق بود؛ حذفشون کن یا دوباره انتخاب کن.",
            "Some files didn't upload. Remove them or pick again.") };
    case SendIssueKind::PastTime:
        return { text("زمان ارسال باید بعد از الان باشه", "Pick a time in the future") };
    case SendIssueKind::Instagram:
        // This kind must come with its instagram detail set, as it is dereferenced without a
        // check.
        return { .text = issue.instagram->label(), .isAboutInstagram = true };
    case SendIssueKind::PollUnsupported:
        return { .text
            = text(names
                    + " نظرسنجی ندارد؛ این چت‌ها را از گیرنده‌ها بردارید",
                names + " can't receive polls; deselect these chats"),
            .removable = issue.platforms };
    }
    // The switch has no default, so a compiler can warn when a new kind is left out. A value that
    // matches no case ends here as an empty row.
    return {};
}

QList<SummaryRow> rowsOf(const SummaryFacts& facts)
{
    QList<SummaryRow> rows;
    for (const auto& issue : facts.check.issues)
        rows.append(rowOf(issue));
    // The controller's error shows only when the check found no issue, so a concrete problem takes
    // its place.
    if (rows.isEmpty() && !facts.error.isEmpty())
        rows.append({ facts.error });
    // Until the user has tried to send, an empty form is not reproached for being empty.
    if (facts.attempts == 0)
        return rows;
    // Only the first gap is named: with neither content nor chats, the row asks for content, and
    // the one about chats appears once there is some.
    if (!facts.check.hasContent)
        rows.append({ text("یه متن بنویس یا فایل اضافه کن", "Write something or add a file") });
    else if (facts.check.chatCount == 0)
        rows.append({ text("حداقل یه چت انتخاب کن", "Pick at least one chat") });
    return rows;
}

QString actionOf(const SummaryFacts& facts)
{
    if (facts.scheduled) {
        const auto when = facts.scheduleLabel;
        // A schedule that is switched on but has no time in words yet gets the bare label.
        return when.isEmpty()
            ? text("زمان‌بندی", "Schedule")
            : text("زمان‌بندی برای " + when, "Schedule for " + when);
    }
    const auto chats = localizedDigits(facts.check.chatCount);
    // No chats gives "Send", three give "Send to 3 chats".
    return facts.check.chatCount < 1
        ? text("ارسال", "Send")
        : text("ارسال به " + chats + " چت", "Send to " + chats + " chats");
}

}

SendSummary summarise(const SummaryFacts& facts)
{
    const auto chats = localizedDigits(facts.check.chatCount);
    const auto platforms = localizedDigits(facts.check.platformCount);
    const bool hasRecipients = facts.check.chatCount > 0;
    return { .recipients = hasRecipients
            ? text(chats + " چت در " + platforms + " پیام‌رسان",
                  chats + " chats on " + platforms + " messengers")
            : text("هنوز چتی انتخاب نکردی", "No chats selected yet"),
        .hasRecipients = hasRecipients,
        .rows = rowsOf(facts),
        .action = actionOf(facts) };
}

}
