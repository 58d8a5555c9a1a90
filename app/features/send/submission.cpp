#include "features/send/submission.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::send {

namespace {

using message::SendIssue;
using message::SendIssueKind;

QString objection(const SendIssue& issue)
{
    const auto names = messengerNames(issue.platforms);
    const auto value = localizedDigits(issue.value);
    const auto limit = localizedDigits(issue.limit);
    switch (issue.kind) {
    case SendIssueKind::TextTooLong:
        return text(
            "متن برای " + names + " از حد مجاز بیشتره (" + value + " از " + limit + " کاراکتر).",
            "Too long for " + names + " (" + value + " / " + limit + " characters).");
    case SendIssueKind::UploadFailed:
        return text(
            "بارگذاری انجام نشد. لطفاً دوباره تلاش کنید.", "Upload failed. Please try again.");
    case SendIssueKind::PollUnsupported:
        return text(names
                + " نظرسنجی ندارد؛ این چت‌ها را از گیرنده‌ها بردارید",
            names + " can't receive polls; deselect these chats");
    case SendIssueKind::TooManyTotal:
        return text("حداکثر " + limit + " چت می‌تونی انتخاب کنی (" + value
                + " انتخاب شده).",
            "You can pick up to " + limit + " chats (" + value + " selected).");
    case SendIssueKind::TooManyOnPlatform:
        return text("از " + names + " حداکثر " + limit
                + " چت می‌تونی انتخاب کنی (" + value + " انتخاب شده).",
            "Up to " + limit + " chats on " + names + " (" + value + " selected).");
    case SendIssueKind::Instagram:
        return issue.instagram->label();
    case SendIssueKind::FileTooLarge:
        return text("فایل برای " + names
                + " بزرگه؛ فایل کوچک‌تری انتخاب کن یا این پیام‌رسان رو از انتخاب خارج کن.",
            "The file is too large for " + names + ". Pick a smaller file or remove them.");
    case SendIssueKind::AlbumFailed:
        return text(
            "آپلود بعضی فایل‌ها ناموفق بود؛ حذفشون کن یا دوباره انتخاب کن.",
            "Some files didn't upload. Remove them or pick again.");
    case SendIssueKind::Uploading:
    case SendIssueKind::PastTime:
        break;
    }
    return {};
}

/// The words for the message's first issue of one of these kinds; empty when it has none.
QString firstOf(std::initializer_list<SendIssueKind> kinds, const QList<SendIssue>& issues)
{
    for (const auto kind : kinds) {
        const auto issue = std::ranges::find(issues, kind, &SendIssue::kind);
        if (issue != issues.end())
            return objection(*issue);
    }
    return {};
}

QString uploading(const message::SendFacts& facts)
{
    if (facts.albumUploading)
        return text(
            "هنوز فایل‌ها در حال آپلودن…", "Still uploading files…");
    if (facts.fileUploading)
        return text(
            "لطفاً منتظر بمانید تا بارگذاری کامل شود.", "Please wait for the upload to complete.");
    return {};
}

}

QString objectionTo(const message::SendFacts& facts)
{
    using enum SendIssueKind;
    const auto check = evaluateSend(facts);
    if (!check.hasContent)
        return text(
            "لطفاً یک متن وارد کنید یا یک فایل آپلود کنید.", "Please enter text or upload a file.");
    for (const auto& words : { firstOf({ TextTooLong }, check.issues), uploading(facts),
             firstOf({ UploadFailed }, check.issues) }) {
        if (!words.isEmpty())
            return words;
    }
    if (check.chatCount == 0)
        return text("حداقل یک چت را انتخاب کنید.", "Select at least one chat.");
    return firstOf(
        { PollUnsupported, TooManyTotal, TooManyOnPlatform, Instagram, FileTooLarge, AlbumFailed },
        check.issues);
}

QString messengerNames(const QStringList& messengers)
{
    QStringList names;
    for (const auto& messenger : messengers)
        names.append(getPlatformName(messenger));
    return names.join("، ");
}

}
