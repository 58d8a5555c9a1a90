#pragma once

#include "features/rooms/conversation/room_messages.h"

namespace palindorvex::rooms {

/// How a message of a room fares on one messenger, for as long as somebody looks at it.
class MessengerFare : public QObject {
    Q_OBJECT
    QML_ELEMENT
    /// Where the message is followed.
    Q_PROPERTY(palindorvex::rooms::RoomMessages* messages MEMBER m_messages WRITE setMessages NOTIFY
            changed)
    Q_PROPERTY(palindorvex::message::Message message READ message NOTIFY changed)
    Q_PROPERTY(QString messenger READ messenger NOTIFY changed)

    Q_PROPERTY(palindorvex::rooms::DeliveryStates::DeliveryState state READ state NOTIFY changed)
    Q_PROPERTY(QString label READ label NOTIFY changed)
    /// When it goes out; empty once it has.
    Q_PROPERTY(QString sendTime READ sendTime NOTIFY changed)
    /// A line for each chat that it did not reach: its title, and below it the reason.
    Q_PROPERTY(QStringList failures READ failures NOTIFY changed)
    /// What there is to say without failures.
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
