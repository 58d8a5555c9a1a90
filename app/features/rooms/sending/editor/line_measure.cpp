#include "features/rooms/sending/editor/line_measure.h"

#include <QTextLayout>

namespace palindorvex::rooms {

LineMeasure::LineMeasure() { connect(this, &LineMeasure::changed, this, &LineMeasure::measure); }

void LineMeasure::setEditor(RichTextController* editor)
{
    if (m_editor)
        m_editor->disconnect(this);
    m_editor = editor;
    if (editor)
        connect(editor, &RichTextController::documentChanged, this, &LineMeasure::measure);
    Q_EMIT changed();
}

void LineMeasure::measure()
{
    const bool isOverfull = m_editor && overflows(m_editor->plainText());
    if (std::exchange(m_isOverfull, isOverfull) != isOverfull)
        Q_EMIT measured();
}

bool LineMeasure::overflows(QString text) const
{
    text.chop(1);
    if (text.contains('\n'))
        return true;
    if (text.trimmed().isEmpty())
        return false;
    // No letter is narrower than a pixel: a long text needs no measuring.
    if (qreal(text.size()) > m_width)
        return true;
    QTextOption option;
    option.setTextDirection(Qt::RightToLeft);
    option.setWrapMode(QTextOption::WrapAtWordBoundaryOrAnywhere);
    QTextLayout layout(text, m_font);
    layout.setTextOption(option);
    layout.beginLayout();
    auto line = layout.createLine();
    line.setLineWidth(m_width);
    layout.endLayout();
    return line.textLength() < text.size();
}

}
