#pragma once

#include "features/message/sending/outgoing.h"

namespace palindorvex::send {

/// A message on its way or at its end, as the outcome view sees it.
struct SendingFacts {
    explicit SendingFacts(const message::SendingState& state);

    /// The messengers that take part.
    message::MessengerProgresses rows;
    bool isFinished = false;
    /// The answer was lost, and nobody knows yet what became of the message.
    bool isAwaiting = false;
    /// The number of chats is known and means something to the user.
    bool isCounted = false;
    int sent = 0;
    int failed = 0;
    QString errorText;

    bool has(message::Delivery delivery) const;
    /// The service is still at it somewhere.
    bool isInFlight() const;
};

/// The outcome in one look.
struct SendingHeader {
    Q_GADGET
    QML_VALUE_TYPE(sendingHeader)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString tint MEMBER tint)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString subtitle MEMBER subtitle)
public:
    QString icon;
    /// The name of a colour of the theme.
    QString tint;
    QString title;
    QString subtitle;
    bool operator==(const SendingHeader&) const = default;
};
SendingHeader sendingHeader(const SendingFacts& facts);

}
