/*
 * Holds one open ticket for its page: it shows what the list already knows, loads the
 * conversation, sends replies, closes the ticket and opens its files. Writes go through the shared
 * TicketController, whose ticketChanged signal leads back to load(), and load() hands the fresh
 * ticket to see(). Replying and closing check isOver() after their wait, before they change the
 * state of the page.
 */
#include "features/support/thread/ticket_thread.h"

#include "core/design/toasts.h"
#include "core/system/documents.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/support/telling.h"

namespace palindorvex::support {

TicketThread::TicketThread(Container& container)
    : m_tickets(container.read(ticketControllerProvider))
    , m_service(container.read(ticketServiceProvider))
    , m_files(container.read(fileSelectorProvider))
{
    // Another set of files makes another reply, just as other words do.
    connect(&m_files, &TicketFiles::changed, this, &TicketThread::changeReply);
    // isSending and isClosing are read from the controller's `busy`, so its changes have to be
    // passed on as changes of this page.
    connect(m_tickets.get(), &Controller::changed, this, &TicketThread::touch);
    connect(m_tickets.get(), &TicketController::ticketChanged, this, [this](qint64 id) {
        if (id != m_id)
            return;
        m_loading.outdate();
        load();
    });
}

void TicketThread::open(qint64 id)
{
    m_id = id;
    // Until the ticket is loaded, the page shows what the list of tickets knows of it.
    if (const auto* known = m_tickets->ticket(id)) {
        m_ticket = { .id = id,
            .subject = known->subject,
            .category = known->category,
            .status = known->status,
            .createdAt = known->createdAt };
    }
    load();
}

QCoro::Task<> TicketThread::load()
{
    Load load(this, m_loading);
    const auto answer = co_await load.answer([this] { return m_service->show(m_id); });
    if (!answer)
        co_return;
    m_ticket = answer->data;
    // Counted before the update: going from 4 rows to 5 emits grown(), while a reload that brings
    // no further message doesn't.
    const auto count = m_messages.rowCount();
    m_messages.update(messageRows(m_ticket.messages));
    m_tickets->see(m_ticket);
    if (m_messages.rowCount() > count)
        Q_EMIT grown();
}

TicketStatus TicketThread::status() const { return TicketStatus::of(m_ticket.status); }

QString TicketThread::openedAt() const { return dateAndTime(m_ticket.createdAt); }

QString TicketThread::answeredAt() const { return localizedDigits(m_ticket.lastRepliedAt); }

bool TicketThread::isBusyWith(const QString& action) const
{
    return m_tickets->busy().contains(action + QString::number(m_id));
}

void TicketThread::setReply(const QString& reply)
{
    // Setting the same text again keeps m_unconfirmed, so a retry still counts as the same reply.
    if (std::exchange(m_reply, reply) != reply)
        changeReply();
}

void TicketThread::changeReply()
{
    m_unconfirmed.reset();
    touch();
}

QCoro::Task<> TicketThread::sendReply()
{
    const Call call(this);
    const auto written = m_reply;
    const auto files = m_files.files();
    if (written.trimmed().isEmpty()) {
        if (!files.isEmpty())
            warningDialog(
                text("همراه فایل، یه پیام هم بنویس.", "Write a message to go with your files."));
        co_return;
    }
    // An empty conversation gives 0, so the controller's search then starts from its own
    // m_lastReply.
    const auto newest = m_ticket.messages.isEmpty() ? 0 : m_ticket.messages.last().id;
    if (!m_unconfirmed)
        m_unconfirmed = std::make_shared<UnconfirmedRecord<TicketMessageItem>>();
    const auto outcome
        = co_await m_tickets->reply({ m_id, written.trimmed(), files, newest, m_unconfirmed });
    // A failure is told even when the user has left the page.
    if (!outcome.isSuccessful && !outcome.message.isEmpty())
        failedDialog(outcome.message);
    if (!outcome.isSuccessful || call.isOver())
        co_return;
    // If "Hi" was sent and the field now reads "Hi again", " again" stays in it.
    m_reply = writtenSince(written, m_reply);
    m_files.removeSent(files);
    touch();
}

QCoro::Task<> TicketThread::closeTicket()
{
    const Call call(this);
    const auto outcome = co_await m_tickets->close(m_id);
    tell(outcome, text("تیکت بسته شد.", "The ticket is closed."));
    if (!outcome.isSuccessful || call.isOver())
        co_return;
    // The reload that ticketChanged started may still be running, so the page is given the new
    // status at once.
    m_ticket.status = "closed";
    touch();
}

// Returns a copy, because a load() during the download replaces m_ticket along with its
// attachments.
std::optional<AttachmentItem> TicketThread::attachment(qint64 id) const
{
    for (const auto& message : m_ticket.messages) {
        const auto found = std::ranges::find(message.attachments, id, &AttachmentItem::id);
        if (found != message.attachments.end())
            return *found;
    }
    return {};
}

QCoro::Task<> TicketThread::openAttachment(qint64 id)
{
    Action action(this, "file:" + QString::number(id));
    const auto file = attachment(id);
    if (action.isRepeated() || !file)
        co_return;
    const bool isOpen
        = co_await downloadDocument({ .name = file->originalName, .address = file->url });
    if (!isOpen && !action.isOver())
        failedDialog(text("این فایل باز نشد.", "This file couldn't be opened."));
}

}
