#pragma once

#include "core/design/shapes.h"

#include <QQuickItem>

namespace palindorvex {

/// An item that is drawn from triangles: anew when its size changes, and after update().
class ShapeItem : public QQuickItem {
    Q_OBJECT
public:
    ShapeItem() { setFlag(ItemHasContents); }

protected:
    /// The triangles of the item. Called only while it has a size.
    virtual Triangles draw() const = 0;

private:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) final;
};

}
