#pragma once

#include "features/message/records/message.h"

namespace palindorvex::history {

/// One chat that the message was meant for.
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
    /// Of its type, where it has no picture.
    QString icon;
    QString avatar;
    /// An Arrival.
    int arrival = 0;
    /// Nobody tried: the reasons are no failures.
    bool isSkipped = false;
    QString label;
    /// Why it did not get there.
    QStringList reasons;
    QString spoken;
    bool operator==(const ChatDelivery&) const = default;
};

/// How the message fared on one messenger, chat by chat, those in trouble first.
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
    /// How many of its chats got the message.
    QString reached;
    /// An Arrival.
    int arrival = 0;
    /// Empty when the service says nothing of the messenger as a whole.
    QString label;
    /// Of ChatDelivery.
    QVariantList chats;
    /// The same, for failures in chats that are not listed.
    QVariantList others;
    bool canRetry = false;
    /// WhatsApp has lost this user's device.
    bool needsConnection = false;
    /// WhatsApp tries again by itself.
    bool waitsForWhatsapp = false;
    bool operator==(const MessengerDelivery&) const = default;
};

/// Each messenger with chats to send to.
QList<MessengerDelivery> messengerDeliveries(const message::Message& message);

}
