#pragma once

#include <QPointer>
#include <QQuickItem>

class QMouseEvent;
class QQuickWindow;

namespace palindorvex {

/// Many people double-click on buttons. When the first press has closed, moved, covered or disabled
/// the button that it hit, the second one would press something else in its place, such as the row
/// below a sheet: SecondPress drops it. A button that stays where it is takes both.
class SecondPress : public QObject {
    Q_OBJECT

public:
    /// The program has one SecondPress, which applyLook() makes.
    explicit SecondPress(QObject* parent);

    bool eventFilter(QObject* receiver, QEvent* event) override;

private:
    bool isSecond(const QMouseEvent& press) const;
    bool isStillThere(const QQuickWindow& window, QPointF place) const;

    /// The control that took the last press; null when it was destroyed, or when there was none.
    QPointer<QQuickItem> m_pressed;
    bool m_hasPressed = false;
    /// The uppermost popup when the last press came.
    const QObject* m_popup = nullptr;
    QPointF m_place;
    quint64 m_time = 0;
    /// Whether the press that is under way is dropped, together with its release.
    bool m_isDropping = false;
};

}
