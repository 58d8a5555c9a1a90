#include "features/send/outcome/sending_outcome.h"

namespace palindorvex::send {

using message::Delivery;

SendingOutcome::SendingOutcome(QObject* parent)
    : QObject(parent)
    , m_send(Container::current().read(sendControllerProvider))
    , m_messages(Container::current().read(message::messageControllerProvider))
    , m_facts(m_messages->state(), m_send->sentKind())
{
    connect(m_send.get(), &Controller::changed, this, &SendingOutcome::follow);
    follow();
}

void SendingOutcome::follow()
{
    m_facts = SendingFacts(state(), m_send->sentKind());
    QList<SendingRow> rows;
    for (const auto& platform : m_facts.rows) {
        auto row = sendingRow(platform);
        row.canRetry = canRetryOn(platform.name);
        row.isRetrying = isRetrying() && state().retryingPlatform == platform.name;
        rows.append(row);
    }
    m_rows.update(rows);
    Q_EMIT changed();
}

QString SendingOutcome::errorText() const
{
    return m_facts.errorText == header().subtitle ? QString() : m_facts.errorText;
}

const message::Message* SendingOutcome::loaded() const
{
    const auto& item = state().item;
    return item && messageId() && item->id == messageId() ? &*item : nullptr;
}

bool SendingOutcome::canRetryOn(const QString& platform) const
{
    const auto* message = loaded();
    if (!message || !m_facts.isFinished || m_facts.isAwaiting || !message->hasRetryableDelivery())
        return false;
    return std::ranges::any_of(message->platformStatus,
        [&](const auto& status) { return status.name == platform && status.canRetry(); });
}

bool SendingOutcome::canRetry() const
{
    return std::ranges::any_of(m_rows.rows(), &SendingRow::canRetry);
}

void SendingOutcome::retry(const QString& platform)
{
    m_messages->sendAgain(messageId(), platform);
}

QList<message::Message> SendingOutcome::tracked() const
{
    if (!messageId())
        return {};
    if (const auto* message = loaded())
        return { *message };
    message::Message message { .id = messageId(), .type = m_send->sentKind(), .status = "pending" };
    message.createdAt = QDateTime::currentDateTime();
    for (const auto& row : m_facts.rows)
        message.platformStatus.append({ row.name, row.sendStatus.value_or(Delivery::Pending) });
    return { message };
}

QList<int> SendingOutcome::unloaded() const
{
    return m_facts.isFinished && messageId() && !loaded() ? QList<int> { messageId() }
                                                          : QList<int>();
}

bool SendingOutcome::isOpen() const
{
    return m_facts.isFinished && (m_facts.isInFlight() || m_facts.isAwaiting);
}

}
