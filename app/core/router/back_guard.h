#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex {

/// Keeps its page open while it is active: whoever wants back is only reported.
///
///     BackGuard { active: root.isSending; onBackRequested: … }
class BackGuard : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool active MEMBER m_active NOTIFY activeChanged)

public:
    explicit BackGuard(QObject* parent = nullptr);

    bool isActive() const { return m_active; }

Q_SIGNALS:
    void activeChanged();
    void backRequested();

private:
    bool m_active = true;
};

}
