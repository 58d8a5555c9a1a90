/*
 * Computes the rounded backgrounds that lie behind the fields of a template. The controller's text
 * tells which character ranges are fields, and the layout of the TextEdit's document tells where
 * those characters stand on screen. places() joins the two into rectangles, one for each line that
 * a field touches, and draw() turns these into coloured triangles. A new layout or a changed
 * property requests another drawing.
 */
#include "features/news/text/template_field_shapes.h"

#include <QAbstractTextDocumentLayout>
#include <QFontMetricsF>
#include <QQuickTextDocument>
#include <QTextBlock>
#include <QTextDocument>

#include <algorithm>

namespace palindorvex::news {

namespace {

constexpr qreal radius = 7;

/// The rectangle around that part of a field that stands on this line, relative to the text block.
QRectF placeOn(const QTextLine& line, int start, int end, const QFontMetricsF& metrics)
{
    // Positions here count from the start of the block. A field from 5 to 12 gives 5 to 8 on a
    // line that holds the characters 0 to 7, and 8 to 12 on the next one.
    start = std::max(start, line.textStart());
    end = std::min(end, line.textStart() + line.textLength());
    if (start >= end)
        return {};
    qreal left = line.cursorToX(start);
    qreal right = left;
    // Every caret position is measured because in text of mixed direction the outermost x need not
    // belong to the first or last character.
    for (int position = start + 1; position <= end; ++position) {
        const auto x = line.cursorToX(position);
        left = std::min(left, x);
        right = std::max(right, x);
    }
    // The height comes from the font's metrics, measured up from the baseline, so a taller line
    // doesn't stretch the pill.
    const auto top = line.y() + line.ascent() - metrics.ascent();
    return { left + 1, top, right - left - 2, metrics.height() };
}

}

TemplateFieldShapes::TemplateFieldShapes()
{
    connect(this, &TemplateFieldShapes::changed, this, &QQuickItem::update);
}

void TemplateFieldShapes::setTextEdit(QQuickItem* textEdit)
{
    m_textEdit = textEdit;
    m_document = textEdit->property("textDocument").value<QQuickTextDocument*>()->textDocument();
    connect(m_document->documentLayout(), &QAbstractTextDocumentLayout::update, this,
        &QQuickItem::update);
    Q_EMIT changed();
}

QList<QRectF> TemplateFieldShapes::places() const
{
    QList<QRectF> places;
    const QFontMetricsF metrics(m_textEdit->property("font").value<QFont>());
    const QPointF origin(
        m_textEdit->property("leftPadding").toReal(), m_textEdit->property("topPadding").toReal());
    for (const auto& field : fieldsIn(m_controller->document().inserts())) {
        // The controller's positions are used directly as document positions, so both texts must
        // have the same characters.
        const auto block = m_document->findBlock(int(field.start));
        if (!block.isValid())
            continue;
        const auto corner = m_document->documentLayout()->blockBoundingRect(block).topLeft();
        for (int i = 0; i < block.layout()->lineCount(); ++i) {
            const auto place = placeOn(block.layout()->lineAt(i),
                int(field.start) - block.position(), int(field.end) - block.position(), metrics);
            if (!place.isEmpty())
                places.append(place.translated(origin + corner));
        }
    }
    return places;
}

/// Called once the text has been laid out, so that the pills never lag behind it.
Triangles TemplateFieldShapes::draw() const
{
    // The pointers become null when their objects are destroyed, and places() uses them without a
    // check of its own.
    if (!m_controller || !m_textEdit || !m_document)
        return {};
    Triangles all;
    for (const auto& place : places()) {
        Triangles shape;
        RoundedShape(place.size(), radius).fill(shape, [this](QPointF) { return m_color; });
        // The shape is built at the origin, so each corner still has to move to the pill's place.
        for (auto& corner : shape) {
            corner.x += float(place.x());
            corner.y += float(place.y());
            all.push_back(corner);
        }
    }
    return all;
}

}
