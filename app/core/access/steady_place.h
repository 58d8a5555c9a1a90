#pragma once

#include <QElapsedTimer>
#include <QPointer>
#include <QQuickItem>

class QQuickWindow;

namespace palindorvex {

/// What was pressed last stays where it is, whatever comes, goes, grows or shrinks around it: the
/// next press is already on its way, and must not hit a neighbour. What lies around it scrolls, and
/// a Sheet that has room moves. For the keyboard, the same holds for what it has reached.
///
/// What the user scrolls moves, and so does what a page scrolls by itself, or a button before which
/// the press has put something. An answer that comes after a while is seen above what stands at the
/// beginning of its page.
class SteadyPlace : public QObject {
    Q_OBJECT

public:
    /// One for the whole program.
    explicit SteadyPlace(QObject* parent);

    bool eventFilter(QObject* receiver, QEvent* event) override;

    /// In a window of another size, or in another step of a task, everything has another place.
    void letGo();

private:
    /// Something that was pressed, or that holds it.
    struct Part {
        QPointer<QQuickItem> item;
        /// In the window.
        qreal place = 0;
        /// In what it stands in.
        qreal ownPlace = 0;
    };
    /// What scrolls around it.
    struct View {
        QPointer<QQuickItem> flickable;
        /// The row of a list in which it stands.
        QPointer<QQuickItem> row;
        qreal place = 0;
        qreal position = 0;
        /// Of a list that has one: what stands above its rows.
        qreal headerHeight = 0;
        qreal rowPlace = 0;
    };

    void follow(QQuickItem* pressed);
    void followFocus(QQuickItem* focused);
    /// Before each picture is painted.
    void hold();
    void holdIn(const View& view) const;
    void measure();
    bool isMeantToMove() const;
    static bool isScrolled(const View& view);
    bool givesWay() const;
    /// How far it is from where it was.
    qreal shift() const;

    /// From the pressed control to the outermost thing: when the control goes, its card is held.
    QList<Part> m_parts;
    QList<View> m_views;
    QPointer<QObject> m_popup;
    /// What the keyboard has been led to, until it is laid out: it may appear only now.
    QPointer<QQuickItem> m_next;
    QMetaObject::Connection m_painting;
    QElapsedTimer m_sincePress;
};

}
