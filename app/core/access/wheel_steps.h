#pragma once

#include <QPointer>
#include <QQmlParserStatus>
#include <QQuickItem>

class QWheelEvent;

namespace palindorvex {

/// Scrolls a view by the same distance at each notch of the wheel, however fast the notches follow
/// each other. A Flickable by itself flies off after a few quick ones. Each ScrollBar of the
/// program's style has a WheelSteps, which also works over a bar that stands beside its view.
class WheelSteps : public QObject, public QQmlParserStatus {
    Q_OBJECT
    QML_ELEMENT
    Q_INTERFACES(QQmlParserStatus)

public:
    using QObject::QObject;

    void classBegin() override { }
    void componentComplete() override;
    bool eventFilter(QObject* receiver, QEvent* event) override;

private Q_SLOTS:
    void rest() { m_isRolling = false; }

private:
    bool roll(const QWheelEvent& wheel);

    QPointer<QQuickItem> m_view;
    /// Where the last step leads. A view rests on whole pixels, and the steps of a touchpad may be
    /// smaller than that.
    qreal m_goal = 0;
    /// Whether the view is still on its way there.
    bool m_isRolling = false;
};

}
