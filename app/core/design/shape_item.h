#pragma once

#include "core/design/shapes.h"

#include <QQuickItem>

namespace palindorvex {

/// An item that is drawn of triangles: anew when its size changes, and after update().
class ShapeItem : public QQuickItem {
    Q_OBJECT
public:
    ShapeItem() { setFlag(ItemHasContents); }

protected:
    /// Asked only while the item has a size.
    virtual Triangles draw() const = 0;

private:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) final;
};

}
