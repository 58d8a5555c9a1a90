#pragma once

#include "core/pages/paged_model.h"
#include "core/state/row_model.h"
#include "features/support/list/ticket_rows.h"
#include "features/support/ticket_controller.h"

namespace palindorvex::support {

/// The session's tickets as the model of a ListPage.
class TicketList : public RowModel<TicketRow, PagedModel> {
public:
    explicit TicketList(std::shared_ptr<TicketController> tickets);

    const LoadState& loading() const override { return m_tickets->ticketsLoading().state(); }
    void refresh() override { m_tickets->index(); }
    // The service sends all tickets at once, so there is no further page to load.
    void loadMore() override { }
    void turnTo(int) override { }

private:
    std::shared_ptr<TicketController> m_tickets;
};

/// The state of TicketsScreen: the tickets with the chosen status, and the frequently asked
/// questions.
class TicketsPage : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by ticketsPageProvider")
    Q_PROPERTY(palindorvex::PagedModel* list READ list CONSTANT)
    /// The status of the tickets in the list; empty for all tickets.
    Q_PROPERTY(QString status MEMBER m_status WRITE setStatus NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* filters READ filters CONSTANT)
    /// Whether the user has any tickets, also when none has the chosen status.
    Q_PROPERTY(bool hasTickets READ hasTickets NOTIFY changed)
    Q_PROPERTY(QString countLabel READ countLabel NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* faqs READ faqs CONSTANT)
    Q_PROPERTY(bool hasFaqs READ hasFaqs NOTIFY changed)
    Q_PROPERTY(bool isLoadingFaqs READ isLoadingFaqs NOTIFY changed)

public:
    explicit TicketsPage(std::shared_ptr<TicketController> tickets);

    PagedModel* list() { return &m_list; }
    void setStatus(const QString& status);
    QAbstractItemModel* filters() { return &m_filters; }
    bool hasTickets() const { return !m_tickets->tickets().isEmpty(); }
    QString countLabel() const;
    QAbstractItemModel* faqs() { return &m_faqs; }
    bool hasFaqs() const { return m_faqs.rowCount() > 0; }
    bool isLoadingFaqs() const { return m_tickets->faqsLoading().isRunning(); }

private:
    void onDispose() override { disconnect(m_tickets.get(), nullptr, this, nullptr); }
    void show();
    void showFaqs();

    std::shared_ptr<TicketController> m_tickets;
    QString m_status;
    TicketList m_list;
    RowModel<TicketFilter> m_filters { &TicketFilter::status };
    RowModel<FaqRow> m_faqs { &FaqRow::id };
};

inline const Provider<TicketsPage> ticketsPageProvider { "ticketsPageProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<TicketsPage>(container.read(ticketControllerProvider));
    } };

}
