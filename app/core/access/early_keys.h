#pragma once

#include <QBasicTimer>
#include <QPointer>
#include <QQuickItem>

class QKeyEvent;
class QQuickWindow;

namespace palindorvex {

/// Whether keys have to wait: a popup opens or closes, a page isn't there yet, a step is busy or on
/// its way, or the last key has only just come.
bool keepsKeysWaiting(const QQuickWindow& window);

/// Whoever knows the way is faster than what opens. Keys that come while a popup opens or closes,
/// or before a page or the next step of a task is there, wait for them, and do then what they would
/// have done later. So does one that acts, such as Enter, until the page knows what was written
/// before it.
class EarlyKeys : public QObject {
    Q_OBJECT

public:
    /// One for the whole program.
    explicit EarlyKeys(QObject* parent);

    bool eventFilter(QObject* receiver, QEvent* event) override;

protected:
    void timerEvent(QTimerEvent* event) override;

private:
    bool waits(const QQuickWindow& window, const QKeyEvent& key);
    void keep(const QQuickWindow& window, const QKeyEvent& key);
    void stayAt(QQuickItem* place);
    QQuickItem* place() const;
    void beginTurn(const QKeyEvent& key);
    void dropImpatience(const QQuickWindow& window);
    void deliver(QQuickWindow& receiver);

    QList<std::shared_ptr<QKeyEvent>> m_waiting;
    /// Where they were pressed: in a page that is being made, or else anywhere in the window.
    QList<QPointer<QQuickItem>> m_places;
    QBasicTimer m_turns;
    int m_turnsWaited = 0;
    bool m_isDelivering = false;
};

}
