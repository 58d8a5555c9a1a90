#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

#include <functional>

namespace palindorvex {

/// Keeps its page open while it is active: whoever wants back is only reported. Where something
/// would be lost, it holds the page against every other way out too, until `leave()`:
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
    /// The user wants to go that way.
    void requestLeave(std::function<void()> way);
    /// Goes the way that was held, or back.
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
