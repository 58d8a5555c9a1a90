#pragma once

#include "core/state/operations.h"
#include "features/support/ticket_service.h"

#include <map>

namespace palindorvex::support {

/// The user's tickets, and the way for every page to write to the support.
class TicketController : public Controller {
    Q_OBJECT

public:
    explicit TicketController(std::shared_ptr<TicketService> service);

    /// Newest first, as far as they were loaded.
    const QList<TicketItem>& tickets() const { return m_tickets; }
    const Loading& ticketsLoading() const { return m_ticketsLoading; }
    QCoro::Task<> index();

    /// The conversation of one ticket; null until `show` has loaded it. It stays while it is loaded
    /// again.
    const TicketDetail* ticket(qint64 id) const;
    const Loading& ticketLoading(qint64 id) { return m_threads[id].loading; }
    QCoro::Task<> show(qint64 id);

    /// Attachments are the paths of local files.
    QCoro::Task<Outcome> store(StoreRequest request, QStringList attachments = {});
    /// Busy with "reply:5" and "close:5". The conversation is loaded again behind a reply.
    QCoro::Task<Outcome> reply(qint64 id, QString message, QStringList attachments = {});
    QCoro::Task<Outcome> close(qint64 id);

    /// What many ask. It is loaded once; if that fails, the next page tries again.
    const QList<FaqItem>& faqs() const { return m_faqs; }
    bool isLoadingFaqs() const { return m_faqsLoading.isRunning(); }
    QCoro::Task<> loadFaqs();

private:
    struct Thread {
        std::optional<TicketDetail> ticket;
        Loading loading;
    };

    void onReset() override;
    /// What was asked for before knows nothing of it.
    void outdate(qint64 id);

    std::shared_ptr<TicketService> m_service;
    QList<TicketItem> m_tickets;
    Loading m_ticketsLoading;
    std::map<qint64, Thread> m_threads;
    QList<FaqItem> m_faqs;
    Loading m_faqsLoading;
};

inline const Provider<TicketController> ticketControllerProvider { "ticketControllerProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<TicketController>(container.read(ticketServiceProvider));
    } };

}
