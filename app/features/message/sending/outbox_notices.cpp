#include "features/message/sending/outbox_notices.h"

#include "core/rich_text/characters.h"
#include "core/text/isolation.h"
#include "core/text/text.h"

namespace palindorvex::message {

namespace {

QString shortened(QString name)
{
    constexpr qsizetype longest = 40;
    if (name.size() > longest)
        name = name.left(wholeCharacters(name, longest)) + "…";
    return name.isRightToLeft() ? name : isolateLtr(name);
}

QString listed(const QStringList& names) { return names.join(text("»، «", "”, “")); }

bool has(const SendingState& state, Delivery delivery)
{
    return std::ranges::any_of(
        state.messengers, [=](const auto& messenger) { return messenger.status == delivery; });
}

}

QString nameOf(const WrittenMessage& message)
{
    const auto name
        = message.poll.isEmpty() ? message.text.plainText().simplified() : message.poll.question;
    return shortened(name.isEmpty() ? fileNames(message).value(0) : name);
}

QString unsentNotice(const QStringList& names)
{
    const auto all = listed(names);
    return names.size() == 1
        ? text("پیام «%1» ارسال نشد و توی فرمش منتظرته.",
              "The message “%1” wasn't sent; it waits in its form.")
              .arg(all)
        : text(
              "پیام‌های «%1» ارسال نشدن و توی فرمشون منتظرتن.",
              "The messages “%1” weren't sent; they wait in their forms.")
              .arg(all);
}

QString endedNotice()
{
    return text("پیش از ارسال این پیام، برنامه بسته شد یا از حسابت خارج شدی.",
        "Before this message was sent, the program was closed or you were signed out.");
}

QString lostFilesNotice(const QStringList& names)
{
    QStringList shortNames;
    for (const auto& name : names)
        shortNames.append(shortened(name));
    return text(
        "این فایل‌ها همراه پیام نیمه‌کاره‌ت نموندن؛ دوباره اضافه‌شون کن: «%1»",
        "These files are no longer with your unsent message; add them again: “%1”")
        .arg(listed(shortNames));
}

QString forgetfulnessNotice()
{
    return text(
        "این دستگاه نمی‌تونه پیامت رو نگه داره؛ شاید دیسک پره. تا ارسال نشده، برنامه رو نبند.",
        "This device can't keep your message; perhaps its disk is full. Don't close the application before it is sent.");
}

QString awayNotice(const Outgoing& outgoing)
{
    const auto& state = outgoing.state();
    const auto name = nameOf(outgoing.written());
    if (!state.isAccepted())
        return unsentNotice({ name }) + " " + state.error;
    const bool hasFailed = has(state, Delivery::Failed);
    QString news = state.error;
    // Only when every messenger was served is it known whether the message was sent in part.
    if (news.isEmpty() && (has(state, Delivery::Pending) || has(state, Delivery::Running)))
        return {};
    if (news.isEmpty()
        && (has(state, Delivery::Some) || (hasFailed && has(state, Delivery::Success))))
        news = text("بخشی از ارسال انجام نشد", "Partly sent");
    else if (news.isEmpty() && hasFailed)
        news = text("ارسال انجام نشد", "Not sent");
    return news.isEmpty() ? news : text("پیام «%1»: ", "Message “%1”: ").arg(name) + news;
}

}
