#pragma once

#include "features/message/delivery/sent_messages.h"

namespace palindorvex::message {

/// Asks the service how all messages fare that are still on their way, when the user wants to know
/// now; see DeliveryStatusRefresh.
class DeliveryCheck : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<palindorvex::message::Message> messages MEMBER m_messages WRITE setMessages
            NOTIFY changed)
    Q_PROPERTY(QList<qint64> extraIds MEMBER m_extraIds NOTIFY changed)
    Q_PROPERTY(qint64 chatRoomId MEMBER m_chatRoomId NOTIFY changed)
    /// Whether some message is still on its way.
    Q_PROPERTY(bool isNeeded READ isNeeded NOTIFY changed)
    /// Whether the button has a place. When the last message has arrived, the place stays, so that
    /// nothing below it moves.
    Q_PROPERTY(bool hasPlace READ hasPlace NOTIFY changed)
    /// Tells that the answer about a message was lost; empty when none was.
    Q_PROPERTY(QString interruption READ interruption NOTIFY changed)
    Q_PROPERTY(bool isBusy MEMBER m_isBusy NOTIFY changed)

public:
    explicit DeliveryCheck(QObject* parent = nullptr);

    void setMessages(const QList<Message>& messages);
    bool isNeeded() const { return !ids().isEmpty(); }
    bool hasPlace() const { return m_hasPlace || isNeeded(); }
    /// Gives up the place of a button that has gone, because the page has loaded its messages anew.
    Q_INVOKABLE void clearPlace();
    QString interruption() const;
    Q_INVOKABLE void start() { check(); }

Q_SIGNALS:
    void changed();

private:
    QList<qint64> ids() const;
    void follow();
    QCoro::Task<> check();

    std::shared_ptr<SentMessages> m_sent;
    QList<Message> m_messages;
    QList<qint64> m_extraIds;
    qint64 m_chatRoomId = 0;
    bool m_hasPlace = false;
    bool m_isBusy = false;
};

}
