#pragma once

#include <QElapsedTimer>
#include <QPointer>
#include <QQuickItem>

namespace palindorvex {

/// What is taken out of a page while it has the keyboard, as a row by its own button, leaves it to
/// its neighbour. Otherwise Tab would begin anew, somewhere else.
class FocusHeir : public QObject {
    Q_OBJECT

public:
    /// One for the whole program.
    explicit FocusHeir(QObject* parent);

    /// The second Enter of somebody impatient was meant for what has gone.
    bool eventFilter(QObject* heir, QEvent* event) override;

private:
    void follow(QObject* focused);
    void handOn();
    /// What the control was taken out of; null when it is still there, or went with its page.
    QQuickItem* leftPlace() const;

    /// The control that had the keyboard last, and what it stood in.
    QList<QPointer<QQuickItem>> m_control;
    QByteArray m_kind;
    QPointF m_place;
    QPointer<QQuickItem> m_heir;
    QElapsedTimer m_sinceHandedOn;
};

}
