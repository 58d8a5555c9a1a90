#pragma once

#include <QPointer>
#include <QQuickItem>

class QMouseEvent;
class QQuickWindow;

namespace palindorvex {

/// Many people double-click on buttons. When the first press has closed, left or covered what it
/// hit, the second one would press something else in its place, such as the row below a sheet; when
/// it has opened or switched something, the second one would take that back: it does nothing.
class SecondPress : public QObject {
    Q_OBJECT

public:
    /// One for the whole program.
    explicit SecondPress(QObject* parent);

    bool eventFilter(QObject* receiver, QEvent* event) override;

private:
    void remember(const QQuickWindow& window, const QMouseEvent& release);
    bool isSecond(const QMouseEvent& press) const;
    bool wouldHitAnother(const QQuickWindow& window) const;

    /// What took the last press; null when it is gone, or when nothing did.
    QPointer<QQuickItem> m_pressed;
    bool m_hasPressed = false;
    QVariantList m_meaning;
    /// What was open over the page then.
    QObject* m_popup = nullptr;
    QPointF m_place;
    quint64 m_time = 0;
    /// The press that is under way reaches nobody, until it ends.
    bool m_isHeldBack = false;
};

}
