#pragma once

#include "core/state/operations.h"
#include "features/support/ticket_service.h"

namespace palindorvex::support {

/// A reply that the user wants to send to a ticket.
struct Reply {
    qint64 ticket = 0;
    QString message;
    QList<TicketFile> files;
    /// The id of the newest message that its writer has seen.
    qint64 after = 0;
    /// What is known of this reply after a lost answer. It is the same object as long as the same
    /// reply is sent again.
    std::shared_ptr<UnconfirmedRecord<TicketMessageItem>> unconfirmed
        = std::make_shared<UnconfirmedRecord<TicketMessageItem>>();
};

/// The user's tickets. Every page that writes to the support staff does so through this controller.
class TicketController : public Controller {
    Q_OBJECT

public:
    explicit TicketController(std::shared_ptr<TicketService> service);

    /// The user's tickets, newest first; empty until they are loaded.
    const QList<TicketItem>& tickets() const { return m_tickets; }
    const TicketItem* ticket(qint64 id) const;
    const Loading& ticketsLoading() const { return m_ticketsLoading; }
    QCoro::Task<> index();

    QCoro::Task<Outcome> store(StoreRequest request, QList<TicketFile> files = {});
    /// Sends a reply. `busy` has "reply:5" meanwhile, and "close:5" while a ticket is being closed.
    QCoro::Task<Outcome> reply(Reply reply);
    QCoro::Task<Outcome> close(qint64 id);
    /// Takes over a ticket as a page has just loaded it. Loading its conversation marks it as read.
    void see(const TicketDetail& shown);

    /// The frequently asked questions. They are loaded once; if that fails, the next page tries
    /// again.
    const QList<FaqItem>& faqs() const { return m_faqs; }
    const Loading& faqsLoading() const { return m_faqsLoading; }
    QCoro::Task<> loadFaqs();

Q_SIGNALS:
    /// The user has answered or closed this ticket: a page that shows it loads it again.
    void ticketChanged(qint64 id);

private:
    void onReset() override;
    void announce(qint64 id);
    void change(qint64 id, const std::function<void(TicketItem&)>& make);
    // After a lost answer, an Action calls these two to see whether the ticket or the reply is
    // there.
    QCoro::Task<ServiceResult<std::optional<TicketItem>>> findTicket(Matches<TicketItem> matches);
    QCoro::Task<ServiceResult<std::optional<ReplyData>>> findReply(
        qint64 id, Matches<TicketMessageItem> matches);
    /// The answer that the service would have sent for a ticket that turned out to be there
    /// already.
    QCoro::Task<ServiceResult<StoreResponse>> stored(qint64 id);

    std::shared_ptr<TicketService> m_service;
    QList<TicketItem> m_tickets;
    Loading m_ticketsLoading;
    /// New tickets that may have been made although the answer was lost, by everything that was
    /// written for them.
    QHash<QStringList, std::shared_ptr<UnconfirmedRecord<TicketItem>>> m_newTickets;
    /// The id of the newest reply that was sent from here. The page with its ticket may not show it
    /// yet.
    qint64 m_lastReply = 0;
    QList<FaqItem> m_faqs;
    Loading m_faqsLoading;
};

inline const Provider<TicketController> ticketControllerProvider { "ticketControllerProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<TicketController>(container.read(ticketServiceProvider));
    } };

}
