#include "features/support/thread/message_row.h"

#include "core/text/digits.h"
#include "core/text/persian_format.h"
#include "core/text/text.h"
#include "features/support/thread/linked_text.h"

namespace palindorvex::support {

namespace {

// The service sends times as texts, usually in the form "1403/05/12 14:30".

QString dayOf(const TicketMessageItem& message)
{
    return message.createdAt.trimmed().section(' ', 0, 0);
}

QString timeOf(const TicketMessageItem& message)
{
    const auto time = message.createdAt.trimmed();
    return localizedDigits(time.contains(' ') ? time.section(' ', -1) : message.createdAt);
}

QString dayLabel(const QString& day)
{
    auto parts = latinDigits(day).replace('-', '/').split('/');
    QList<int> numbers;
    for (const auto& part : parts) {
        bool isNumber = false;
        numbers.append(part.toInt(&isNumber));
        if (!isNumber)
            return localizedDigits(day);
    }
    const auto date
        = numbers.size() == 3 ? fromSolar({ numbers[0], numbers[1], numbers[2] }) : QDate();
    return date.isValid() ? relativeDayLabel(date.startOfDay()) : localizedDigits(day);
}

QVariantList filesOf(const TicketMessageItem& message)
{
    QVariantList files;
    for (const auto& file : message.attachments) {
        files.append(QVariant::fromValue(AttachmentRow { file.id, file.originalName,
            localizedDigits(file.size), FileKind::of(file.originalName).icon }));
    }
    return files;
}

}

QList<MessageRow> messageRows(const QList<TicketMessageItem>& messages)
{
    QList<MessageRow> rows;
    const TicketMessageItem* last = nullptr;
    for (const auto& message : messages) {
        const bool isNewDay = !last || dayOf(*last) != dayOf(message);
        const bool goesOn = !isNewDay && last->senderType == message.senderType;
        const auto sender = message.isFromUser() ? text("شما", "You") : text("پشتیبانی", "Support");
        rows.prepend({
            .id = message.id,
            .isFromUser = message.isFromUser(),
            .day = isNewDay ? dayLabel(dayOf(message)) : QString(),
            .sender = goesOn ? QString() : sender,
            .gap = isNewDay || goesOn ? 4 : 14,
            .html = linkedText(message.message),
            .time = timeOf(message),
            .files = filesOf(message),
            .spoken = QStringList { sender, message.message, timeOf(message) }.join("، "),
        });
        last = &message;
    }
    return rows;
}

}
