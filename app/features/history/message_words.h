#pragma once

#include "features/message/records/message.h"

// Texts and states that all pages of sent and scheduled messages share.
namespace palindorvex::history {

/// The state of a message as a whole.
enum class MessageState { Waiting, Sent, Partly, Failed, Cancelled };
MessageState messageStateOf(const message::Message& message);
QString stateLabel(MessageState state);

/// The result of a message on one messenger or in one chat.
enum class Arrival { Delivered, Failed, Partly, Skipped, Waiting };
Arrival arrivalOf(message::Delivery delivery);
QString arrivalLabel(Arrival arrival);

/// The delivery to show. The service still calls deliveries of a cancelled message pending; they
/// count as skipped.
message::Delivery outcomeOf(const message::Message& message, message::Delivery delivery);

/// The messengers to which the message is sent, with the results there.
QList<message::PlatformStatus> targetsOf(const message::Message& message);

/// The small logo of one messenger in a row of them; see PlatformBadges.
struct MessengerSign {
    Q_GADGET
    QML_VALUE_TYPE(messengerSign)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(int status MEMBER status)
public:
    QString platform;
    /// The `Arrival` that a mark on the logo shows, as a number for QML; -1 for no mark.
    int status = -1;
    bool operator==(const MessengerSign&) const = default;
};

/// The name and icon for how a message was sent, such as by AutoSend. `status` is that of the
/// `Message`.
QString kindLabel(const QString& status);
QString kindIcon(const QString& status);

/// The name and icon of a message's type, such as "Photo" for "photo". Types without a name count
/// as text.
QString typeLabel(const QString& type);
QString typeIcon(const QString& type);

/// The time at which the message goes out or went out.
WrittenTime sendTimeOf(const message::Message& message);
/// A day and time, such as "امروز، ساعت ۰۹:۰۵".
QString momentLabel(const WrittenTime& time);

/// Opens the message's page over the current one.
void openMessage(const message::Message& message);

}
