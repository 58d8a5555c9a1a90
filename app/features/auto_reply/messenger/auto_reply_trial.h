#pragma once

#include "core/state/operations.h"
#include "core/text/isolation.h"
#include "features/auto_reply/auto_reply_service.h"
#include "features/auto_reply/messenger/auto_reply_rows.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::auto_reply {

/// Lets the user see what a message would be answered; nothing is sent to anybody.
class AutoReplyTrial : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to an AutoReplyController")
    Q_PROPERTY(QList<palindorvex::auto_reply::AutoReplyTriggerChoice> triggers READ triggers NOTIFY
            changed)
    /// The event that the tried message belongs to, such as a comment.
    Q_PROPERTY(QString trigger READ trigger WRITE setTrigger NOTIFY changed)
    Q_PROPERTY(bool isRunning READ isRunning NOTIFY changed)
    /// Whether the service has said which rule would answer, or that none would.
    Q_PROPERTY(bool hasResult READ hasResult NOTIFY changed)
    /// The heading of the result: "«…» جواب می‌ده:", or that no rule would answer.
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(bool isMatch READ isMatch NOTIFY changed)
    Q_PROPERTY(QString reply READ reply NOTIFY changed)

public:
    explicit AutoReplyTrial(std::shared_ptr<AutoReplyService> service);

    /// Begins to try the rules of this messenger. The chosen event stays chosen if the messenger
    /// has it.
    void begin(const AutoReplyPlatform& platform);
    QList<AutoReplyTriggerChoice> triggers() const
    {
        return autoReplyTriggerChoices(m_platform, m_trigger);
    }
    const QString& trigger() const { return m_trigger; }
    void setTrigger(const QString& trigger);
    bool isRunning() const { return busy().contains("try"); }
    bool hasResult() const { return m_result.has_value(); }
    QString title() const;
    bool isMatch() const { return m_result && m_result->name; }
    QString reply() const { return m_result ? isolateLtrTokens(m_result->reply) : QString(); }

    /// Forgets the last result, which may be wrong once a rule or the chosen event has changed.
    void forget();
    Q_INVOKABLE void submit(const QString& text) { tryText(text); }
    QCoro::Task<> tryText(QString text);

private:
    std::shared_ptr<AutoReplyService> m_service;
    AutoReplyPlatform m_platform;
    QString m_trigger;
    std::optional<AutoReplyMatch> m_result;
    Tickets m_answers;
};

inline const Provider<AutoReplyTrial> autoReplyTrialProvider { "autoReplyTrialProvider",
    Lifetime::Own, [](Container& container) {
        return std::make_shared<AutoReplyTrial>(container.read(autoReplyServiceProvider));
    } };

}
