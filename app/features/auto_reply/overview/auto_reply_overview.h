#pragma once

#include "features/auto_reply/records/auto_reply_catalog.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::auto_reply {

/// How a messenger's state looks: muted, as a warning, as an invitation, or as something that runs.
namespace AutoReplyTone {
Q_NAMESPACE
QML_NAMED_ELEMENT(AutoReplyTone)
enum Tone { Quiet, Warning, Inviting, Running };
Q_ENUM_NS(Tone)
}

/// A messenger to choose, with the state of its automatic replies.
struct AutoReplyMessengerRow {
    Q_GADGET
    QML_VALUE_TYPE(autoReplyMessengerRow)
    Q_PROPERTY(QString platform MEMBER platform)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString status MEMBER status)
    Q_PROPERTY(int tone READ toneNumber)
    Q_PROPERTY(bool isReady MEMBER isReady)
    Q_PROPERTY(QString soon MEMBER soon)
public:
    int toneNumber() const { return tone; }

    QString platform;
    QString name;
    QString status;
    AutoReplyTone::Tone tone = AutoReplyTone::Quiet;
    bool isReady = false;
    /// What a press on the messenger says while it isn't ready.
    QString soon;
    bool operator==(const AutoReplyMessengerRow&) const = default;
};
QList<AutoReplyMessengerRow> autoReplyMessengerRows(const AutoReplyCatalog& catalog);
/// Says in a sentence how many rules answer on all messengers together.
QString autoReplySummary(int active);

/// How many rules answer, of how many that may.
struct AutoReplyMeter {
    Q_GADGET
    QML_VALUE_TYPE(autoReplyMeter)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(qreal share MEMBER share)
    Q_PROPERTY(bool isFull MEMBER isFull)
public:
    /// The number in words; empty while the limit is unknown.
    QString text;
    /// How much of the limit is used, from 0 to 1; below 0 without a limit.
    qreal share = -1;
    bool isFull = false;
    bool operator==(const AutoReplyMeter&) const = default;
};
AutoReplyMeter autoReplyMeter(const AutoReplyLimit& limit);

}
