#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

#include <functional>

namespace palindorvex {

/// Keeps its page open while it is active: when the user wants to go back, it only emits
/// `backRequested`. With `holdsPage`, it keeps the page against every other way out too, and the
/// window open, until `leave()`, since something would be lost:
///
///     BackGuard { active: root.isSending; onBackRequested: … }
///     BackGuard { active: holdsPage; holdsPage: form.isChanged; onLeaveRequested: ask.open() }
class BackGuard : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool active MEMBER m_active NOTIFY activeChanged)
    Q_PROPERTY(bool holdsPage MEMBER m_holdsPage NOTIFY activeChanged)

public:
    explicit BackGuard(QObject* parent = nullptr);

    bool isActive() const { return m_active && !m_isLeaving; }
    bool holdsPage() const { return m_holdsPage && !m_isLeaving; }
    void requestBack();
    /// Tells the page that the user wants to leave it; `leave()` then calls `way`.
    void requestLeave(std::function<void()> way);
    /// Leaves the page in the way that the user wanted, or goes back.
    Q_INVOKABLE void leave();

Q_SIGNALS:
    void activeChanged();
    void backRequested();
    void leaveRequested();

private:
    bool m_active = true;
    bool m_holdsPage = false;
    bool m_isLeaving = false;
    std::function<void()> m_way;
};

}
