#pragma once

#include "core/state/controller.h"

#include <QTimer>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// Every way out of the program and out of the session. What the user has just changed is saved
/// first, without a question, but for five seconds at most. Messages that are on their way hold it
/// up until the service has named them; the user is told, and may leave all the same.
///
///     leaving->leave(Leaving::SignOut, [=] { … });
class Leaving : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by leavingProvider")
    Q_PROPERTY(bool isHeldUp READ isHeldUp NOTIFY changed)
    /// A message did not go out: from here on, only the user decides.
    Q_PROPERTY(bool hasFailed READ hasFailed NOTIFY changed)
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(QString explanation MEMBER m_explanation NOTIFY changed)
    Q_PROPERTY(QString anyway MEMBER m_anyway NOTIFY changed)
    /// Tells the user which messages were lost when the service ended the last session; empty when
    /// none were.
    Q_PROPERTY(QString losses READ losses NOTIFY changed)
    /// Warns before a sign-out, which deletes what is written and not sent; empty when nothing is.
    Q_PROPERTY(QString unsentNotice READ unsentNotice NOTIFY changed)

public:
    Leaving();

    enum Way { Close, Update, SignOut };

    struct Standing {
        /// How many messages the service has not named yet.
        int onTheirWay = 0;
        /// The service may have some of those messages.
        bool isUnclear = false;
        /// How many messages have failed since the user wants to leave.
        int failed = 0;
        /// How many messages had failed before that. They hold nobody up.
        int refused = 0;
        /// Something is half written.
        bool hasDrafts = false;
    };
    /// Tells how it stands now with the messages of one sender.
    using Watch = std::function<Standing()>;

    /// Adds a controller that has messages on their way, and tells each change by its `changed()`.
    void addSender(const Controller& sender, std::function<Watch()> watch);

    /// Calls `go` as soon as nothing holds the user up any more. Another way takes the place of one
    /// that is still held up.
    void leave(Way way, std::function<void()> go);
    /// The same, but when nothing holds the user up, this only gives false, and the caller goes.
    bool holdsUp(Way way, std::function<void()> go);
    Q_INVOKABLE void leaveAnyway();
    Q_INVOKABLE void stay();

    bool isHeldUp() const { return bool(m_go); }
    bool hasFailed() const { return m_standing.failed > 0; }
    Standing standing() const;

    // Each Action says when it begins and ends.
    void beginAction() { ++m_actions; }
    void endAction();

    /// Has the next sign-in tell how many messages have not gone out.
    void setLosses(const Standing& standing);
    const QString& losses() const { return m_losses; }
    QString unsentNotice() const;

Q_SIGNALS:
    /// The user wants to leave. A page that saves what stands in its fields when it is left does so
    /// now.
    void wanted();
    /// The user has chosen to stay.
    void stayed();

private:
    void onReset() override;
    /// Goes on to the messages that are on their way, when nothing is being saved any more.
    void goOn();
    bool holdsUpForMessages(Way way, std::function<void()> go);
    void forget();
    void look();

    int m_actions = 0;
    /// What happens once all Actions have ended; empty while nobody wants to leave.
    std::function<void()> m_afterActions;
    /// How long the user waits for them.
    QTimer m_patience;

    QList<std::function<Watch()>> m_senders;
    QList<Watch> m_watches;
    Way m_way = Close;
    std::function<void()> m_go;

    // What the dialog shows. It keeps that while it fades.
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
