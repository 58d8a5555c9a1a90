#pragma once

#include "core/state/operations.h"
#include "core/words/word_list.h"
#include "features/auto_reply/messenger/auto_reply_rows.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::auto_reply {

/// A rule while it is made or changed, in three steps.
class AutoReplyForm : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to an AutoReplyController")
    /// Whether the page shows the form and not the messenger's rules.
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY changed)
    Q_PROPERTY(bool isNew READ isNew NOTIFY changed)
    /// Whether something was changed that closing the form would lose.
    Q_PROPERTY(bool isChanged READ isChanged NOTIFY changed)
    Q_PROPERTY(palindorvex::auto_reply::AutoReplyForm::Step step READ step NOTIFY changed)
    /// For each step, whether the user can go there directly, without pressing "next".
    Q_PROPERTY(QList<bool> reachable READ reachable NOTIFY changed)
    /// Why the user can't go on, or why the rule couldn't be saved; empty when nothing is wrong.
    Q_PROPERTY(QString error READ error NOTIFY changed)

    // The first step: which event the rule answers.
    Q_PROPERTY(QList<palindorvex::auto_reply::AutoReplyTriggerChoice> triggers READ triggers NOTIFY
            changed)
    Q_PROPERTY(QString trigger READ trigger WRITE setTrigger NOTIFY changed)
    Q_PROPERTY(bool isForComments READ isForComments NOTIFY changed)

    // The second step: which messages the rule answers, whom and when.
    Q_PROPERTY(bool needsKeyword READ needsKeyword WRITE setNeedsKeyword NOTIFY changed)
    Q_PROPERTY(palindorvex::WordList* keywords READ keywords CONSTANT)
    Q_PROPERTY(bool oncePerPerson READ oncePerPerson WRITE setOncePerPerson NOTIFY changed)
    Q_PROPERTY(bool hasHours READ hasHours WRITE setHasHours NOTIFY changed)
    Q_PROPERTY(QString from READ from WRITE setFrom NOTIFY changed)
    Q_PROPERTY(QString to READ to WRITE setTo NOTIFY changed)
    /// The hours in which the rule answers: "از ۱۸:۰۰ تا ۰۹:۰۰"; empty when it answers at all
    /// hours.
    Q_PROPERTY(QString hoursText READ hoursText NOTIFY changed)

    // The third step: what the rule does.
    Q_PROPERTY(bool repliesToComment READ repliesToComment WRITE setRepliesToComment NOTIFY changed)
    Q_PROPERTY(bool hidesComment READ hidesComment WRITE setHidesComment NOTIFY changed)
    /// Whether the rule sends a text; for comments it may also only hide them.
    Q_PROPERTY(bool hasReply READ hasReply NOTIFY changed)
    Q_PROPERTY(QString reply READ reply WRITE setReply NOTIFY changed)
    Q_PROPERTY(int longestReply READ longestReply CONSTANT)
    Q_PROPERTY(QString name READ name WRITE setName NOTIFY changed)
    /// The reply as the person who gets it reads it.
    Q_PROPERTY(QString preview READ preview NOTIFY changed)

