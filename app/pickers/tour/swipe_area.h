#pragma once

#include <QQuickItem>

#include <deque>

namespace palindorvex::pickers {

/// Notices a quick swipe to one side. As with the pages of a book, a swipe against the reading
/// direction leads forward.
class SwipeArea : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT

public:
    SwipeArea();

    /// The steps that a swipe leads on: 1 forward, -1 back, 0 when it was too slow. The speed is in
    /// pixels a second, and above 0 to the right.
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
