#pragma once

#include "features/history/message_words.h"

namespace palindorvex::history {

/// The texts and states with which the history lists a message.
struct HistoryRow {
    Q_GADGET
    QML_VALUE_TYPE(historyRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString kind MEMBER kind)
    Q_PROPERTY(QString kindIcon MEMBER kindIcon)
    Q_PROPERTY(QString preview MEMBER preview)
    Q_PROPERTY(bool isTextless MEMBER isTextless)
    Q_PROPERTY(bool isStruck MEMBER isStruck)
    Q_PROPERTY(bool isRemoved MEMBER isRemoved)
    Q_PROPERTY(QString edited MEMBER edited)
    Q_PROPERTY(bool hasEditFailed MEMBER hasEditFailed)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(QString plan MEMBER plan)
    Q_PROPERTY(int state MEMBER state)
    Q_PROPERTY(QString outcome MEMBER outcome)
    Q_PROPERTY(QVariantList signs MEMBER signs)
    Q_PROPERTY(QString more MEMBER more)
    Q_PROPERTY(QString day MEMBER day)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    qint64 id = 0;
    QString kind;
    QString kindIcon;
    QString preview;
    /// Whether the message has no text, so that `preview` names its type instead.
    bool isTextless = false;
    /// Whether the text is struck through, because the message was cancelled or deleted.
    bool isStruck = false;
    bool isRemoved = false;
    /// The result of an edit; empty if there was none.
    QString edited;
    bool hasEditFailed = false;
    QString time;
    /// The time at which the message goes out, or should have; empty if it was sent at once.
    QString plan;
    /// A `MessageState`, as a number for QML.
    int state = 0;
    QString outcome;
    /// The messengers that got the message, each a `MessengerSign`.
    QVariantList signs;
    QString more;
    /// The heading above the first message of a day; empty above the others.
    QString day;
    /// The sentence that a screen reader reads for the row.
    QString spoken;
    bool operator==(const HistoryRow&) const = default;
};

HistoryRow historyRow(const QList<message::Message>& messages, qsizetype place);

}
