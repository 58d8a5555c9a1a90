#include "features/support/ticket_controller.h"

namespace palindorvex::support {

TicketController::TicketController(std::shared_ptr<TicketService> service)
    : m_service(std::move(service))
{
}

QCoro::Task<> TicketController::index()
{
    Load load(this, m_ticketsLoading);
    if (const auto answer = co_await load.answer([this] { return m_service->index(); }))
        m_tickets = answer->data.value_or(QList<TicketItem>());
}

const TicketDetail* TicketController::ticket(qint64 id) const
{
    const auto thread = m_threads.find(id);
    return thread != m_threads.end() && thread->second.ticket ? &*thread->second.ticket : nullptr;
}

QCoro::Task<> TicketController::show(qint64 id)
{
    auto& thread = m_threads[id];
    Load load(this, thread.loading);
    if (const auto answer = co_await load.answer([this, id] { return m_service->show(id); }))
        thread.ticket = answer->data;
}

QCoro::Task<Outcome> TicketController::store(StoreRequest request, QStringList attachments)
{
    Action action(this, "store:" + request.subject);
    if (action.isRepeated())
        co_return {};
    const auto answer = co_await m_service->store(request, attachments);
    if (action.accepts(answer)) {
        m_tickets.removeIf([&](const TicketItem& ticket) { return ticket.id == answer->data.id; });
        m_tickets.prepend(answer->data);
        m_ticketsLoading.outdate();
        touch();
    }
    co_return action.outcome();
}

QCoro::Task<Outcome> TicketController::reply(qint64 id, QString message, QStringList attachments)
{
    Action action(this, "reply:" + QString::number(id));
    if (action.isRepeated())
        co_return {};
    const auto answer = co_await m_service->reply(id, message, attachments);
    if (action.accepts(answer)) {
        outdate(id);
        show(id);
    }
    co_return action.outcome();
}

QCoro::Task<Outcome> TicketController::close(qint64 id)
{
    Action action(this, "close:" + QString::number(id));
    if (action.isRepeated())
        co_return {};
    const auto answer = co_await m_service->close(id);
    if (action.accepts(answer)) {
        for (auto& ticket : m_tickets) {
            if (ticket.id == id)
                ticket.status = "closed";
        }
        if (auto& ticket = m_threads[id].ticket)
            ticket->status = "closed";
        outdate(id);
        touch();
    }
    co_return action.outcome();
}

QCoro::Task<> TicketController::loadFaqs()
{
    if (!m_faqs.isEmpty() || isLoadingFaqs())
        co_return;
    Load load(this, m_faqsLoading);
    if (const auto answer = co_await load.answer([this] { return m_service->faqs(); }))
        m_faqs = answer->data.value_or(QList<FaqItem>());
}

void TicketController::onReset()
{
    m_tickets.clear();
    m_ticketsLoading = {};
    m_threads.clear();
    m_faqs.clear();
    m_faqsLoading = {};
}

void TicketController::outdate(qint64 id)
{
    m_ticketsLoading.outdate();
    m_threads[id].loading.outdate();
}

}
