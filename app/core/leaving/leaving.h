#pragma once

#include "core/state/controller.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// Every way out of the program and out of the session. Messages that are on their way hold it up
/// until the service has named them; the user is told, and may leave all the same.
///
///     leaving->leave(Leaving::SignOut, [=] { … });
class Leaving : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by leavingProvider")
    Q_PROPERTY(bool isHeldUp READ isHeldUp NOTIFY changed)
    /// One did not go out: from here on, only the user decides.
    Q_PROPERTY(bool hasFailed READ hasFailed NOTIFY changed)
    Q_PROPERTY(QString title MEMBER m_title NOTIFY changed)
    Q_PROPERTY(QString explanation MEMBER m_explanation NOTIFY changed)
    Q_PROPERTY(QString anyway MEMBER m_anyway NOTIFY changed)
    /// What the service has cut off when it ended the last session; empty when that was nothing.
    Q_PROPERTY(QString losses READ losses NOTIFY changed)
    /// For whoever asks before a sign-out: it deletes what is written and not sent. Empty when
    /// nothing is.
    Q_PROPERTY(QString unsentNotice READ unsentNotice NOTIFY changed)

public:
    enum Way { Close, Update, SignOut };

    struct Standing {
        /// How many messages the service has not named yet.
        int onTheirWay = 0;
        /// It may have some of them.
        bool isUnclear = false;
        /// How many did not go out since the user wants to leave.
        int failed = 0;
        /// The same before that. They hold nobody up.
        int refused = 0;
        /// Something is half written.
        bool hasDrafts = false;
    };
    /// Tells how it stands with what is on its way now.
    using Watch = std::function<Standing()>;

    /// For whoever has messages on their way, and tells each change by its `changed()`.
    void addSender(const Controller& sender, std::function<Watch()> watch);

    /// Goes as soon as nothing is on its way any more. Another way takes the place of one that is
    /// still held up.
    void leave(Way way, std::function<void()> go);
    /// False when nothing is on its way: then whoever asks goes on by themselves.
    bool holdsUp(Way way, std::function<void()> go);
    Q_INVOKABLE void leaveAnyway();
    Q_INVOKABLE void stay();

    bool isHeldUp() const { return bool(m_go); }
    bool hasFailed() const { return m_standing.failed > 0; }
    Standing standing() const;
    /// Says at the next sign-in how many messages have not gone out.
    void setLosses(const Standing& standing);
    const QString& losses() const { return m_losses; }
    QString unsentNotice() const;

Q_SIGNALS:
    /// The user has chosen to.
    void stayed();

private:
    void onReset() override { forget(); }
    void forget();
    void look();

    QList<std::function<Watch()>> m_senders;
    QList<Watch> m_watches;
    Way m_way = Close;
    std::function<void()> m_go;

    // They stay while the dialog fades.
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
