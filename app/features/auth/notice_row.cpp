#include "features/auth/notice_row.h"

#include "core/text/text.h"

namespace palindorvex::auth {

namespace {

QString failedTitle(const AuthIssue& issue)
{
    return issue.duringVerify ? text("ورود انجام نشد", "Couldn't sign in")
                              : text("ارسال کد انجام نشد", "Couldn't send the code");
}

}

NoticeRow noticeOf(const AuthIssue& issue, const QString& clock, bool isCodeStep)
{
    const auto retry = text("تلاش مجدد", "Try again");
    switch (issue.kind) {
    case AuthIssueKind::CodeAlreadySent:
        return { "mark_email_read_rounded", "primary",
            text("کد قبلاً ارسال شده", "Code already sent"),
            text("کدی که چند لحظه پیش فرستادیم هنوز معتبره؛ همونو وارد کن.",
                "The code we sent a moment ago is still valid; enter that one."),
            {} };
    case AuthIssueKind::TooManyAttempts:
        return { "hourglass_top_rounded", "warning",
            text("تلاش‌ها زیاد شد", "Too many attempts"),
            text("برای امنیت حسابت، " + clock + " دیگه دوباره امتحان کن.",
                "To keep your account safe, try again in " + clock + "."),
            {} };
    case AuthIssueKind::WrongCode:
        return { "error_outline_rounded", "error", text("کد اشتباهه", "Wrong code"),
            text("کد رو دوباره از پیامک نگاه کن و وارد کن.",
                "Check the text message and enter the code again."),
            {} };
    case AuthIssueKind::ExpiredCode:
        return { "timer_off_rounded", "warning", text("کد منقضی شده", "Code expired"),
            text("اعتبار این کد تموم شده؛ یه کد جدید بگیر.",
                "This code is no longer valid. Get a new one."),
            text("ارسال کد جدید", "Send a new code") };
    case AuthIssueKind::InvalidPhone:
        return isCodeStep
            ? NoticeRow { "error_outline_rounded", "error", failedTitle(issue), issue.message, {} }
            : NoticeRow {};
    case AuthIssueKind::Network:
        return { "wifi_off_rounded", "error", text("اتصال برقرار نشد", "No connection"),
            text("اینترنتت رو بررسی کن و دوباره امتحان کن.", "Check your internet and try again."),
            retry };
    case AuthIssueKind::Server:
        break;
    }
    return { "cloud_off_rounded", "error", failedTitle(issue),
        issue.isExplained ? issue.message
                          : text("مشکل از سمت ماست؛ چند لحظه دیگه دوباره امتحان کن.",
                                "Something went wrong on our side. Try again in a moment."),
        retry };
}

}
