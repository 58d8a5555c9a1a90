#pragma once

#include "features/history/message_words.h"

namespace palindorvex::history {

/// A message as the history lists it.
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
    /// The preview only says what it is.
    bool isTextless = false;
    /// It was taken back, before or after it went out.
    bool isStruck = false;
    bool isRemoved = false;
    /// What came of an edit; empty without one.
    QString edited;
    bool hasEditFailed = false;
    QString time;
    /// When it goes out, or should have; empty for what was sent at once.
    QString plan;
    /// A MessageState.
    int state = 0;
    QString outcome;
    /// Of MessengerSign.
    QVariantList signs;
    QString more;
    /// The heading above the first message of a day; empty above the others.
    QString day;
    /// All that matters in one sentence, to be read aloud.
    QString spoken;
    bool operator==(const HistoryRow&) const = default;
};

HistoryRow historyRow(const QList<message::Message>& messages, qsizetype place);

}
