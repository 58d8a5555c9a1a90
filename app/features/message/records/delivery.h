#pragma once

#include "common/record.h"

namespace palindorvex::message {

/// How far a message has got on one messenger or in one chat.
enum class Delivery {
    NotChosen, ///< The message was never meant for this messenger or chat.
    Pending,
    Running,
    Retrying,
    Success,
    Some, ///< The message has reached only some of the chats.
    Failed,
    Skipped, ///< The messenger can't take this kind of message.
    Unknown,
};

/// The word by which the service names a Delivery, such as "not_selected"; `deliveryOf` reads it.
QString deliveryWord(Delivery delivery);
Delivery deliveryOf(const QString& word);

/// Whether the service is still delivering the message. A state that this program doesn't know
/// counts as one on the way, so that nobody takes it for a failure and sends the message again.
inline bool isInProgress(Delivery delivery)
{
    return delivery == Delivery::Pending || delivery == Delivery::Running
        || delivery == Delivery::Retrying || delivery == Delivery::Unknown;
}

}

namespace palindorvex {

template <> struct Wire<message::Delivery> {
    static message::Delivery read(const Json& json)
    {
        return message::deliveryOf(fromJson<QString>(json));
    }
    static Json write(message::Delivery delivery) { return toJsonString(text(delivery)); }
    static QString text(message::Delivery delivery) { return message::deliveryWord(delivery); }
};

}
