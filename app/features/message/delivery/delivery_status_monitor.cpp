#include "features/message/delivery/delivery_status_monitor.h"

#include <QGuiApplication>

namespace palindorvex::message {

namespace {

/// How long one message is followed.
constexpr std::chrono::minutes longestWatch { 6 };

}

DeliveryStatusMonitor::DeliveryStatusMonitor(QQuickItem* parent)
    : QQuickItem(parent)
    , m_sent(Container::current().read(sentMessagesProvider))
{
    m_timer.setSingleShot(true);
    connect(&m_timer, &QTimer::timeout, this, &DeliveryStatusMonitor::check);
    connect(this, &DeliveryStatusMonitor::changed, this, &DeliveryStatusMonitor::schedule);
    // An answer about a message can be lost without a change to the list. Then the message must be
    // followed.
    connect(m_sent.get(), &Controller::changed, this, &DeliveryStatusMonitor::schedule);
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, [this] {
        m_timer.stop();
        schedule();
    });
}

void DeliveryStatusMonitor::componentComplete()
{
    QQuickItem::componentComplete();
    schedule();
}

void DeliveryStatusMonitor::schedule()
{
    const bool isInUse = QGuiApplication::applicationState() == Qt::ApplicationActive;
    if (isComponentComplete() && isInUse && !m_timer.isActive() && !m_isRefreshing
        && !due().isEmpty())
        m_timer.start(m_interval);
}

QCoro::Task<> DeliveryStatusMonitor::check()
{
    if (isInFront()) {
        const auto batch = m_watch.take(due());
        if (batch.isEmpty())
            co_return;
        const QPointer self(this);
        m_isRefreshing = true;
        co_await m_sent->refreshDeliveryStatuses(
            batch, m_chatRoomId ? std::optional(m_chatRoomId) : std::nullopt);
        if (!self)
            co_return;
        m_isRefreshing = false;
    }
    schedule();
}

QList<qint64> DeliveryStatusMonitor::due()
{
    return m_watch.due(
        openDeliveries(m_extraIds, m_messages, *m_sent, Removals::Included), longestWatch);
}

bool DeliveryStatusMonitor::isInFront() const
{
    // The router disables a page while another one lies over it, and hidden tabs are invisible.
    return isVisible() && isEnabled();
}

}
