#pragma once

#include <QPointer>
#include <QQuickItem>

class QKeyEvent;
class QQuickWindow;

namespace palindorvex {

/// What the keyboard does in every window, so that no page has to care:
///
/// - A press of the mouse leaves the keyboard to whoever writes.
/// - Enter presses the button that has the focus, as the blank does. Held down, it presses once,
///   and what is out of sight is shown first.
/// - Tab goes through lists as they are read, and arrows lead from row to row. Where there is none,
///   they scroll, as Page Up, Page Down, Home and End do.
/// - A field that Tab reaches is selected, to be written anew.
/// - "Back", on the keyboard and the mouse, is Escape while anything is open over the page.
/// - The menu key is a press of the right mouse button.
/// - What the keys have reached has its ring and comes into sight.
/// - A popup that comes while somebody writes leaves them the keyboard, and no key presses what it
///   covers.
class Keyboard : public QObject {
    Q_OBJECT

public:
    /// One for the whole program.
    explicit Keyboard(QObject* parent);

    bool eventFilter(QObject* receiver, QEvent* event) override;

private Q_SLOTS:
    void showFocus();

private:
    // Each tells whether it has taken the event.
    bool onPointer(QQuickWindow& window, const QEvent& event);
    bool onKey(QQuickWindow& window, const QKeyEvent& event);

    void follow(QObject* focused);
    bool hasComeUnasked(const QQuickItem& focused) const;

    QPointer<QQuickItem> m_focused;
    /// The text into which the last key went.
    QPointer<QQuickItem> m_written;
    /// What the user touched last was a key.
    bool m_isInUse = false;
};

}
