#pragma once

#include <QPointer>
#include <QQuickItem>

class QKeyEvent;
class QQuickWindow;

namespace palindorvex {

/// What the keyboard does in every window, so that no page has to care:
///
/// - A press of the mouse leaves the keyboard to whoever writes.
/// - Enter presses the button that has the focus, as the space bar does. Held down, it presses only
///   once. A button that is out of sight is shown before it can be pressed.
/// - Tab goes through lists as they are read, and arrows lead from row to row. Where there is no
///   other row, they scroll, as Page Up, Page Down, Home and End do.
/// - The text of a field that Tab reaches is selected, so that typing replaces it.
/// - "Back", on the keyboard and the mouse, is Escape while anything is open over the page.
/// - The menu key is a press of the right mouse button.
/// - The control that the keys have reached gets a ring and comes into sight.
/// - A popup that comes while somebody writes leaves them the keyboard, and no key presses what it
///   covers.
class Keyboard : public QObject {
    Q_OBJECT

public:
    /// The program has one Keyboard, which applyLook() makes.
    explicit Keyboard(QObject* parent);

    bool eventFilter(QObject* receiver, QEvent* event) override;

private Q_SLOTS:
    void showFocus();

private:
    // onPointer() and onKey() tell whether they have taken the event.
    bool onPointer(QQuickWindow& window, const QEvent& event);
    bool onKey(QQuickWindow& window, const QKeyEvent& event);

    void follow(QObject* focused);
    bool hasComeUnasked(const QQuickItem& focused) const;

    QPointer<QQuickItem> m_focused;
    /// The text into which the last key was typed; null after any other key or press.
    QPointer<QQuickItem> m_written;
    /// Whether the user's last input was a key, not a press of the mouse.
    bool m_isInUse = false;
};

}
