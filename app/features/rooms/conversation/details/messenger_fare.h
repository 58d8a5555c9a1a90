#pragma once

#include "features/rooms/conversation/room_messages.h"

namespace palindorvex::rooms {

/// How a message of a room fares on one messenger, kept up to date while it is shown.
class MessengerFare : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// The messages of the room, which tell when the message has changed.
    Q_PROPERTY(palindorvex::rooms::RoomMessages* messages MEMBER m_messages WRITE setMessages NOTIFY
            changed)
    Q_PROPERTY(palindorvex::message::Message message READ message NOTIFY changed)
    Q_PROPERTY(QString messenger READ messenger NOTIFY changed)

    Q_PROPERTY(palindorvex::rooms::DeliveryStates::DeliveryState state READ state NOTIFY changed)
    Q_PROPERTY(QString label READ label NOTIFY changed)
    /// When a scheduled message goes out; empty for all others.
    Q_PROPERTY(QString sendTime READ sendTime NOTIFY changed)
    /// The chats that the message did not reach: each one's
    /// title, and the reason on a line below it.
    Q_PROPERTY(QStringList failures READ failures NOTIFY changed)
    /// A sentence for the user when there are no failures to show.
    Q_PROPERTY(QString note READ note NOTIFY changed)
    Q_PROPERTY(bool waitsForWhatsapp READ waitsForWhatsapp NOTIFY changed)
    Q_PROPERTY(bool needsConnection READ needsConnection NOTIFY changed)
    Q_PROPERTY(bool canRetry READ canRetry NOTIFY changed)

public:
    using QObject::QObject;

    void setMessages(RoomMessages* messages);
    Q_INVOKABLE void show(const palindorvex::message::Message& message, const QString& messenger);

    const message::Message& message() const { return m_message; }
    const QString& messenger() const { return m_status.name; }
    DeliveryState state() const;
    QString label() const;
    QString sendTime() const;
    QStringList failures() const;
    QString note() const;
    bool waitsForWhatsapp() const;
    bool needsConnection() const { return m_status.needsWhatsappConnection(); }
    bool canRetry() const;

Q_SIGNALS:
    void changed();

private:
    void follow();

    QPointer<RoomMessages> m_messages;
    message::Message m_message;
    message::PlatformStatus m_status;
};

}
