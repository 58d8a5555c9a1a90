#include "features/support/list/new_ticket.h"

#include "core/design/toasts.h"
#include "core/text/text.h"
#include "features/support/telling.h"
#include "features/support/ticket_words.h"

namespace palindorvex::support {

NewTicket::NewTicket(Container& container)
    : m_tickets(container.read(ticketControllerProvider))
    , m_files(container.read(fileSelectorProvider))
{
    connect(&m_files, &TicketFiles::changed, this, &NewTicket::touch);
}

void NewTicket::setSubject(const QString& subject)
{
    if (std::exchange(m_subject, subject) != subject)
        touch();
}

void NewTicket::setDetails(const QString& details)
{
    if (std::exchange(m_details, details) != details)
        touch();
}

QVariantList NewTicket::topics() const
{
    QVariantList topics;
    for (const auto& topic : TicketTopic::all())
        topics.append(QVariant::fromValue(topic));
    return topics;
}

bool NewTicket::isWritten() const
{
    return !m_subject.trimmed().isEmpty() || !m_details.trimmed().isEmpty() || m_files.count() > 0;
}

QCoro::Task<> NewTicket::sendWritten()
{
    Action action(this, "send");
    if (action.isRepeated())
        co_return;
    const StoreRequest written { m_subject, m_category, m_details };
    const auto files = m_files.files();
    const StoreRequest request { m_subject.trimmed(), m_category, m_details.trimmed() };
    if (request.subject.isEmpty() || request.message.isEmpty()) {
        failedDialog(text("موضوع و پیام رو بنویس.", "Write a subject and a message."));
        co_return;
    }
    const auto outcome = co_await m_tickets->store(request, files);
    // The outcome is told even when the user has left the page.
    tell(outcome, text("تیکتت ثبت شد.", "Your ticket was sent."));
    if (outcome.isSuccessful && !action.isOver())
        removeSent(written, files);
}

void NewTicket::removeSent(const StoreRequest& sent, const QList<TicketFile>& files)
{
    if (m_subject == sent.subject)
        m_subject.clear();
    m_details = writtenSince(sent.message, m_details);
    m_files.removeSent(files);
    if (!isWritten()) {
        m_category = TicketCategory::generalQuestion;
        Q_EMIT finished();
    }
    touch();
}

}
