#pragma once

#include "features/message/sending/outgoing.h"
#include "features/rooms/bubble/delivery_state.h"
#include "features/rooms/bubble/message_text.h"

namespace palindorvex::rooms {

/// A line within a bubble that says what has become of the message.
struct BubbleBanner {
    Q_GADGET
    QML_VALUE_TYPE(bubbleBanner)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(int tone READ toneNumber)
    Q_PROPERTY(QString detail MEMBER detail)
public:
    enum Tone { Quiet, Waiting, Danger };
    Q_ENUM(Tone)

    QString icon;
    QString text;
    int toneNumber() const { return tone; }

    Tone tone = Quiet;
    /// What a press on it tells chat by chat: "removal", "edit" or nothing.
    QString detail;
    bool operator==(const BubbleBanner&) const = default;
};

/// A message that another one answers, in a line.
struct QuotedMessage {
    Q_GADGET
    QML_VALUE_TYPE(quotedMessage)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString thumbnail MEMBER thumbnail)
    Q_PROPERTY(bool isDeleted MEMBER isDeleted)
public:
    /// 0 when there is none.
    qint64 id = 0;
    /// What it says, or what it is when it says nothing.
    QString text;
    QString icon;
    QString thumbnail;
    bool isDeleted = false;
    bool operator==(const QuotedMessage&) const = default;
};
QuotedMessage quoted(const message::ReplyPreview& message);
QuotedMessage quoted(const message::Message& message);

/// A message that all copies of a row have in common: a view copies its row for every word that it
/// reads from it.
class SharedMessage {
public:
    SharedMessage() = default;
    SharedMessage(const message::Message& message)
        : m_message(std::make_shared<const message::Message>(message))
    {
    }

    const message::Message& operator*() const
    {
        static const message::Message none;
        return m_message ? *m_message : none;
    }
    const message::Message* operator->() const { return &**this; }
    bool operator==(const SharedMessage& other) const
    {
        return m_message == other.m_message || **this == *other;
    }

private:
    std::shared_ptr<const message::Message> m_message;
};

/// One message of a conversation, or one that is on its way there.
struct BubbleRow {
    Q_GADGET
    QML_VALUE_TYPE(bubbleRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(palindorvex::message::Message message READ record)
    Q_PROPERTY(QString kind MEMBER kind)
    Q_PROPERTY(QString carries MEMBER carries)
    Q_PROPERTY(QString day MEMBER day)
    Q_PROPERTY(bool joinsPrevious MEMBER joinsPrevious)
    Q_PROPERTY(bool endsGroup MEMBER endsGroup)
    Q_PROPERTY(palindorvex::rooms::MessageText content MEMBER content)
    Q_PROPERTY(bool hasText READ hasText)
    Q_PROPERTY(QString spoken MEMBER spoken)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(int state READ stateNumber)
    Q_PROPERTY(bool isScheduled MEMBER isScheduled)
    Q_PROPERTY(bool isEdited MEMBER isEdited)
    Q_PROPERTY(bool isExpired MEMBER isExpired)
    Q_PROPERTY(bool canRetry MEMBER canRetry)
    Q_PROPERTY(QList<palindorvex::rooms::BubbleBanner> banners MEMBER banners)
    Q_PROPERTY(palindorvex::rooms::QuotedMessage quoted MEMBER quoted)
    Q_PROPERTY(QList<palindorvex::rooms::DeliveryMark> marks MEMBER marks)
    Q_PROPERTY(bool isPending MEMBER isPending)
public:
    int stateNumber() const { return state; }

    /// Tells those apart that are on their way.
    int number = 0;
    /// 0 while the service has not named it.
    qint64 id = 0;
    /// As the service has it; empty while the message is on its way.
    SharedMessage message;
    /// The message's type; "unknown" for one that this program doesn't know.
    QString kind = "text";
    /// What stands above its text: its kind; "unsupported" where nothing of that kind can be shown;
    /// "files" while they are on their way; or nothing.
    QString carries;
    /// Stands above the first message of a day; empty above the others.
    QString day;
    /// The one above, or below, is of the same minute.
    bool joinsPrevious = false;
    bool endsGroup = true;
    /// The text, or the caption of what the message carries.
    MessageText content;
    /// For a screen reader: what it says and how it fares.
    QString spoken;
    QString time;
    DeliveryState state = DeliveryState::Sending;
    bool isScheduled = false;
    bool isEdited = false;
    /// The service keeps its file no longer.
    bool isExpired = false;
    bool canRetry = false;
    QList<BubbleBanner> banners;
    QuotedMessage quoted;
    QList<DeliveryMark> marks;
    /// On its way: the conversation's list doesn't have it yet.
    bool isPending = false;

    const message::Message& record() const { return *message; }
    QString text() const { return content.plain(); }
    bool hasText() const { return !content.isEmpty(); }
    bool operator==(const BubbleRow&) const = default;
};

/// What a type of message is called, and its sign.
QString kindLabel(const QString& type);
QString kindIcon(const QString& type);

/// Sending it again may help on some of the room's messengers.
bool canRetry(const message::Message& message, const QStringList& roomMessengers);

/// Without its place among the others.
BubbleRow bubbleRow(const message::Message& message, const QStringList& roomMessengers);
BubbleRow pendingRow(const message::Outgoing& outgoing, const QDateTime& since);

/// "امروز", "دیروز", "۵ آبان", or with the year when it is another one.
QString dayLabel(const WrittenTime& time, QDate today = QDate::currentDate());

}
