#pragma once

#include <QQuickPaintedItem>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// The background of a conversation: rows of fine dots, each row shifted against the one above.
class DottedGround : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER m_color WRITE setColor NOTIFY colorChanged)

public:
    using QQuickPaintedItem::QQuickPaintedItem;

    void setColor(const QColor& color);
    void paint(QPainter* painter) override;

Q_SIGNALS:
    void colorChanged();

private:
    QColor m_color;
};

}
