#include "core/design/shape_item.h"

#include <QSGGeometryNode>
#include <QSGVertexColorMaterial>

namespace palindorvex {

namespace {

class ShapeNode : public QSGGeometryNode {
public:
    ShapeNode()
    {
        auto* geometry = new QSGGeometry(QSGGeometry::defaultAttributes_ColoredPoint2D(), 0);
        geometry->setDrawingMode(QSGGeometry::DrawTriangles);
        setGeometry(geometry);
        setMaterial(new QSGVertexColorMaterial);
        setFlags(OwnsGeometry | OwnsMaterial);
    }

    void show(const Triangles& triangles)
    {
        geometry()->allocate(int(triangles.size()));
        std::copy(triangles.begin(), triangles.end(), geometry()->vertexDataAsColoredPoint2D());
        markDirty(DirtyGeometry);
    }
};

}

QSGNode* ShapeItem::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    const auto triangles = width() > 0 && height() > 0 ? draw() : Triangles();
    if (triangles.empty()) {
        delete old;
        return nullptr;
    }
    auto* node = old ? static_cast<ShapeNode*>(old) : new ShapeNode;
    node->show(triangles);
    return node;
}

}
