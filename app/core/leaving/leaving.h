#pragma once

#include "core/state/controller.h"

#include <QTimer>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// All ways out of the program and out of the session pass through here. What the user has just
/// changed is saved first, without a question, but for five seconds at most. Messages that are on
/// their way hold the user up until the service has named them; the user is told, and may leave all
/// the same.
///
///     leaving->leave(Leaving::SignOut, [=] { … });
class Leaving : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by leavingProvider")
    Q_PROPERTY(bool isHeldUp READ isHeldUp NOTIFY changed)
    /// Whether a message has failed while the user waited to leave. From then on, only the user
    /// decides whether to leave.
    Q_PROPERTY(bool hasFailed READ hasFailed NOTIFY changed)
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(QString explanation MEMBER m_explanation NOTIFY changed)
    Q_PROPERTY(QString anyway MEMBER m_anyway NOTIFY changed)
    /// Tells the user that unsent messages come back with the next sign-in, when the service has
    /// ended the last session; empty when there were none.
    Q_PROPERTY(QString losses READ losses NOTIFY changed)
    /// Warns that a sign-out deletes texts that are written and not sent; empty when there are
    /// none.
    Q_PROPERTY(QString unsentNotice READ unsentNotice NOTIFY changed)

public:
    Leaving();

    enum Way { Close, Update, SignOut };

    struct Standing {
        /// How many messages are on their way: the service has not named them yet.
        int onTheirWay = 0;
        /// How many messages have failed since the user wanted to leave.
        int failed = 0;
        /// How many messages had failed before the user wanted to leave. They hold nobody up.
        int refused = 0;
        /// Whether a message is half written.
        bool hasDrafts = false;
    };
    /// Gives the present state of one sender's messages.
    using Watch = std::function<Standing()>;

    /// Adds a controller that sends messages. Its `changed()` has to tell each change of their
    /// state.
    void addSender(const Controller& sender, std::function<Watch()> watch);

    /// Calls `go` as soon as nothing holds the user up any more. If the user is still held up on
    /// another way out, this one takes its place.
    void leave(Way way, std::function<void()> go);
    /// Whether something holds the user up: `go` is then called later, as by leave(). When this
    /// gives false, `go` is never called and the caller leaves by itself.
    bool holdsUp(Way way, std::function<void()> go);
    Q_INVOKABLE void leaveAnyway();
    Q_INVOKABLE void stay();

    bool isHeldUp() const { return bool(m_go); }
    bool hasFailed() const { return m_standing.failed > 0; }
    Standing standing() const;

    // An Action calls these when it begins and when it ends.
    void beginAction() { ++m_actions; }
    void endAction();

    /// Sets `losses` after a sign-out: `standing` is empty unless the service has forced it.
    void setLosses(const Standing& standing);
    const QString& losses() const { return m_losses; }
    QString unsentNotice() const;

Q_SIGNALS:
    /// The program or the session may end now: pages save what they save when they are left.
    void wanted();
    /// The user has chosen to stay.
    void stayed();

private:
    void onReset() override;
    /// Runs m_afterActions, when all Actions have ended or the user has waited for long enough.
    void goOn();
    bool holdsUpForMessages(Way way, std::function<void()> go);
    void forget();
    void look();

    int m_actions = 0;
    /// What happens once all Actions have ended; empty while nobody wants to leave.
    std::function<void()> m_afterActions;
    /// Limits how long the user waits for Actions to end.
    QTimer m_patience;

    QList<std::function<Watch()>> m_senders;
    QList<Watch> m_watches;
    Way m_way = Close;
    std::function<void()> m_go;

    // The texts of the LeaveDialog. They stay after it has closed, because it still fades out.
    Standing m_standing;
    QString m_title;
    QString m_explanation;
    QString m_anyway;
    QString m_losses;
    bool m_hasUnsent = false;
};

inline const Provider<Leaving> leavingProvider { "leavingProvider", Lifetime::Session,
    [](Container&) { return std::make_shared<Leaving>(); } };

}
