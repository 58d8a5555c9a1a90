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
    Partial, ///< Only some of the chats have got the message.
    Failed,
    Scheduled,
    Cancelled,
    Skipped, ///< The messenger can't take this kind of message.
};
Q_ENUM_NS(DeliveryState)
}
using DeliveryStates::DeliveryState;

/// Whether the message was meant for a messenger that has this delivery.
bool isTargeted(message::Delivery delivery);
DeliveryState stateOf(message::Delivery delivery);
/// The state of a message, from its deliveries on all messengers.
DeliveryState overallState(const QList<message::Delivery>& deliveries);
/// The name of the state, for the user.
QString labelOf(DeliveryState state);

/// A chip below a bubble: how the message fares on one messenger.
struct DeliveryMark {
    Q_GADGET
    QML_VALUE_TYPE(deliveryMark)
    Q_PROPERTY(QString messenger MEMBER messenger)
    /// The DeliveryState as a number, since compiled QML can't
    /// read an enumeration from a value type.
    Q_PROPERTY(int state READ stateNumber)
    Q_PROPERTY(bool isTargeted MEMBER isTargeted)
    Q_PROPERTY(QString label MEMBER label)
public:
    int stateNumber() const { return state; }

    QString messenger;
    DeliveryState state = DeliveryState::Sending;
    bool isTargeted = true;
    /// What a screen reader says of the chip: "تلگرام: ارسال شد".
    QString label;
    bool operator==(const DeliveryMark&) const = default;
};

/// The chips of a message that the service has, for those messengers.
QList<DeliveryMark> marksOf(const message::Message& message, const QStringList& messengers);
/// The chips of a message on its way. Messengers that take no part are left out.
QList<DeliveryMark> liveMarks(const message::MessengerProgresses& messengers);

}
