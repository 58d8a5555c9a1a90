/*
 * Keeps the user's tickets for a session and carries out what changes them. Each write runs as an
 * Action under its own key, so repeating it meanwhile gives an empty Outcome, and after a lost
 * answer the service is searched for the ticket or reply. A successful write changes m_tickets at
 * once and marks the list as outdated; after a reply or a closing, announce() also tells the pages
 * and reloads the list.
 */
#include "features/support/ticket_controller.h"

#include "core/text/text.h"

namespace palindorvex::support {

namespace {

/// Why the files can't be sent; empty when they can. A file may have been deleted since it was
/// attached.
QString missingFileText(const QList<TicketFile>& files)
{
    const auto missing = std::ranges::find_if_not(files, &TicketFile::isReadable);
    return missing == files.end()
        ? QString()
        : text(
              "فایل «%1» دیگه خونده نمی‌شه. برش دار یا دوباره پیوستش کن.",
              "“%1” can't be read any more. Remove it or attach it again.")
              .arg(missing->name);
}

/// The answer that the service would have sent for a reply that turned out to be there already.
QCoro::Task<ServiceResult<ReplyResponse>> answered(qint64 id)
{
    // Only the id is filled in, which is all that reply() itself reads.
    co_return ReplyResponse { .data = { .id = id } };
}

}

TicketController::TicketController(std::shared_ptr<TicketService> service)
    : m_service(std::move(service))
{
}

// The pointer leads into m_tickets and holds only until that list changes, so look the ticket up
// again after a co_await.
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
    if (const auto refusal = missingFileText(files); !refusal.isEmpty())
        co_return { false, refusal };
    // Subject, message and file names, in this order, are the key: the same ticket sent again
    // finds the record of its earlier attempt.
    QStringList whole { request.subject, request.message };
    for (const auto& file : files)
        whole.append(file.name);
    auto& unconfirmed = m_newTickets[whole];
    if (!unconfirmed)
        unconfirmed = std::make_shared<UnconfirmedRecord<TicketItem>>();
    // A ticket with the same words that was answered already is an earlier one: the user opens
    // another.
    const auto isNew = [request, known = m_tickets](const TicketItem& ticket) {
        // `known` is a copy from before the sending, because findTicket() replaces m_tickets. With
        // ticket 7 in the copy, an open ticket 8 with the same words is the new one.
        return ticket.subject == request.subject && ticket.lastMessage == request.message
            && ticket.status == "open"
            && std::ranges::find(known, ticket.id, &TicketItem::id) == known.end();
    };
    const auto save
        = [=, this](qint64 id) { return id ? stored(id) : m_service->store(request, files); };
    const auto answer = co_await action.store<TicketItem>(
        0, unconfirmed, isNew, isNew, save, [this](auto matches) { return findTicket(matches); });
    if (action.accepts(answer)) {
        // findTicket() may have put this ticket in the list already; without the removal it would
        // stand there twice.
        m_tickets.removeIf([&](const TicketItem& ticket) { return ticket.id == answer->data.id; });
        m_tickets.prepend(answer->data);
        m_ticketsLoading.outdate();
        touch();
    }
    co_return action.outcome();
}

QCoro::Task<ServiceResult<StoreResponse>> TicketController::stored(qint64 id)
{
    // The ticket has to be in m_tickets, or ticket() gives null. findTicket() stores the list that
    // it searches, so a match from there can be looked up here.
    co_return StoreResponse { .data = *ticket(id) };
}

QCoro::Task<ServiceResult<std::optional<TicketItem>>> TicketController::findTicket(
    Matches<TicketItem> matches)
{
    const Call call(this);
    const auto answer = co_await m_service->index();
    // A Failure means that the search itself didn't work, while an empty optional at the end means
    // that the ticket isn't there. Only the second is a reason to send it again.
    if (call.isOver() || !answer || !answer->status)
        co_return Failure { refusalOf(answer), nullptr };
    m_tickets = answer->data.value_or(QList<TicketItem>());
    m_ticketsLoading.supply();
    touch();
    co_return firstOf(m_tickets, matches);
}

