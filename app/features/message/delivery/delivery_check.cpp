#include "features/message/delivery/delivery_check.h"

#include "features/message/delivery/delivery_watch.h"
#include "features/message/sending/immediate_send.h"

#include <QPointer>

namespace palindorvex::message {

DeliveryCheck::DeliveryCheck(QObject* parent)
    : QObject(parent)
    , m_sent(Container::current().read(sentMessagesProvider))
{
    connect(m_sent.get(), &Controller::changed, this, &DeliveryCheck::follow);
}

void DeliveryCheck::setMessages(const QList<Message>& messages)
{
    m_messages = messages;
    follow();
}

void DeliveryCheck::clearPlace()
{
    m_hasPlace = false;
    follow();
}

void DeliveryCheck::follow()
{
    m_hasPlace = isNeeded() || (m_hasPlace && !m_messages.isEmpty());
    Q_EMIT changed();
}

QString DeliveryCheck::interruption() const
{
    const auto open = ids();
    const bool isInterrupted
        = std::ranges::any_of(open, [this](qint64 id) { return m_sent->isDeliveryUnclear(id); });
    return isInterrupted ? lostAnswerNotice() : QString();
}

QList<qint64> DeliveryCheck::ids() const { return openDeliveries(m_extraIds, m_messages, *m_sent); }

QCoro::Task<> DeliveryCheck::check()
{
    if (m_isBusy)
        co_return;
    const QPointer self(this);
    const auto sent = m_sent;
    const auto open = ids();
    m_isBusy = true;
    Q_EMIT changed();
    for (qsizetype first = 0; self && first < open.size(); first += DeliveryWatch::batchSize) {
        co_await sent->refreshDeliveryStatuses(open.mid(first, DeliveryWatch::batchSize),
            m_chatRoomId ? std::optional(m_chatRoomId) : std::nullopt);
    }
    if (!self)
        co_return;
    m_isBusy = false;
    Q_EMIT changed();
}

}
