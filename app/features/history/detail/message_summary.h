#pragma once

#include "features/message/records/message.h"

// The texts and states of the message's page, section by section.
namespace palindorvex::history {

/// The result on one messenger, as the summary shows it.
struct MessengerResult {
    Q_GADGET
    QML_VALUE_TYPE(messengerResult)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(int arrival MEMBER arrival)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    QString platform;
    /// An `Arrival`, as a number for QML.
    int arrival = 0;
    QString spoken;
    bool operator==(const MessengerResult&) const = default;
};

/// The summary of a message: who sent it, whether it arrived, and whether sending it again may
/// help.
struct MessageSummary {
    Q_GADGET
    QML_VALUE_TYPE(messageSummary)
    Q_PROPERTY(QString origin MEMBER origin)
    Q_PROPERTY(QString originIcon MEMBER originIcon)
    Q_PROPERTY(int state MEMBER state)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString counts MEMBER counts)
    Q_PROPERTY(QVariantList messengers MEMBER messengers)
    Q_PROPERTY(bool canRetry MEMBER canRetry)
public:
    /// How the message is sent, and a time: that of sending while the message waits, and later that
    /// at which it was written.
    QString origin;
    QString originIcon;
    /// A `MessageState`, as a number for QML.
    int state = 0;
    QString title;
    /// The number of successes and failures, such as "۳ موفق، ۱ ناموفق".
    QString counts;
    /// The results by messenger, each a `MessengerResult`.
    QVariantList messengers;
    /// Whether sending the message again may help.
    bool canRetry = false;
    bool operator==(const MessageSummary&) const = default;
};
MessageSummary messageSummary(const message::Message& message);

/// The message that the shown one answers.
struct AnsweredMessage {
    Q_GADGET
    QML_VALUE_TYPE(answeredMessage)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(bool isNote MEMBER isNote)
public:
    /// The text of the answered message; empty when the shown one answers none.
    QString text;
    QString icon;
    /// Whether `text` only describes the answered message, because it has no text of its own.
    bool isNote = false;
    bool operator==(const AnsweredMessage&) const = default;
};
AnsweredMessage answeredMessage(const message::Message& message);

/// The times of a message: when it was written, when it goes out, and whether that still holds.
struct SendPlan {
    Q_GADGET
    QML_VALUE_TYPE(sendPlan)
    Q_PROPERTY(QString created MEMBER created)
    Q_PROPERTY(QString sendTime MEMBER sendTime)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(int state MEMBER state)
public:
    QString created;
    /// The time at which the message goes out; empty if it was sent at once.
    QString sendTime;
    QString label;
    /// The plan's icon; empty to show the icon of `state`.
    QString icon;
    /// The `MessageState` that gives the colour, as a number for QML.
    int state = 0;
    bool operator==(const SendPlan&) const = default;
};
SendPlan sendPlan(
    const message::Message& message, const QDateTime& now = QDateTime::currentDateTime());

/// The result of editing or deleting the copies that were already sent.
struct AfterSending {
    Q_GADGET
    QML_VALUE_TYPE(afterSending)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(bool hasFailed MEMBER hasFailed)
public:
    /// The heading with the result; empty if there was no edit or deletion.
    QString title;
    QString time;
    bool hasFailed = false;
    bool operator==(const AfterSending&) const = default;
};
AfterSending afterEdit(const message::Message& message);
AfterSending afterRemoval(const message::Message& message);
}
