#pragma once

#include <QPointer>
#include <QQuickItem>

namespace palindorvex::rooms {

/// Keeps a conversation where it is read while messages below come, go or grow. A ListView does so
/// only for some of them. It follows the list at the newest message, and whoever scrolls.
class ReadingPlace : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    /// Runs from bottom to top; its delegates have a bubbleRow `row`.
    Q_PROPERTY(QQuickItem* list MEMBER m_list)

public:
    /// The list has scrolled, or a row has another place.
    Q_INVOKABLE void follow() { polish(); }
    /// When it was last painted.
    Q_INVOKABLE bool wasAtNewest() const { return m_edges.isEmpty(); }

protected:
    void updatePolish() override;

private:
    struct Edge {
        QPointer<QQuickItem> row;
        /// Rows are used again for other messages.
        qint64 message = 0;
        bool isLower = false;
        qreal place = 0;

        qreal current() const { return row->y() + (isLower ? row->height() : 0); }
    };

    void hold();
    void measure();
    /// Where the list ends, among its rows.
    qreal end() const;

    QPointer<QQuickItem> m_list;
    QList<Edge> m_edges;
    qreal m_end = 0;
};

}
