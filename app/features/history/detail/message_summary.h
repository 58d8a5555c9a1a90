#pragma once

#include "features/message/records/message.h"

// What the page of one message says about it, section by section.
namespace palindorvex::history {

/// One messenger in the summary.
struct MessengerResult {
    Q_GADGET
    QML_VALUE_TYPE(messengerResult)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(int arrival MEMBER arrival)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    QString platform;
    /// An Arrival.
    int arrival = 0;
    QString spoken;
    bool operator==(const MessengerResult&) const = default;
};

/// Did it arrive?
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
    /// Who sent it, and when it was written.
    QString origin;
    QString originIcon;
    /// A MessageState.
    int state = 0;
    QString title;
    /// "۳ موفق، ۱ ناموفق"
    QString counts;
    /// Of MessengerResult.
    QVariantList messengers;
    /// Sending it again may help.
    bool canRetry = false;
    bool operator==(const MessageSummary&) const = default;
};
MessageSummary messageSummary(const message::Message& message);

/// The message that this one answers.
struct AnsweredMessage {
    Q_GADGET
    QML_VALUE_TYPE(answeredMessage)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(bool isNote MEMBER isNote)
public:
    /// Empty when it answers none.
    QString text;
    QString icon;
    /// The text is not its own, but tells what it is.
    bool isNote = false;
    bool operator==(const AnsweredMessage&) const = default;
};
AnsweredMessage answeredMessage(const message::Message& message);

/// When it goes out, and whether that still holds.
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
    /// Empty for a message that was sent at once.
    QString sendTime;
    QString label;
    /// Empty for that of the state.
    QString icon;
    /// A MessageState, for the colour.
    int state = 0;
    bool operator==(const SendPlan&) const = default;
};
SendPlan sendPlan(
    const message::Message& message, const QDateTime& now = QDateTime::currentDateTime());

/// What an edit or a deletion of the sent copies came to.
struct AfterSending {
    Q_GADGET
    QML_VALUE_TYPE(afterSending)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(bool hasFailed MEMBER hasFailed)
public:
    /// Empty when there was none.
    QString title;
    QString time;
    bool hasFailed = false;
    bool operator==(const AfterSending&) const = default;
};
AfterSending afterEdit(const message::Message& message);
AfterSending afterRemoval(const message::Message& message);
}
