#pragma once

#include <QPointer>
#include <QQuickItem>

namespace palindorvex::rooms {

/// Keeps the messages that are being read in place while others below them come, go or grow,
/// and the newest message in sight when it was, which a ListView does only in some cases. It
/// holds nothing while the user scrolls.
class ReadingPlace : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    /// The conversation's ListView. It runs from bottom to top, and
    /// its delegates have a bubbleRow `row`.
    Q_PROPERTY(QQuickItem* list MEMBER m_list)

public:
    /// Must be called when the list has scrolled, or when a row has moved.
    Q_INVOKABLE void follow() { polish(); }
    /// Whether the newest message was in sight when the list was last painted.
    Q_INVOKABLE bool wasAtNewest() const { return m_edges.isEmpty(); }

protected:
    void updatePolish() override;

private:
    struct Edge {
        QPointer<QQuickItem> row;
        /// The message that the row showed: the list reuses rows for other messages.
        qint64 message = 0;
        bool isLower = false;
        qreal place = 0;

        qreal current() const { return row->y() + (isLower ? row->height() : 0); }
    };

    void hold();
    void measure();
    /// The lower end of the list's visible part, in the coordinates of its rows.
    qreal end() const;

    QPointer<QQuickItem> m_list;
    QList<Edge> m_edges;
    qreal m_end = 0;
};

}
