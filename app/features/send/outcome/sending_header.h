#pragma once

#include "features/message/sending/outgoing.h"

namespace palindorvex::send {

/// A message on its way or at its end, as the outcome view sees it.
struct SendingFacts {
    explicit SendingFacts(const message::SendingState& state);

    /// How the message fares on each messenger to which it goes.
    message::MessengerProgresses rows;
    bool isFinished = false;
    /// Whether the answer was lost and nobody knows yet what became of the message.
    bool isAwaiting = false;
    /// Whether the numbers of chats are known. For an album they never are, since its files are
    /// counted one by one.
    bool isCounted = false;
    int sent = 0;
    int failed = 0;
    QString errorText;

    bool has(message::Delivery delivery) const;
    /// Whether some messenger is still to be served.
    bool isInFlight() const;
};

/// The head of the outcome page: what became of the message, as an icon and words.
struct SendingHeader {
    Q_GADGET
    QML_VALUE_TYPE(sendingHeader)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString tint MEMBER tint)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString subtitle MEMBER subtitle)
public:
    QString icon;
    /// The name of a colour of Theme, such as "success".
    QString tint;
    QString title;
    QString subtitle;
    bool operator==(const SendingHeader&) const = default;
};
SendingHeader sendingHeader(const SendingFacts& facts);

}
