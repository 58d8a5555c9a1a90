#include "image_editor/writing_tool.h"

#include "image_editor/layer_painter.h"

namespace palindorvex::image_editor {

void WritingTool::begin()
{
    const auto* writing = m_canvas->rewritten();
    m_text = writing ? writing->text : QString();
    if (writing) {
        m_color = writing->color;
        m_alignment = int(writing->alignment);
        m_hasPlate = writing->hasPlate;
        m_pixelSize = qRound(m_canvas->selectedPixelSize());
    }
    m_textBefore = m_text;
    Q_EMIT changed();
}

void WritingTool::setText(const QString& text)
{
    if (text == m_text)
        return;
    m_text = text;
    m_canvas->editing()->setDraft(text != m_textBefore);
    Q_EMIT changed();
}

void WritingTool::finish(qreal fieldWidth)
{
    if (m_text.trimmed().isEmpty())
        m_canvas->removeSelection();
    else
        m_canvas->write({ .text = m_text.trimmed(),
                            .color = m_color,
                            .alignment = Qt::Alignment(m_alignment),
                            .hasPlate = m_hasPlate,
                            .lineWidth = fieldWidth * Writing::fontSize / m_pixelSize },
            m_pixelSize);
    m_canvas->editing()->finishTool();
}

void WritingTool::nextAlignment()
{
    m_alignment = m_alignment == Qt::AlignHCenter ? Qt::AlignRight
        : m_alignment == Qt::AlignRight           ? Qt::AlignLeft
                                                  : Qt::AlignHCenter;
    Q_EMIT changed();
}

QString WritingTool::alignmentIcon() const
{
    return m_alignment == Qt::AlignHCenter ? "format_align_center_rounded"
        : m_alignment == Qt::AlignRight    ? "format_align_right_rounded"
                                           : "format_align_left_rounded";
}

QColor WritingTool::ink() const { return inkOf({ .color = m_color, .hasPlate = m_hasPlate }); }

}
