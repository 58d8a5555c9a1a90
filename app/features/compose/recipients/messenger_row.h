#pragma once

#include "features/message/records/send_platform.h"

namespace palindorvex::compose {

/// The file that goes with the message.
struct Attachment {
    qint64 bytes = 0;
    bool isVideo = false;
};

/// A messenger as the RecipientsPicker shows it, with how many of its chats are chosen.
struct MessengerRow {
    Q_GADGET
    QML_VALUE_TYPE(messengerRow)
    Q_PROPERTY(QString messenger MEMBER messenger)
    Q_PROPERTY(bool isOn MEMBER isOn)
    Q_PROPERTY(bool isSelectable MEMBER isSelectable)
    Q_PROPERTY(bool takesMessages MEMBER takesMessages)
    /// `ticks` as a number, since compiled QML can't read an enumeration from a value type.
    Q_PROPERTY(int ticks READ ticksNumber)
    Q_PROPERTY(QString summary MEMBER summary)
    Q_PROPERTY(bool isOverLimit MEMBER isOverLimit)
    Q_PROPERTY(QString sizeNote MEMBER sizeNote)
    Q_PROPERTY(bool isOpen MEMBER isOpen)
public:
    int ticksNumber() const { return ticks; }

    /// The messenger's key, such as "telegram".
    QString messenger;
    /// Whether sending through the messenger is on, and not paused.
    bool isOn = false;
    bool isSelectable = false;
    /// Whether some chat of the messenger takes messages.
    bool takesMessages = false;
    Qt::CheckState ticks = Qt::Unchecked;
    QString summary;
    /// Whether more chats are chosen than one message may go to.
    bool isOverLimit = false;
    /// Why the messenger refuses the attachment; empty when it takes it.
    QString sizeNote;
    bool isOpen = false;
    bool operator==(const MessengerRow&) const = default;
};
/// The row of a messenger on which `selected` chats are chosen.
MessengerRow messengerRow(const message::SendMessagePlatform& platform, int selected,
    const std::optional<Attachment>& attachment);

}
