#include "core/text/reading_text.h"

#include "core/text/direction.h"
#include "core/text/isolation.h"
#include "core/text/whole_emoji.h"

#include <private/qquicktext_p_p.h>

namespace palindorvex {

void ReadingText::setText(const QString& text)
{
    if (text == m_text)
        return;
    m_text = text;
    show();
}

void ReadingText::setWritten(bool isWritten)
{
    if (std::exchange(m_isWritten, isWritten) == isWritten)
        return;
    show();
}

QString ReadingText::readAloud() const { return withoutIsolates(m_text); }

void ReadingText::show()
{
    const auto text = withWholeEmoji(m_text);
    if (m_isWritten)
        QQuickText::setText(inOwnDirection(text));
    else
        QQuickText::setText(hasReadingLetter(text) ? inReadingDirection(text) : text);
    drawKeycaps();
    Q_EMIT changed();
}

void ReadingText::componentComplete()
{
    // Names come from outside, and one with line breaks would cover what stands around it.
    if (elideMode() != ElideNone && wrapMode() == NoWrap)
        setMaximumLineCount(1);
    QQuickText::componentComplete();
    drawKeycaps();
}

QSGNode* ReadingText::updatePaintNode(QSGNode* node, UpdatePaintNodeData* data)
{
    drawKeycapsOfCutLine();
    return QQuickText::updatePaintNode(node, data);
}

void ReadingText::drawKeycaps()
{
    auto* own = QQuickTextPrivate::get(this);
    const auto keys = keycapFormats(own->layout.text());
    if (!isComponentComplete() || keys.isEmpty())
        return;
    own->layout.setFormats(own->layout.formats() + keys);
    own->updateSize();
}

/// A line that was cut with "…" is laid out by Qt once more, without the formats of its keycaps.
void ReadingText::drawKeycapsOfCutLine()
{
    auto& cut = QQuickTextPrivate::get(this)->elideLayout;
    // A label without any width has no line.
    if (!cut || cut->lineCount() == 0 || textFormat() != PlainText)
        return;
    const auto keys = keycapFormats(cut->text());
    if (keys == cut->formats())
        return;
    const auto place = cut->lineAt(0).position();
    const auto width = cut->lineAt(0).width();
    cut->setFormats(keys);
    cut->beginLayout();
    auto line = cut->createLine();
    line.setLineWidth(width);
    line.setPosition(place);
    cut->endLayout();
}

}
