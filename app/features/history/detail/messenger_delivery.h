#pragma once

#include "features/message/records/message.h"

namespace palindorvex::history {

/// The result in one chat to which the message was sent.
struct ChatDelivery {
    Q_GADGET
    QML_VALUE_TYPE(chatDelivery)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString avatar MEMBER avatar)
    Q_PROPERTY(int arrival MEMBER arrival)
    Q_PROPERTY(bool isSkipped MEMBER isSkipped)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QStringList reasons MEMBER reasons)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    QString title;
    /// The icon for the chat's type, for a chat without a picture.
    QString icon;
    QString avatar;
    /// An `Arrival`, as a number for QML.
    int arrival = 0;
    /// Whether the message was not sent to this chat at all. The reasons are then no failures.
    bool isSkipped = false;
    QString label;
    /// The reasons why the chat didn't get the message.
    QStringList reasons;
    QString spoken;
    bool operator==(const ChatDelivery&) const = default;
};

/// The result on one messenger, with its chats. Those with trouble come first.
struct MessengerDelivery {
    Q_GADGET
    QML_VALUE_TYPE(messengerDelivery)
    Q_PROPERTY(QString messenger MEMBER messenger)
    Q_PROPERTY(QString reached MEMBER reached)
    Q_PROPERTY(int arrival MEMBER arrival)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QVariantList chats MEMBER chats)
    Q_PROPERTY(QVariantList others MEMBER others)
    Q_PROPERTY(bool canRetry MEMBER canRetry)
    Q_PROPERTY(bool needsConnection MEMBER needsConnection)
    Q_PROPERTY(bool waitsForWhatsapp MEMBER waitsForWhatsapp)
public:
    QString messenger;
    /// A text with the number of the messenger's chats that got the message.
    QString reached;
    /// An `Arrival`, as a number for QML.
    int arrival = 0;
    /// The result on the messenger as a whole; empty where the service gives none.
    QString label;
    /// The messenger's chats, each a `ChatDelivery`.
    QVariantList chats;
    /// Failures in chats that are not listed any more, each a `ChatDelivery`.
    QVariantList others;
    bool canRetry = false;
    /// Whether WhatsApp has to be linked again first.
    bool needsConnection = false;
    /// Whether WhatsApp still tries to send the message by itself.
    bool waitsForWhatsapp = false;
    bool operator==(const MessengerDelivery&) const = default;
};

/// The results on all messengers to which the message was sent.
QList<MessengerDelivery> messengerDeliveries(const message::Message& message);

}
