#include "features/support/list/tickets_page.h"

#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::support {

TicketList::TicketList(std::shared_ptr<TicketController> tickets)
    : RowModel(&TicketRow::id)
    , m_tickets(std::move(tickets))
{
    m_hasMore = false;
}

TicketsPage::TicketsPage(std::shared_ptr<TicketController> tickets)
    : m_tickets(std::move(tickets))
    , m_list(m_tickets)
{
    connect(m_tickets.get(), &Controller::changed, this, &TicketsPage::show);
    connect(this, &Controller::changed, &m_list, &PagedModel::changed);
    show();
    m_tickets->loadFaqs();
}

void TicketsPage::setStatus(const QString& status)
{
    if (std::exchange(m_status, status) != status)
        show();
}

QString TicketsPage::countLabel() const
{
    return localizedDigits(m_tickets->tickets().size()) + text(" تیکت", " tickets");
}

void TicketsPage::show()
{
    QList<TicketRow> rows;
    for (const auto& ticket : m_tickets->tickets()) {
        if (m_status.isEmpty() || ticket.status == m_status)
            rows.append(ticketRow(ticket));
    }
    m_list.update(rows);
    m_filters.update(ticketFilters(m_tickets->tickets()));
    showFaqs();
    touch();
}

void TicketsPage::showFaqs()
{
    // The questions are loaded only once, and it takes a while to read their HTML.
    if (m_tickets->faqs().size() == m_faqs.rowCount())
        return;
    QList<FaqRow> rows;
    for (const auto& item : m_tickets->faqs())
        rows.append(faqRow(item));
    m_faqs.update(rows);
}

}
