#include "features/history/detail/message_report.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/history/message_words.h"

// The headings of a report are Persian in every language, because the support staff reads them.
namespace palindorvex::history {

using message::Message;

namespace {

QString timeText(const WrittenTime& time)
{
    const auto day = toSolar(time.date());
    return QString("%1/%2/%3 - ")
               .arg(day.year)
               .arg(day.month, 2, 10, QChar('0'))
               .arg(day.day, 2, 10, QChar('0'))
        + time.toString("HH:mm");
}

QString typeText(const QString& type)
{
    static const QHash<QString, QString> own { { "gif", "گیف" }, { "sticker", "استیکر" },
        { "location", "موقعیت مکانی" }, { "contact", "مخاطب" }, { "poll", "نظرسنجی" } };
    return own.contains(type) ? own[type] : typeLabel(type);
}

QString kindText(const QString& status)
{
    if (status == "auto")
        return text("ارسال‌خودکار", "AutoSend");
    if (status == "scheduled")
        return text("زمان‌بندی‌شده", "Scheduled");
    if (status == "news")
        return text("کوروان", "News alert");
    return text("معمولی", "Normal");
}

}

support::StoreRequest messageReport(const Message& message, const QString& words)
{
    const auto id = QString::number(message.id);
    QStringList lines { words.trimmed(), "", QString(16, QChar(0x2500)),
        "جزئیات پیام گزارش‌شده", "شناسه پیام: #" + id,
        "نوع پیام: " + typeText(message.type), "نوع ارسال: " + kindText(message.status),
        "تاریخ ایجاد: " + timeText(message.createdAt) };
    if (message.sendAt)
        lines.append("زمان ارسال: " + timeText(*message.sendAt));
    if (message.isCancelled)
        lines.append("وضعیت زمان‌بندی: لغو شده");
    return { "گزارش پیام #" + id, support::TicketCategory::bugError, lines.join('\n') + "\n" };
}

}
