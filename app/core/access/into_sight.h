#pragma once

#include <QQuickItem>

namespace palindorvex {

/// Scrolls to the item in which it stands whenever that appears, as an answer above what was
/// pressed does:
///
///     Notice { visible: text; text: page.error; IntoSight { } }
///
/// With the height of something that unfolds, it scrolls along while that grows.
class IntoSight : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT

public:
    using QQuickItem::QQuickItem;

protected:
    void geometryChange(const QRectF& geometry, const QRectF& former) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void updatePolish() override;
};

}
