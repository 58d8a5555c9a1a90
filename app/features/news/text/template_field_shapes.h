#pragma once

#include "core/design/shape_item.h"
#include "features/news/text/news_template_controller.h"

#include <QColor>
#include <QPointer>

class QTextBlock;
class QTextDocument;

namespace palindorvex::news {

/// Draws a pill behind each field of a template. This item lies behind the text of the TextEdit and
/// fills it.
class TemplateFieldShapes : public ShapeItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        palindorvex::news::NewsTemplateController* controller MEMBER m_controller NOTIFY changed)
    Q_PROPERTY(QQuickItem* textEdit MEMBER m_textEdit WRITE setTextEdit NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER m_color NOTIFY changed)

public:
    TemplateFieldShapes();

    void setTextEdit(QQuickItem* textEdit);

Q_SIGNALS:
    void changed();

private:
    Triangles draw() const override;
    /// The places of the pills. A field that runs over two lines has two.
    QList<QRectF> places() const;

    QPointer<NewsTemplateController> m_controller;
    QPointer<QQuickItem> m_textEdit;
    QPointer<QTextDocument> m_document;
    QColor m_color;
};

}
