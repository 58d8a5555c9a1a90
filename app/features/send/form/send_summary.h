#pragma once

#include "features/message/sending/send_rules.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::send {

/// A problem that keeps the message from being sent.
struct SummaryRow {
    Q_GADGET
    QML_VALUE_TYPE(summaryRow)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(bool pending MEMBER pending)
    Q_PROPERTY(QStringList removable MEMBER removable)
    Q_PROPERTY(bool isAboutInstagram MEMBER isAboutInstagram)
public:
    QString text;
    /// Whether the problem passes by itself, as an upload does.
    bool pending = false;
    /// The messengers without which there is no such problem.
    QStringList removable;
    /// Whether the user can mend the problem on the Instagram page.
    bool isAboutInstagram = false;
    bool operator==(const SummaryRow&) const = default;
};

/// The end of the form: where the message goes, what is in its way, and what the button does.
struct SendSummary {
    Q_GADGET
    QML_VALUE_TYPE(sendSummary)
    Q_PROPERTY(QString recipients MEMBER recipients)
    Q_PROPERTY(bool hasRecipients MEMBER hasRecipients)
    Q_PROPERTY(QList<palindorvex::send::SummaryRow> rows MEMBER rows)
    Q_PROPERTY(QString action MEMBER action)
public:
    QString recipients;
    bool hasRecipients = false;
    QList<SummaryRow> rows;
    QString action;
    bool operator==(const SendSummary&) const = default;
};

struct SummaryFacts {
    message::SendCheck check;
    bool scheduled = false;
    /// The chosen time in words; empty when the message goes out now.
    QString scheduleLabel;
    /// Why the message could not be sent, or what happened to its files.
    QString error;
    /// How often the user wanted to send what was not ready.
    int attempts = 0;
};
SendSummary summarise(const SummaryFacts& facts);

}
