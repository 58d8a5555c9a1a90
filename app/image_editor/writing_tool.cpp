#include "image_editor/writing_tool.h"

#include "image_editor/layer_painter.h"

namespace palindorvex::image_editor {

WritingTool::WritingTool()
{
    connect(this, &WritingTool::changed, this, [this] {
        const bool hasText = !m_text.isEmpty() || !m_before.text.isEmpty();
        m_canvas->editing()->setDraft(hasText && writing(1) != m_before);
    });
}

void WritingTool::begin()
{
    const auto* rewritten = m_canvas->rewritten();
    m_text = rewritten ? rewritten->text : QString();
    if (rewritten) {
        m_color = rewritten->color;
        m_alignment = int(rewritten->alignment);
        m_hasPlate = rewritten->hasPlate;
        m_pixelSize = qRound(m_canvas->selectedPixelSize());
    }
    m_before = writing(1);
    Q_EMIT changed();
}

void WritingTool::setText(const QString& text)
{
    if (text == m_text)
        return;
    m_text = text;
    Q_EMIT changed();
}

void WritingTool::finish(qreal fieldWidth)
{
    if (m_text.trimmed().isEmpty())
        m_canvas->removeSelection();
    else
        m_canvas->write(writing(fieldWidth), m_pixelSize);
    m_canvas->editing()->finishTool();
}

Writing WritingTool::writing(qreal fieldWidth) const
{
    return {
        .text = m_text.trimmed(),
        .color = m_color,
        .alignment = Qt::Alignment(m_alignment),
        .hasPlate = m_hasPlate,
        .lineWidth = fieldWidth * Writing::fontSize / m_pixelSize,
    };
}

void WritingTool::nextAlignment()
{
    m_alignment = m_alignment == Qt::AlignHCenter ? Qt::AlignRight
        : m_alignment == Qt::AlignRight           ? Qt::AlignLeft
                                                  : Qt::AlignHCenter;
    Q_EMIT changed();
}

int WritingTool::placeOfTurnedNumber(const QString& text)
{
    // Two groups of digits may be a range, which is read from right to left, unless the first
    // begins with a zero.
    static const QRegularExpression number(
        "(?<![\\d\\x{200E}])(?<!\\d[- ])(?:\\d+(?:[- ]\\d+){2}|[0۰]\\d+[- ]\\d{4})",
        QRegularExpression::UseUnicodePropertiesOption);
    return int(text.indexOf(number));
}

QString WritingTool::alignmentIcon() const
{
    return m_alignment == Qt::AlignHCenter ? "format_align_center_rounded"
        : m_alignment == Qt::AlignRight    ? "format_align_right_rounded"
                                           : "format_align_left_rounded";
}

QColor WritingTool::ink() const { return inkOf({ .color = m_color, .hasPlate = m_hasPlate }); }

}
