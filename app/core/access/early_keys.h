#pragma once

#include <QBasicTimer>
#include <QPointer>
#include <QQuickItem>

class QKeyEvent;
class QQuickWindow;

namespace palindorvex {

class StepKeyboard;

/// Whoever knows the way is faster than what opens. Each key does what it would have done had the
/// user waited for what the keys before it lead to:
///
/// - While a popup opens or closes, or a page or the next step of a task isn't there yet, keys wait
///   in a queue.
/// - As soon as it is there, they all go to it, at once and in their order.
/// - They go to nothing else. When the user presses the mouse, goes back or comes to another page
///   meanwhile, or when the step doesn't lead on, none of them goes anywhere. Nor does what
///   is written behind a press on the "next" of a step that hasn't come.
///
/// Nobody waits for ever: what takes too long gets its keys as it is.
class EarlyKeys : public QObject {
    Q_OBJECT

public:
    /// One for the whole program.
    explicit EarlyKeys(QObject* parent);

    /// Whether a key would have to wait, or any does.
    bool keepsWaiting(QQuickWindow& window) const;

    bool eventFilter(QObject* receiver, QEvent* event) override;

protected:
    void timerEvent(QTimerEvent* event) override;

private:
    bool keep(QQuickWindow& window, const QKeyEvent& key);
    bool isTooEarly(const QQuickWindow& window, const QKeyEvent& key);
    bool turnsAway(const QQuickWindow& window, const QKeyEvent& key) const;
    void skipStep(const QQuickWindow& window);
    bool isSkipped(const QQuickWindow& window) const;
    void aim(const QQuickWindow& window, const QKeyEvent& first);
    void dropStrays();
    void deliver();
    void send(QQuickWindow& window, const QKeyEvent& key);

    QList<std::shared_ptr<QKeyEvent>> m_waiting;
    /// For which page they are. They go to it only as long as it has the keyboard.
    QPointer<QQuickItem> m_page;
    /// They are for a text, to which a button that is at work leads.
    bool m_areForText = false;
    /// The busy step, when "next" was pressed already for the one behind it.
    QPointer<StepKeyboard> m_skipped;
    /// The first of them looks again and again whether it can go.
    QBasicTimer m_looks;
    int m_looksInVain = 0;
    /// The last key did more than write, or the mouse was pressed since.
    bool m_hasActed = false;
    bool m_isSending = false;
};

}