QCoro::Task<Outcome> TicketController::reply(Reply reply)
{
    // TicketThread::isBusyWith() builds the same key, so the two have to change together.
    Action action(this, "reply:" + QString::number(reply.ticket));
    if (action.isRepeated())
        co_return {};
    if (const auto refusal = missingFileText(reply.files); !refusal.isEmpty())
        co_return { false, refusal };
    // An earlier reply may have the same words, so only a message after the newest known one can be
    // this reply.
    const auto after = std::max(reply.after, m_lastReply);
    // If the page has seen message 40 but reply 43 was already sent from here, only 44 and later
    // can match. Just the service's text is trimmed here, so callers have to pass theirs trimmed,
    // as TicketThread does.
    const auto matches = [after, words = reply.message](const auto& message) {
        return message.id > after && message.isFromUser() && message.message.trimmed() == words;
    };
    const auto send = [=, this](qint64 id) {
        return id ? answered(id) : m_service->reply(reply.ticket, reply.message, reply.files);
    };
    const auto answer = co_await action.store<TicketMessageItem>(0, reply.unconfirmed, matches,
        matches, send, [=, this](auto matches) { return findReply(reply.ticket, matches); });
    if (!action.accepts(answer))
        co_return action.outcome();
    m_lastReply = answer->data.id;
    change(reply.ticket, [&](TicketItem& ticket) { ticket.lastMessage = reply.message; });
    announce(reply.ticket);
    co_return action.outcome();
}

QCoro::Task<ServiceResult<std::optional<ReplyData>>> TicketController::findReply(
    qint64 id, Matches<TicketMessageItem> matches)
{
    const Call call(this);
    const auto answer = co_await m_service->show(id);
    if (call.isOver() || !answer || !answer->status)
        co_return Failure { refusalOf(answer), nullptr };
    const auto found = firstOf(answer->data.messages, matches);
    if (found)
        Q_EMIT ticketChanged(id);
    co_return found ? std::optional(ReplyData { found->id, found->createdAt }) : std::nullopt;
}

QCoro::Task<Outcome> TicketController::close(qint64 id)
{
    Action action(this, "close:" + QString::number(id));
    if (action.isRepeated())
        co_return {};
    // Looks the ticket up on each call, since index() replaces the list. The status alone shows
    // whether the closing has happened, so no UnconfirmedRecord is needed.
    const auto isClosed = [=, this] { return ticket(id) && ticket(id)->status == "closed"; };
    const auto answer = co_await action.answer([=, this] { return m_service->close(id); },
        Load::again(this, m_ticketsLoading, [this] { return index(); }, isClosed));
    if (action.accepts(answer)) {
        change(id, [](TicketItem& ticket) { ticket.status = "closed"; });
        announce(id);
    }
    co_return action.outcome();
}

// Doesn't emit ticketChanged: TicketThread::load() calls this, and the signal would make it load
// again without end.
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
    // The answer doesn't tell what else has changed in the list, such as the ticket's status.
    if (m_ticketsLoading.isLoaded())
        index();
}

QCoro::Task<> TicketController::loadFaqs()
{
    // An empty list, whether after a failure or because the service has no questions, lets the
    // next call ask again.
    if (!m_faqs.isEmpty() || m_faqsLoading.isRunning())
        co_return;
    Load load(this, m_faqsLoading);
    if (const auto answer = co_await load.answer([this] { return m_service->faqs(); }))
        m_faqs = answer->data.value_or(QList<FaqItem>());
}

void TicketController::onReset()
{
    m_tickets.clear();
    m_newTickets.clear();
    // Left as it was, this would keep later searches from finding a reply with a smaller id.
    m_lastReply = 0;
    m_ticketsLoading.forget();
    m_faqs.clear();
    m_faqsLoading.forget();
}

}
