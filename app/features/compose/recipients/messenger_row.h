#pragma once

#include "features/message/records/send_platform.h"

namespace palindorvex::compose {

/// The file that goes with the message.
struct Attachment {
    qint64 bytes = 0;
    bool isVideo = false;
};

/// A messenger with all that its chats come to.
struct MessengerRow {
    Q_GADGET
    QML_VALUE_TYPE(messengerRow)
    Q_PROPERTY(QString messenger MEMBER messenger)
    Q_PROPERTY(bool isOn MEMBER isOn)
    Q_PROPERTY(bool isSelectable MEMBER isSelectable)
    Q_PROPERTY(bool takesMessages MEMBER takesMessages)
    /// A number: compiled QML can't read an enumeration from a value type.
    Q_PROPERTY(int ticks READ ticksNumber)
    Q_PROPERTY(QString summary MEMBER summary)
    Q_PROPERTY(bool isOverLimit MEMBER isOverLimit)
    Q_PROPERTY(QString sizeNote MEMBER sizeNote)
    Q_PROPERTY(bool isOpen MEMBER isOpen)
public:
    int ticksNumber() const { return ticks; }

    /// Its key.
    QString messenger;
    /// Sending through it is not paused.
    bool isOn = false;
    bool isSelectable = false;
    /// Some chat of it does.
    bool takesMessages = false;
    Qt::CheckState ticks = Qt::Unchecked;
    QString summary;
    /// More chats are chosen than one message may go to.
    bool isOverLimit = false;
    /// Why it refuses the attachment; empty when it doesn't.
    QString sizeNote;
    bool isOpen = false;
    bool operator==(const MessengerRow&) const = default;
};
/// Of its chats, so many are chosen.
MessengerRow messengerRow(const message::SendMessagePlatform& platform, int selected,
    const std::optional<Attachment>& attachment);

}
