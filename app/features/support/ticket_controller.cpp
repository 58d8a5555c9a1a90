#include "features/support/ticket_controller.h"

#include "core/text/text.h"

namespace palindorvex::support {

namespace {

/// A file may have gone since it was attached.
QString refusalOf(const QList<TicketFile>& files)
{
    const auto missing = std::ranges::find_if_not(files, &TicketFile::isReadable);
    return missing == files.end()
        ? QString()
        : text(
            "فایل «%1» دیگه خونده نمی‌شه. برش دار یا دوباره پیوستش کن.",
            "“%1” can't be read any more. Remove it or attach it again.")
              .arg(missing->name);
}

}

TicketController::TicketController(std::shared_ptr<TicketService> service)
    : m_service(std::move(service))
{
}

const TicketItem* TicketController::ticket(qint64 id) const
{
    const auto found = std::ranges::find(m_tickets, id, &TicketItem::id);
    return found == m_tickets.end() ? nullptr : &*found;
}

QCoro::Task<> TicketController::index()
{
    Load load(this, m_ticketsLoading);
    if (const auto answer = co_await load.answer([this] { return m_service->index(); }))
        m_tickets = answer->data.value_or(QList<TicketItem>());
}

QCoro::Task<Outcome> TicketController::store(StoreRequest request, QList<TicketFile> files)
{
    Action action(this, "store:" + request.subject);
    if (action.isRepeated())
        co_return {};
    if (const auto refusal = refusalOf(files); !refusal.isEmpty())
        co_return { false, refusal };
    const auto answer
        = co_await action.answer([=, this] { return m_service->store(request, files); },
            [=, this] { return findStored(request); });
    if (action.accepts(answer)) {
        m_tickets.removeIf([&](const TicketItem& ticket) { return ticket.id == answer->data.id; });
        m_tickets.prepend(answer->data);
        m_ticketsLoading.outdate();
        touch();
    }
    co_return action.outcome();
}

QCoro::Task<ServiceResult<std::optional<TicketItem>>> TicketController::findStored(
    StoreRequest request)
{
    const Call call(this);
    const auto answer = co_await m_service->index();
    if (call.isOver() || !answer || !answer->status)
        co_return Failure { palindorvex::refusalOf(answer), nullptr };
    const auto known = std::exchange(m_tickets, answer->data.value_or(QList<TicketItem>()));
    m_ticketsLoading.supply();
    touch();
    co_return firstOf(m_tickets, [&](const TicketItem& ticket) {
        return ticket.subject == request.subject && ticket.lastMessage == request.message
            && ticket.status == "open"
            && std::ranges::find(known, ticket.id, &TicketItem::id) == known.end();
    });
}

QCoro::Task<Outcome> TicketController::reply(Reply reply)
{
    Action action(this, "reply:" + QString::number(reply.ticket));
    if (action.isRepeated())
        co_return {};
    if (const auto refusal = refusalOf(reply.files); !refusal.isEmpty())
        co_return { false, refusal };
    const auto answer = co_await action.answer(
        [=, this] { return m_service->reply(reply.ticket, reply.message, reply.files); },
        [=, this] { return isSent(reply); });
    if (!action.accepts(answer))
        co_return action.outcome();
    change(reply.ticket, [&](TicketItem& ticket) { ticket.lastMessage = reply.message; });
    announce(reply.ticket);
    co_return action.outcome();
}

QCoro::Task<ServiceResult<bool>> TicketController::isSent(Reply reply)
{
    const Call call(this);
    const auto answer = co_await m_service->show(reply.ticket);
    if (call.isOver() || !answer || !answer->status)
        co_return Failure { palindorvex::refusalOf(answer), nullptr };
    const auto& messages = answer->data.messages;
    const auto known = std::ranges::find(messages, reply.after, &TicketMessageItem::id);
    co_return std::any_of(known == messages.end() ? messages.begin() : known + 1, messages.end(),
        [&](const TicketMessageItem& message) {
            return message.isFromUser() && message.message.trimmed() == reply.message;
        });
}

QCoro::Task<Outcome> TicketController::close(qint64 id)
{
    Action action(this, "close:" + QString::number(id));
    if (action.isRepeated())
        co_return {};
    const auto isClosed = [=, this] { return ticket(id) && ticket(id)->status == "closed"; };
    const auto answer = co_await action.answer([=, this] { return m_service->close(id); },
        Load::again(
            this, m_ticketsLoading, [this] { return index(); }, isClosed));
    if (action.accepts(answer)) {
        change(id, [](TicketItem& ticket) { ticket.status = "closed"; });
        announce(id);
    }
    co_return action.outcome();
}

void TicketController::see(const TicketDetail& shown)
{
    change(shown.id, [&](TicketItem& ticket) {
        ticket.status = shown.status;
        ticket.unreadCount = 0;
        if (!shown.messages.isEmpty())
            ticket.lastMessage = shown.messages.last().message;
    });
}

void TicketController::change(qint64 id, const std::function<void(TicketItem&)>& make)
{
    for (auto& ticket : m_tickets) {
        if (ticket.id == id)
            make(ticket);
    }
    m_ticketsLoading.outdate();
    touch();
}

void TicketController::announce(qint64 id)
{
    Q_EMIT ticketChanged(id);
    // What else has changed with it, only the service knows.
    if (m_ticketsLoading.isLoaded())
        index();
}

QCoro::Task<> TicketController::loadFaqs()
{
    if (!m_faqs.isEmpty() || m_faqsLoading.isRunning())
        co_return;
    Load load(this, m_faqsLoading);
    if (const auto answer = co_await load.answer([this] { return m_service->faqs(); }))
        m_faqs = answer->data.value_or(QList<FaqItem>());
}

void TicketController::onReset()
{
    m_tickets.clear();
    m_ticketsLoading.forget();
    m_faqs.clear();
    m_faqsLoading.forget();
}

}
