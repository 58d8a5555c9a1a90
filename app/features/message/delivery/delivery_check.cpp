#include "features/message/delivery/delivery_check.h"

#include "features/message/delivery/delivery_watch.h"

#include <QPointer>

namespace palindorvex::message {

DeliveryCheck::DeliveryCheck(QObject* parent)
    : QObject(parent)
    , m_controller(Container::current().read(message::messageControllerProvider))
{
    connect(m_controller.get(), &Controller::changed, this, &DeliveryCheck::changed);
}

QString DeliveryCheck::interruption() const
{
    const auto open = ids();
    const bool isInterrupted
        = std::ranges::any_of(open, [this](int id) { return m_controller->isUnconfirmed(id); });
    return isInterrupted ? message::interruptionNotice() : QString();
}

QList<int> DeliveryCheck::ids() const
{
    return openDeliveries(m_extraIds, m_messages, m_controller->state().unconfirmedDeliveryIds);
}

QCoro::Task<> DeliveryCheck::check()
{
    if (m_isBusy)
        co_return;
    const QPointer self(this);
    const auto controller = m_controller;
    const auto open = ids();
    m_isBusy = true;
    Q_EMIT changed();
    for (qsizetype first = 0; self && first < open.size(); first += DeliveryWatch::batchSize) {
        co_await controller->refreshDeliveryStatuses(open.mid(first, DeliveryWatch::batchSize),
            m_chatRoomId ? std::optional(m_chatRoomId) : std::nullopt);
    }
    if (!self)
        co_return;
    m_isBusy = false;
    Q_EMIT changed();
}

}
