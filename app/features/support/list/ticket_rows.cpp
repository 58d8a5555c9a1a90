#include "features/support/list/ticket_rows.h"

#include "core/rich_text/html.h"
#include "core/rich_text/markdown_view.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::support {

TicketRow ticketRow(const TicketItem& ticket)
{
    TicketRow row {
        .id = ticket.id,
        .status = TicketStatus::of(ticket.status),
        .topic = TicketTopic::of(ticket.category).label,
        .unread = ticket.unreadCount > 0 ? localizedDigits(ticket.unreadCount) : QString(),
        .title = "#" + localizedDigits(ticket.id) + " " + ticket.subject,
        .lastMessage = ticket.lastMessage.simplified(),
        .time = dateAndTime(ticket.createdAt),
    };
    QStringList spoken { row.title, row.status.label, row.topic };
    if (!row.unread.isEmpty())
        spoken.append(text("%1 پاسخ تازه", "%1 unread").arg(row.unread));
    row.spoken = (spoken << row.lastMessage << row.time).join("، ");
    return row;
}

QList<TicketFilter> ticketFilters(const QList<TicketItem>& tickets)
{
    QList<TicketFilter> filters { { {}, text("همه", "All") } };
    for (const auto* status : { "open", "answered", "closed" })
        filters.append({ status, TicketStatus::of(status).label });
    for (auto& filter : filters) {
        const auto count = std::ranges::count_if(
            tickets, [&](const TicketItem& ticket) { return filter.accepts(ticket); });
        filter.label += " (" + localizedDigits(count) + ")";
    }
    return filters;
}

FaqRow faqRow(const FaqItem& item)
{
    // fromHtml() keeps only those parts of the service's HTML that a message can have.
    const auto answer = fromHtml(item.answer);
    const QString direction = directionOf(answer.plainText()) == Qt::RightToLeft ? "rtl" : "ltr";
    return { item.id, item.question,
        "<style>p,ul,ol{margin:0 0 6px 0} li{margin:0} b{font-weight:800}</style><div dir=\""
            + direction + "\">" + toHtml(answer) + "</div>" };
}

}
