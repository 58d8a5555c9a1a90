#pragma once

#include <QImage>
#include <QQuickItem>

namespace palindorvex::image_editor {

/// Shows an image that lies in memory and not in a file, over the whole item.
class PictureItem : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QImage image MEMBER m_image WRITE setImage)

public:
    explicit PictureItem(QQuickItem* parent = nullptr);
    void setImage(const QImage& image);

protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) override;

private:
    QImage m_image;
    bool m_isNew = false;
};

}
