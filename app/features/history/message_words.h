#pragma once

#include "features/message/records/message.h"

// What the pages of sent and planned messages say about one of them, each in the same words.
namespace palindorvex::history {

/// What became of a message as a whole.
enum class MessageState { Waiting, Sent, Partly, Failed, Cancelled };
MessageState messageStateOf(const message::Message& message);
QString stateLabel(MessageState state);

/// How it fared on one messenger or in one chat.
enum class Arrival { Delivered, Failed, Partly, Skipped, Waiting };
Arrival arrivalOf(message::Delivery delivery);
QString arrivalLabel(Arrival arrival);

/// What to say of it: nothing of a cancelled message waits any more, whatever the service says.
message::Delivery outcomeOf(const message::Message& message, message::Delivery delivery);

/// The messengers that the message was meant for, with what became of it there.
QList<message::PlatformStatus> targetsOf(const message::Message& message);

/// The sign of one messenger; see PlatformBadges.
struct MessengerSign {
    Q_GADGET
    QML_VALUE_TYPE(messengerSign)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(int status MEMBER status)
public:
    QString platform;
    /// An Arrival; -1 says nothing of that.
    int status = -1;
    bool operator==(const MessengerSign&) const = default;
};

/// Who sent it, by `Message::status`.
QString kindLabel(const QString& status);
QString kindIcon(const QString& status);

/// "Photo" for "photo"; what has no name of its own is "Text".
QString typeLabel(const QString& type);
QString typeIcon(const QString& type);

/// When it goes out or went out.
WrittenTime sendTimeOf(const message::Message& message);
/// "امروز، ساعت ۰۹:۰۵"
QString momentLabel(const WrittenTime& time);

/// Opens the message's own page over the one that is open.
void openMessage(const message::Message& message);

}
