#pragma once

#include <QColor>
#include <QQuickPaintedItem>

namespace palindorvex::pickers {

/// The background of a message bubble, whose lower corner points to who wrote it: at the end side
/// for the user, whose bubble has a gradient, else at the start side.
class BubbleShape : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    /// The colours of the user's own bubble; empty for a message from somebody else.
    Q_PROPERTY(QList<QColor> gradient MEMBER m_gradient NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)
    Q_PROPERTY(QColor border MEMBER m_border NOTIFY changed)

public:
    BubbleShape();
    void paint(QPainter* painter) override;

Q_SIGNALS:
    void changed();

private:
    QList<QColor> m_gradient;
    QColor m_color;
    QColor m_border;
};

}
