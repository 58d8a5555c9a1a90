#pragma once

#include "features/message/delivery/delivery_watch.h"

#include <QQuickItem>
#include <QTimer>

namespace palindorvex::message {

/// Asks the service regularly how the messages on a screen fare, while some are on their way. The
/// item itself shows nothing; it stands in the screen or around its content.
///
///     DeliveryStatusMonitor { messages: root.messages.items }
///
/// The service is asked only while the screen is in front and the application in use.
class DeliveryStatusMonitor : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    /// The messages that the screen shows.
    Q_PROPERTY(QList<palindorvex::message::Message> messages MEMBER m_messages NOTIFY changed)
    /// The ids of further messages, which the screen has not loaded.
    Q_PROPERTY(QList<qint64> extraIds MEMBER m_extraIds NOTIFY changed)
    /// The room to which the messages belong; 0 outside of rooms.
    Q_PROPERTY(qint64 chatRoomId MEMBER m_chatRoomId NOTIFY changed)
    /// The wait before each question, in milliseconds.
    Q_PROPERTY(int interval MEMBER m_interval NOTIFY changed)

public:
    explicit DeliveryStatusMonitor(QQuickItem* parent = nullptr);

Q_SIGNALS:
    void changed();

protected:
    void componentComplete() override;

private:
    /// Starts the timer when some message is to be followed.
    void schedule();
    QCoro::Task<> check();
    QList<qint64> due();
    bool isInFront() const;

    std::shared_ptr<SentMessages> m_sent;
    QList<Message> m_messages;
    QList<qint64> m_extraIds;
    qint64 m_chatRoomId = 0;
    int m_interval = 5'000;

    QTimer m_timer;
    DeliveryWatch m_watch;
    bool m_isRefreshing = false;
};

}
