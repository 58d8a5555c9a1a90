#pragma once

#include "core/state/operations.h"
#include "features/support/ticket_service.h"

namespace palindorvex::support {

/// An answer of the user that is yet to be sent.
struct Reply {
    qint64 ticket = 0;
    QString message;
    QList<TicketFile> files;
    /// The newest message that its writer knows of.
    qint64 after = 0;
    /// Kept as long as the same is sent again.
    std::shared_ptr<UnconfirmedRecord<TicketMessageItem>> unconfirmed
        = std::make_shared<UnconfirmedRecord<TicketMessageItem>>();
};

/// The user's tickets, and the way for every page to write to the support.
class TicketController : public Controller {
    Q_OBJECT

public:
    explicit TicketController(std::shared_ptr<TicketService> service);

    /// Newest first, as far as they were loaded.
    const QList<TicketItem>& tickets() const { return m_tickets; }
    const TicketItem* ticket(qint64 id) const;
    const Loading& ticketsLoading() const { return m_ticketsLoading; }
    QCoro::Task<> index();

    QCoro::Task<Outcome> store(StoreRequest request, QList<TicketFile> files = {});
    /// Busy with "reply:5", and closing with "close:5".
    QCoro::Task<Outcome> reply(Reply reply);
    QCoro::Task<Outcome> close(qint64 id);
    /// A page shows it as it is now, and the service counts it as read.
    void see(const TicketDetail& shown);

    /// What many ask. It is loaded once; if that fails, the next page tries again.
    const QList<FaqItem>& faqs() const { return m_faqs; }
    const Loading& faqsLoading() const { return m_faqsLoading; }
    QCoro::Task<> loadFaqs();

Q_SIGNALS:
    /// It was answered or closed here: whoever shows it loads it again.
    void ticketChanged(qint64 id);

private:
    void onReset() override;
    void announce(qint64 id);
    void change(qint64 id, const std::function<void(TicketItem&)>& make);
    // For an Action to look with.
    QCoro::Task<ServiceResult<std::optional<TicketItem>>> findTicket(Matches<TicketItem> matches);
    QCoro::Task<ServiceResult<std::optional<ReplyData>>> findReply(
        qint64 id, Matches<TicketMessageItem> matches);
    QCoro::Task<ServiceResult<StoreResponse>> stored(qint64 id);

    std::shared_ptr<TicketService> m_service;
    QList<TicketItem> m_tickets;
    Loading m_ticketsLoading;
    /// Tickets that are being opened, by all that was written for them.
    QHash<QStringList, std::shared_ptr<UnconfirmedRecord<TicketItem>>> m_newTickets;
    /// The newest one that was sent from here; its ticket may not show it yet.
    qint64 m_lastReply = 0;
    QList<FaqItem> m_faqs;
    Loading m_faqsLoading;
};

inline const Provider<TicketController> ticketControllerProvider { "ticketControllerProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<TicketController>(container.read(ticketServiceProvider));
    } };

}
