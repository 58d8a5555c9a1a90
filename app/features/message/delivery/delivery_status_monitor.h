#pragma once

#include "features/message/delivery/delivery_watch.h"

#include <QQuickItem>
#include <QTimer>

namespace palindorvex::message {

/// Keeps the delivery on screen up to date while messages are on their way. It shows nothing; it
/// stands in the screen or around its content.
///
///     DeliveryStatusMonitor { messages: root.messages.items }
///
/// It asks only while its screen is in front and the application in use.
class DeliveryStatusMonitor : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    /// What the screen shows.
    Q_PROPERTY(QList<palindorvex::message::Message> messages MEMBER m_messages NOTIFY changed)
    /// Further messages, of which the screen has no record.
    Q_PROPERTY(QList<qint64> extraIds MEMBER m_extraIds NOTIFY changed)
    /// The room whose conversation it is; 0 outside of rooms.
    Q_PROPERTY(qint64 chatRoomId MEMBER m_chatRoomId NOTIFY changed)
    /// In milliseconds: the wait before each look, and how long one message is followed.
    Q_PROPERTY(int interval MEMBER m_interval NOTIFY changed)
    Q_PROPERTY(int maxAge MEMBER m_maxAge NOTIFY changed)

public:
    explicit DeliveryStatusMonitor(QQuickItem* parent = nullptr);

Q_SIGNALS:
    void changed();

protected:
    void componentComplete() override;

private:
    /// Arms the timer when there is something to look at.
    void schedule();
    QCoro::Task<> check();
    QList<qint64> due();
    bool isInFront() const;

    std::shared_ptr<SentMessages> m_sent;
    QList<Message> m_messages;
    QList<qint64> m_extraIds;
    qint64 m_chatRoomId = 0;
    int m_interval = 5'000;
    int m_maxAge = 360'000;

    QTimer m_timer;
    DeliveryWatch m_watch;
    bool m_isRefreshing = false;
};

}
