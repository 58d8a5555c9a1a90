#pragma once

#include "features/message/records/messenger_progress.h"

#include <QtQml/qqmlregistration.h>

// How far a message has got, as the conversation shows it.
namespace palindorvex::rooms {

namespace DeliveryStates {
Q_NAMESPACE
QML_ELEMENT
enum DeliveryState {
    Sending,
    Sent,
    Delivered,
    Read,
    Partial, ///< It reached a part of the chats.
    Failed,
    Scheduled,
    Cancelled,
    Skipped, ///< The messenger can't take this kind of message.
};
Q_ENUM_NS(DeliveryState)
}
using DeliveryStates::DeliveryState;

/// Whether the message is meant for the messenger.
bool isTargeted(message::Delivery delivery);
DeliveryState stateOf(message::Delivery delivery);
/// Of a message on all its messengers together.
DeliveryState overallState(const QList<message::Delivery>& deliveries);
/// In words.
QString labelOf(DeliveryState state);

/// One messenger under a bubble.
struct DeliveryMark {
    Q_GADGET
    QML_VALUE_TYPE(deliveryMark)
    Q_PROPERTY(QString messenger MEMBER messenger)
    /// A number: compiled QML can't read an enumeration from a value type.
    Q_PROPERTY(int state READ stateNumber)
    Q_PROPERTY(bool isTargeted MEMBER isTargeted)
    Q_PROPERTY(QString label MEMBER label)
public:
    int stateNumber() const { return state; }

    QString messenger;
    DeliveryState state = DeliveryState::Sending;
    bool isTargeted = true;
    /// "تلگرام: ارسال شد"
    QString label;
    bool operator==(const DeliveryMark&) const = default;
};

/// Of a message that the service has, on those messengers.
QList<DeliveryMark> marksOf(const message::Message& message, const QStringList& messengers);
/// Of one that is on its way; the messengers that take no part are left out.
QList<DeliveryMark> liveMarks(const message::MessengerProgresses& messengers);

}
