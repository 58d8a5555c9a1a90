#pragma once

#include <QQuickItem>

#include <deque>

namespace palindorvex::pickers {

/// Takes a quick push to one side: forward is the way the text is read from, as pages are turned.
class SwipeArea : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT

public:
    SwipeArea();

    /// 1 forward, -1 back, 0 when the hand was too slow; the speed is in pixels a second,
    /// rightwards.
    static int stepsOf(qreal speed, bool isRightToLeft);

Q_SIGNALS:
    void swiped(int steps);

protected:
    void mousePressEvent(QMouseEvent* event) override;
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseUngrabEvent() override;

private:
    struct Place {
        quint64 time;
        qreal x;
    };
    void remember(const QMouseEvent* event);
    qreal speed() const;

    std::deque<Place> m_places;
};

}
