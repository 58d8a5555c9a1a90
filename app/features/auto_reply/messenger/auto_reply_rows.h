#pragma once

#include "features/auto_reply/records/auto_reply_catalog.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::auto_reply {

/// One thing about a rule in a few words, with its icon.
struct AutoReplyFact {
    Q_GADGET
    QML_VALUE_TYPE(autoReplyFact)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString text MEMBER text)
public:
    QString icon;
    QString text;
    bool operator==(const AutoReplyFact&) const = default;
};

/// A rule as its card shows it. The cards of all rules that answer one event stand below each
/// other.
struct AutoReplyRuleRow {
    Q_GADGET
    QML_VALUE_TYPE(autoReplyRuleRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString section MEMBER section)
    Q_PROPERTY(QString sectionIcon MEMBER sectionIcon)
    Q_PROPERTY(QString sectionCount MEMBER sectionCount)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(bool isEnabled MEMBER isEnabled)
    Q_PROPERTY(bool isOn MEMBER isOn)
    Q_PROPERTY(QString heldBack MEMBER heldBack)
    Q_PROPERTY(bool isBusy MEMBER isBusy)
    Q_PROPERTY(QList<palindorvex::auto_reply::AutoReplyFact> facts MEMBER facts)
    Q_PROPERTY(QString reply MEMBER reply)
    Q_PROPERTY(bool hidesComment MEMBER hidesComment)
public:
    qint64 id = 0;
    /// The title of the event that the rule answers. Only the first rule of each event has it.
    QString section;
    QString sectionIcon;
    QString sectionCount;
    QString name;
    /// Whether the user has switched the rule on.
    bool isEnabled = false;
    /// Whether the rule answers now: it is on, and the limit doesn't hold it back.
    bool isOn = false;
    /// Why the rule doesn't answer although it is on; otherwise empty.
    QString heldBack;
    bool isBusy = false;
    QList<AutoReplyFact> facts;
    QString reply;
    bool hidesComment = false;
    bool operator==(const AutoReplyRuleRow&) const = default;
};
QList<AutoReplyRuleRow> autoReplyRuleRows(
    const AutoReplyPlatform& platform, const QList<AutoReplyRule>& rules, const QSet<qint64>& busy);
/// An event that the user can choose.
struct AutoReplyTriggerChoice {
    Q_GADGET
    QML_VALUE_TYPE(autoReplyTriggerChoice)
    Q_PROPERTY(QString key MEMBER key)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString hint MEMBER hint)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(bool isChosen MEMBER isChosen)
public:
    QString key;
    QString title;
    QString hint;
    QString icon;
    bool isChosen = false;
    bool operator==(const AutoReplyTriggerChoice&) const = default;
};
QList<AutoReplyTriggerChoice> autoReplyTriggerChoices(
    const AutoReplyPlatform& platform, const QString& chosen);

/// A ready-made rule.
struct AutoReplyTemplateRow {
    Q_GADGET
    QML_VALUE_TYPE(autoReplyTemplateRow)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString description MEMBER description)
public:
    QString icon;
    QString name;
    QString description;
    bool operator==(const AutoReplyTemplateRow&) const = default;
};
QList<AutoReplyTemplateRow> autoReplyTemplateRows(const AutoReplyPlatform& platform);

/// A message that came in, and what was answered.
struct AutoReplyHistoryRow {
    Q_GADGET
    QML_VALUE_TYPE(autoReplyHistoryRow)
    Q_PROPERTY(bool isAnswered MEMBER isAnswered)
    Q_PROPERTY(QString status MEMBER status)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(QString message MEMBER message)
    Q_PROPERTY(QString outcome MEMBER outcome)
public:
    qint64 id = 0;
    bool isAnswered = false;
    QString status;
    QString time;
    /// The sender's name and the text.
    QString message;
    /// The reply, or why there was none.
    QString outcome;
    bool operator==(const AutoReplyHistoryRow&) const = default;
};
AutoReplyHistoryRow autoReplyHistoryRow(const AutoReplyHistoryItem& item);

/// Why the rules of a messenger can't answer yet, and what to do about it.
struct AutoReplyNotice {
    Q_GADGET
    QML_VALUE_TYPE(autoReplyNotice)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString body MEMBER body)
    Q_PROPERTY(QString action MEMBER action)
    Q_PROPERTY(QString route MEMBER route)
    Q_PROPERTY(bool isWarning MEMBER isWarning)
public:
    /// What is in the way: "soon", "connect", "reconnect" or "sending-off"; empty when nothing is.
    QString name;
    QString icon;
    QString title;
    QString body;
    QString action;
    /// The name of the page to which the action leads.
    QString route;
    bool isWarning = false;
    bool operator==(const AutoReplyNotice&) const = default;
};
AutoReplyNotice autoReplyNotice(const AutoReplyPlatform& platform, const AutoReplyAccount* account);

/// What the card above a messenger's rules says about all of them.
struct AutoReplyStatus {
    Q_GADGET
    QML_VALUE_TYPE(autoReplyStatus)
    Q_PROPERTY(bool isOn MEMBER isOn)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString text MEMBER text)
    Q_PROPERTY(QString sample MEMBER sample)
public:
    /// Whether at least one rule answers.
    bool isOn = false;
    QString title;
    QString text;
    /// The reply that serves as an example; empty when there is none.
    QString sample;
    bool operator==(const AutoReplyStatus&) const = default;
};
AutoReplyStatus autoReplyStatus(const AutoReplyPlatform& platform, const AutoReplyAccount& account,
    const QList<AutoReplyRule>& rules);
/// The name of the person in all examples.
QString sampleName();

}
