#include "features/rooms/bubble/broken_text.h"

#include "core/text/whole_emoji.h"
#include "features/rooms/bubble/text_node.h"

#include <QFontMetricsF>
#include <QQuickWindow>
#include <QRegularExpression>

namespace palindorvex::rooms {

namespace {

constexpr qreal besideMark = 4;

QTextCharFormat formatOf(const Attributes& attributes)
{
    QTextCharFormat format;
    if (attributes.value(Attribute::bold).toBool())
        format.setFontWeight(QFont::ExtraBold);
    if (attributes.value(Attribute::italic).toBool())
        format.setFontItalic(true);
    if (attributes.value(Attribute::strike).toBool())
        format.setFontStrikeOut(true);
    if (attributes.value(Attribute::code).toBool())
        format.setFontFamilies(QStringList { "monospace" });
    if (const auto link = attributes.value(Attribute::link).toString(); !link.isEmpty()) {
        format.setAnchor(true);
        format.setAnchorHref(link);
        format.setFontUnderline(true);
    }
    return format;
}

/// The number or the sign before a line of a list; empty for other lines.
QString markOf(const Attributes& line)
{
    const auto list = line.value(Attribute::list).toString();
    if (list == ListKind::ordered)
        return line.value(Attribute::number, 1).toString() + ".";
    static const QHash<QString, QString> marks { { ListKind::bullet, "•" },
        { ListKind::checked, "☑" }, { ListKind::unchecked, "☐" } };
    return marks.value(list);
}

/// The place on the line of the characters from `start` to `end`;
/// empty when they stand on other lines.
QRectF placeOn(const QTextLine& line, int start, int end)
{
    start = std::max(start, line.textStart());
    end = std::min(end, line.textStart() + line.textLength());
    QRectF place;
    if (start < end) {
        for (const auto& glyphs : line.glyphRuns(start, end - start))
            place |= glyphs.boundingRect();
    }
    return place.isEmpty() ? QRectF() : QRectF(place.x(), line.y(), place.width(), line.height());
}

}

/// A paragraph, or a line of a list or of code. Within a paragraph, lines break at
/// QChar::LineSeparator.
struct BrokenText::Part {
    QString text;
    QList<QTextLayout::FormatRange> formats;
    QString mark;
    bool isLeftToRight = false;

    void append(const QString& words, const QTextCharFormat& format)
    {
        const auto piece = withWholeEmoji(words);
        if (!piece.isEmpty() && !format.isEmpty())
            formats.append({ int(text.size()), int(piece.size()), format });
        for (const auto& key : keycapFormats(piece))
            formats.append({ int(text.size()) + key.start, key.length, key.format });
        text += piece;
    }

    static std::vector<Part> allOf(const MessageText& text)
    {
        std::vector<Part> parts;
        Part part;
        for (const auto& insert : text.words.inserts()) {
            const auto format = formatOf(insert.attributes);
            const auto pieces = insert.text.split('\n');
            for (qsizetype i = 0; i < pieces.size(); ++i) {
                if (i > 0) {
                    part.mark = markOf(insert.attributes);
                    part.isLeftToRight
                        = text.isLeftToRight || insert.attributes.contains(Attribute::codeBlock);
                    parts.push_back(std::exchange(part, {}));
                }
                part.append(pieces[i], format);
            }
        }
        return parts;
    }
};

BrokenText::BrokenText(const MessageText& text, const BubbleFont& look, qreal widest)
{
    if (text.isEmpty())
        return;
    const QFontMetricsF metrics(look.font);
    for (const auto& part : Part::allOf(text)) {
        const qreal top = m_size.height();
        const qreal start
            = part.mark.isEmpty() ? 0 : metrics.horizontalAdvance(part.mark) + besideMark;
        if (start > 0)
            add({ .text = part.mark, .isLeftToRight = part.isLeftToRight }, look, 0, start, top);
        m_size.setHeight(add(part, look, start, widest, top));
    }
}

qreal BrokenText::add(const Part& part, const BubbleFont& look, qreal start, qreal end, qreal top)
{
    auto layout = std::make_unique<QTextLayout>(part.text, look.font);
    QTextOption option(part.isLeftToRight ? Qt::AlignLeft : Qt::AlignRight);
    option.setTextDirection(part.isLeftToRight ? Qt::LeftToRight : Qt::RightToLeft);
    // For each line of an endless word, Qt goes through all of it: such a word may break anywhere.
    static const QRegularExpression endlessWord("(?<!\\S)\\S{1000}");
    option.setWrapMode(part.text.contains(endlessWord) ? QTextOption::WrapAnywhere
                                                       : QTextOption::WrapAtWordBoundaryOrAnywhere);
    option.setUseDesignMetrics(QQuickWindow::textRenderType() != QQuickWindow::NativeTextRendering);
    layout->setTextOption(option);
    layout->setFormats(part.formats);
    layout->setCacheEnabled(true);

    // Emoji and other typefaces are higher than the font of the
    // text, and must not push its lines apart.
    const qreal ascent = QFontMetricsF(look.font).ascent();
    layout->beginLayout();
    for (auto line = layout->createLine(); line.isValid(); line = layout->createLine()) {
        line.setLineWidth(end - start);
        line.setPosition({ part.isLeftToRight ? start : -end, top + ascent - line.ascent() });
        m_size.setWidth(std::max(m_size.width(), start + line.naturalTextWidth()));
        top += look.lineHeight;
    }
    layout->endLayout();
    m_paragraphs.push_back({ std::move(layout), !part.isLeftToRight });
    return top;
}

QList<BrokenText::Link> BrokenText::links(qreal width) const
{
    QList<Link> links;
    for (const auto& paragraph : m_paragraphs) {
        for (const auto& [start, length, format] : paragraph.layout->formats()) {
            if (!format.isAnchor())
                continue;
            Link link { format.anchorHref(), paragraph.layout->text().mid(start, length) };
            for (int i = 0; i < paragraph.layout->lineCount(); ++i) {
                const auto place = placeOn(paragraph.layout->lineAt(i), start, start + length);
                if (!place.isEmpty())
                    link.places.append(place.translated(paragraph.placeIn(width)));
            }
            links.append(link);
        }
    }
    return links;
}

void BrokenText::draw(QSGNode& node, qreal width, const QColor& color, const QColor& links) const
{
    for (const auto& paragraph : m_paragraphs)
        addText(static_cast<TextNode&>(node), paragraph.placeIn(width), *paragraph.layout, color,
            links);
}

}
