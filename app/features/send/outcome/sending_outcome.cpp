/*
 * Joins the state of an outgoing message with that of a retry. follow() is the one place that
 * rebuilds the facts and rows, and it runs both when the outgoing message changes and around each
 * retry. sendAgain() sets the retry fields and calls it, so the page shows the attempt at once and
 * its result afterwards.
 */
#include "features/send/outcome/sending_outcome.h"

namespace palindorvex::send {

using message::Delivery;

// m_facts is built from m_state, which works because the header declares m_state first.
SendingOutcome::SendingOutcome(QObject* parent)
    : QObject(parent)
    , m_sent(Container::current().read(message::sentMessagesProvider))
    , m_facts(m_state)
{
}

void SendingOutcome::follow()
{
    m_state = m_outgoing->state();
    // A retry's result replaces the error of the first sending: it is blank while the retry runs
    // and after it succeeds.
    if (isRetrying() || m_retryError)
        m_state.error = m_retryError.value_or(QString());
    m_facts = SendingFacts(m_state);
    QList<SendingRow> rows;
    for (const auto& progress : std::as_const(m_facts.rows)) {
        auto row = sendingRow(progress);
        row.canRetry = canRetryOn(progress.messenger);
        row.isRetrying = m_retried == progress.messenger;
        rows.append(row);
    }
    m_rows.update(rows);
    Q_EMIT changed();
}

QString SendingOutcome::errorText() const
{
    return m_facts.errorText == header().subtitle ? QString() : m_facts.errorText;
}

bool SendingOutcome::canRetryOn(const QString& platform) const
{
    const auto& message = m_state.message;
    // Retrying needs the loaded message and a settled result.
    if (!message || !m_facts.isFinished || m_facts.isAwaiting || !message->hasRetryableDelivery())
        return false;
    return std::ranges::any_of(message->platformStatus,
        [&](const auto& status) { return status.name == platform && status.canRetry(); });
}

bool SendingOutcome::canRetry() const
{
    return std::ranges::any_of(m_rows.rows(), &SendingRow::canRetry);
}

// The platform is taken by value, since a reference could dangle once the coroutine suspends.
QCoro::Task<> SendingOutcome::sendAgain(QString platform)
{
    if (!m_outgoing || !m_state.message || isRetrying())
        co_return;
    const QPointer self(this);
    m_retried = platform;
    m_retryError.reset();
    follow();
    const auto outcome = co_await m_sent->retry(
        *m_state.message, platform.isEmpty() ? std::nullopt : std::optional(platform));
    // This object or the outgoing message may be gone after the wait, so no member is touched
    // before this check.
    if (!self || !m_outgoing)
        co_return;
    m_retried.reset();
    m_retryError = outcome.isSuccessful ? QString() : outcome.message;
    follow();
}

QList<message::Message> SendingOutcome::tracked() const
{
    if (!messageId())
        return {};
    if (m_state.message)
        return { *m_state.message };
    // Until the message is loaded, a provisional one carries its id and the rows known so far,
    // with Pending for those without a status.
    message::Message message { .id = messageId(), .type = m_state.kind, .status = "pending" };
    message.createdAt = QDateTime::currentDateTime();
    for (const auto& row : m_facts.rows)
        message.platformStatus.append({ row.messenger, row.status.value_or(Delivery::Pending) });
    return { message };
}

QList<qint64> SendingOutcome::unloaded() const
{
    return m_facts.isFinished && messageId() && !m_state.message ? QList { messageId() }
                                                                 : QList<qint64>();
}

bool SendingOutcome::isOpen() const
{
    return m_facts.isFinished && (m_facts.isInFlight() || m_facts.isAwaiting);
}

}
