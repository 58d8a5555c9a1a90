#pragma once

#include <QQuickItem>

namespace palindorvex {

/// Scrolls its parent into sight whenever that appears. An error that comes above the pressed
/// button would otherwise go unseen:
///
///     Notice { visible: text; text: page.error; IntoSight { } }
///
/// An IntoSight that has the height of something that unfolds scrolls along while that grows.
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