public:
    enum Step { When, Which, Reply };
    Q_ENUM(Step)

    AutoReplyForm();

    void open(const AutoReplyPlatform& platform, const AutoReplyRule& rule);
    void close();
    /// Shows the rule as it was read again when the form opened, unless the user has changed
    /// something by then.
    void renew(const AutoReplyRule& rule);
    /// The rule as it is written in the form.
    AutoReplyRule rule() const;
    /// The rule as it was in the form before the user changed anything.
    const AutoReplyRule& before() const { return m_start; }
    /// Knows of a new rule that the service may have made although its answer was lost. Each opened
    /// form has its own.
    const std::shared_ptr<UnconfirmedRecord<AutoReplyRule>>& unconfirmed() const
    {
        return m_unconfirmed;
    }

    bool isOpen() const { return m_isOpen; }
    bool isNew() const { return !m_start.id; }
    bool isChanged() const { return m_isOpen && (m_draft != m_initial || m_keywords.hasDraft()); }
    Step step() const { return m_step; }
    const QString& error() const { return m_error; }
    void fail(const QString& error);

    /// Whether the user can go to this step directly: to earlier steps always, to later ones if
    /// nothing is missing on the way there.
    bool canReach(int step) const;
    QList<bool> reachable() const { return { canReach(When), canReach(Which), canReach(Reply) }; }
    Q_INVOKABLE void goToStep(int step);
    /// Shows the next step, or why this one isn't complete.
    Q_INVOKABLE void goOn();
    Q_INVOKABLE void goBack() { goToStep(m_step - 1); }
    /// Whether the rule can be saved. If not, the form shows the step in which something is
    /// missing.
    bool validate();

    QList<AutoReplyTriggerChoice> triggers() const;
    const QString& trigger() const { return m_draft.trigger; }
    void setTrigger(const QString& trigger);
    bool isForComments() const { return m_draft.trigger == "comment"; }

    bool needsKeyword() const { return m_draft.match == "keywords"; }
    void setNeedsKeyword(bool needs)
    {
        if (needs != needsKeyword())
            set(m_draft.match, needs ? "keywords" : "any");
    }
    WordList* keywords() { return &m_keywords; }
    bool oncePerPerson() const { return m_draft.oncePerPerson; }
    void setOncePerPerson(bool once) { set(m_draft.oncePerPerson, once); }
    bool hasHours() const { return m_draft.hasHours; }
    void setHasHours(bool hasHours) { set(m_draft.hasHours, hasHours); }
    const QString& from() const { return m_draft.hours.from; }
    void setFrom(const QString& time) { set(m_draft.hours.from, time); }
    const QString& to() const { return m_draft.hours.to; }
    void setTo(const QString& time) { set(m_draft.hours.to, time); }
    QString hoursText() const;

    bool repliesToComment() const { return m_draft.repliesToComment; }
    void setRepliesToComment(bool replies) { set(m_draft.repliesToComment, replies); }
    bool hidesComment() const { return m_draft.hidesComment; }
    void setHidesComment(bool hides) { set(m_draft.hidesComment, hides); }
    bool hasReply() const { return !isForComments() || repliesToComment(); }
    const QString& reply() const { return m_draft.reply; }
    void setReply(const QString& reply) { set(m_draft.reply, reply); }
    int longestReply() const { return 1000; }
    /// Puts {name}, which becomes the person's name, in the place of the selected text, if there is
    /// room for it. Gives the cursor's new position.
    Q_INVOKABLE int insertName(int selectionStart, int selectionEnd);
    const QString& name() const { return m_draft.name; }
    void setName(const QString& name) { set(m_draft.name, name); }
    QString preview() const;

Q_SIGNALS:
    void changed();

private:
    struct Draft {
        QString trigger;
        /// As in AutoReplyRule. The service may know more kinds than this program, and a rule keeps
        /// its own until the user chooses another.
        QString match = "any";
        QStringList keywords;
        bool oncePerPerson = true;
        bool hasHours = false;
        AutoReplyHours hours;
        bool repliesToComment = true;
        bool hidesComment = false;
        QString reply;
        QString name;
        bool operator==(const Draft&) const = default;
    };

    template <class Value> void set(Value& field, const std::type_identity_t<Value>& value)
    {
        if (std::exchange(field, value) != value)
            Q_EMIT changed();
    }
    void fill(const AutoReplyRule& rule);
    /// What is missing in a step; empty when nothing is.
    QString objection(int step) const;
    QList<AutoReplyAction> actions() const;

    AutoReplyPlatform m_platform;
    AutoReplyRule m_start;
    Draft m_draft;
    Draft m_initial;
    WordList m_keywords;
    bool m_isOpen = false;
    Step m_step = When;
    QString m_error;
    std::shared_ptr<UnconfirmedRecord<AutoReplyRule>> m_unconfirmed;
};

}
