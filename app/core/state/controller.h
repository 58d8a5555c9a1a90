#pragma once

#include "common/result.h"
#include "core/state/container.h"

#include <QObject>
#include <QStringList>

#include <memory>

namespace palindorvex {

/// Counts the starts of one kind of load, so that only the newest writes its answer.
class Tickets {
public:
    quint64 take() { return ++m_newest; }
    bool isNewest(quint64 ticket) const { return ticket == m_newest; }
    /// Makes every load that still runs out of date.
    void invalidate() { ++m_newest; }

private:
    quint64 m_newest = 0;
};

/// Owns the state of one screen or of the whole session, and tells its views when that changes.
///
/// `changed()` is queued and comes once a turn: no view sees a state half way through an operation.
class Controller : public QObject,
                   public Disposable,
                   public std::enable_shared_from_this<Controller> {
    Q_OBJECT
    /// The keys of what the user has started and the service has not answered yet, such as
    /// "delete:5".
    Q_PROPERTY(QStringList busy READ busy NOTIFY changed)

public:
    Controller();

    const QStringList& busy() const { return m_busy; }

    /// Called when nobody watches the controller any more. Running operations drop their answers.
    void dispose() override;
    void reset() override;

Q_SIGNALS:
    void changed();

protected:
    /// Taken at the start of an operation: keeps the controller alive until the operation ends, and
    /// knows whether its answer still counts.
    class Call {
    public:
        explicit Call(Controller* controller)
            : m_controller(controller->shared_from_this())
            , m_session(controller->m_session)
        {
        }
        /// Whether the controller was disposed or reset since. Then the operation drops its answer
        /// and touches nothing.
        bool isOver() const { return m_session != m_controller->m_session; }

    private:
        std::shared_ptr<Controller> m_controller;
        quint64 m_session;
    };

    /// Announces a change of the state: queues `changed()`.
    void touch();
    bool isDisposed() const { return m_disposed; }

    virtual void onDispose() { }
    virtual void onReset() { }

private:
    friend class Action;
    friend class Load;
    /// Adds the key to the busy ones; false when it is among them already.
    bool begin(const QString& key);
    void end(const QString& key);

    QStringList m_busy;
    quint64 m_session = 0;
    bool m_disposed = false;
    bool m_changeQueued = false;
};

}
