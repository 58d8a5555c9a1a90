#pragma once

#include "core/text/isolation.h"
#include "features/message/sending/outgoing.h"
#include "features/rooms/bubble/delivery_state.h"
#include "features/rooms/bubble/message_text.h"

namespace palindorvex::rooms {

/// A line in a bubble that says what has become of the message, such as "Cancelled for Telegram".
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
    /// Which sheet a press on the banner opens: "removal", "edit", or none when this is empty.
    QString detail;
    bool operator==(const BubbleBanner&) const = default;
};

/// The message that another one answers, as QuotedPreview shows it.
struct QuotedMessage {
    Q_GADGET
    QML_VALUE_TYPE(quotedMessage)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString thumbnail MEMBER thumbnail)
    Q_PROPERTY(bool isDeleted MEMBER isDeleted)
public:
    /// The message's id; 0 when no message is answered.
    qint64 id = 0;
    /// The message's words, or the name of its kind when it has none.
    QString text;
    QString icon;
    QString thumbnail;
    bool isDeleted = false;
    bool operator==(const QuotedMessage&) const = default;
};
QuotedMessage quoted(const message::ReplyPreview& message);
QuotedMessage quoted(const message::Message& message);

/// The message of a row, which all copies of the row share: QML copies a row for
/// each property that it reads from it.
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

/// A row of a conversation: a message of the room, or one that is still on its way there.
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

    /// Tells messages on their way apart, which may have no id yet; 0 for all others.
    int number = 0;
    /// The message's id; 0 until the service has given it one.
    qint64 id = 0;
    /// The message as the service has it. While it is on its way,
    /// this is empty, or holds only its poll.
    SharedMessage message;
    /// The message's type; "unknown" for one that this program doesn't know.
    QString kind = "text";
    /// What stands above the text: the message's kind, "unsupported" when it can't be shown,
    /// "files" while its files are on their way, or nothing.
    QString carries;
    /// The day as a heading above its first message; empty for the others.
    QString day;
    /// Whether the message above is of the same minute, and whether the one below is of another.
    bool joinsPrevious = false;
    bool endsGroup = true;
    /// The text, or the caption of what the message carries.
    MessageText content;
    /// What a screen reader says of the message: its words and how it fares.
    QString spoken;
    QString time;
    DeliveryState state = DeliveryState::Sending;
    bool isScheduled = false;
    bool isEdited = false;
    /// Whether the service has already deleted the message's file.
    bool isExpired = false;
    bool canRetry = false;
    QList<BubbleBanner> banners;
    QuotedMessage quoted;
    QList<DeliveryMark> marks;
    /// Whether the message is on its way, so that the room's list doesn't have it yet.
    bool isPending = false;

    const message::Message& record() const { return *message; }
    QString text() const { return withoutIsolates(content.plain()); }
    bool hasText() const { return !content.isEmpty(); }
    bool operator==(const BubbleRow&) const = default;
};

/// The name and the icon of a message type, such as "photo".
QString kindLabel(const QString& type);
QString kindIcon(const QString& type);

/// Whether sending the message again may help on any of these messengers.
bool canRetry(const message::Message& message, const QStringList& roomMessengers);

/// The row of a message by itself: what depends on its neighbours is still missing.
BubbleRow bubbleRow(const message::Message& message, const QStringList& roomMessengers);
BubbleRow pendingRow(const message::Outgoing& outgoing, const QDateTime& since);

/// The heading of a day: "امروز", "دیروز", "۵ آبان", or with the year when it is another one.
QString dayLabel(const WrittenTime& time, QDate today = QDate::currentDate());

}
