#pragma once

#include "core/state/operations.h"
#include "features/auto_reply/auto_reply_service.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::auto_reply {

/// Lets the user see what a message would be answered; nothing is sent to anybody.
class AutoReplyTrial : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Belongs to an AutoReplyController")
    /// The event that is tried.
    Q_PROPERTY(QString trigger READ trigger WRITE setTrigger NOTIFY changed)
    Q_PROPERTY(bool isRunning READ isRunning NOTIFY changed)
    /// There is an answer for this event: no rule, or the one named.
    Q_PROPERTY(bool hasResult READ hasResult NOTIFY changed)
    /// "«…» جواب می‌ده:", or that none does.
    Q_PROPERTY(QString title READ title NOTIFY changed)
    Q_PROPERTY(bool isMatch READ isMatch NOTIFY changed)
    Q_PROPERTY(QString reply READ reply NOTIFY changed)

public:
    explicit AutoReplyTrial(std::shared_ptr<AutoReplyService> service);

    /// Of the messenger's rules, beginning with this event.
    void begin(const QString& platform, const QString& trigger);
    const QString& trigger() const { return m_trigger; }
    void setTrigger(const QString& trigger);
    bool isRunning() const { return busy().contains("try"); }
    bool hasResult() const { return m_result.has_value(); }
    QString title() const;
    bool isMatch() const { return m_result && m_result->name; }
    QString reply() const { return m_result ? m_result->reply : QString(); }

    Q_INVOKABLE void submit(const QString& text) { tryText(text); }
    QCoro::Task<> tryText(QString text);

private:
    std::shared_ptr<AutoReplyService> m_service;
    QString m_platform;
    QString m_trigger;
    std::optional<AutoReplyMatch> m_result;
};

inline const Provider<AutoReplyTrial> autoReplyTrialProvider { "autoReplyTrialProvider",
    Lifetime::Own, [](Container& container) {
        return std::make_shared<AutoReplyTrial>(container.read(autoReplyServiceProvider));
    } };

}
