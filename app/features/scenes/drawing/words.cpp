/*
 * Lays out and paints texts, and works out how much of a text has been typed. Each piece from
 * words() holds one Text, and both its measuring and its painting go through layOut(), which
 * starts afresh only when the width changes. Within Text, lengths are `finer` times those of the
 * scene: they are multiplied on the way in, and divided or scaled down on the way out.
 */
#include "features/scenes/drawing/words.h"

#include "core/rich_text/characters.h"
#include "core/text/first_character.h"

#include <QFontMetricsF>
#include <QRegularExpression>
#include <QTextLayout>

#include <algorithm>
#include <cmath>

namespace palindorvex::scenes {

namespace {

/// Letters are set this many times larger and then painted smaller, since fonts only have whole
/// sizes and these screens need others.
constexpr qreal finer = 10;

QFont fontOf(const TextStyle& style)
{
    QFont font(style.font);
    font.setPixelSize(qRound(style.size * finer));
    font.setWeight(QFont::Weight(style.weight));
    font.setHintingPreference(QFont::PreferNoHinting);
    font.setLetterSpacing(QFont::AbsoluteSpacing, style.letterSpacing * finer);
    return font;
}

// The first character decides: "@name" or "/start" reads from the left in any look, while a text
// that begins otherwise follows the style.
Qt::LayoutDirection directionOf(const QString& text, const TextStyle& style)
{
    static const QRegularExpression latin("^[/A-Za-z0-9@]");
    return latin.match(text).hasMatch() ? Qt::LeftToRight : style.direction;
}

class Text {
public:
    // QTextLayout doesn't break a line at '\n', only at a line separator.
    Text(QString text, const TextStyle& style, Lines lines)
        : m_text(text.replace('\n', QChar::LineSeparator))
        , m_color(style.color)
        , m_lines(lines)
        , m_isFromRight(directionOf(text, style) == Qt::RightToLeft)
        , m_lineHeight(style.lineHeight * style.size * finer)
    {
        m_layout.setFont(fontOf(style));
        QTextOption option;
        option.setTextDirection(m_isFromRight ? Qt::RightToLeft : Qt::LeftToRight);
        option.setWrapMode(QTextOption::WrapAtWordBoundaryOrAnywhere);
        m_layout.setTextOption(option);
    }

    QSizeF sizeIn(qreal width)
    {
        layOut(width * finer);
        return m_size / finer;
    }

    void paint(QPainter& painter, const QRectF& place)
    {
        // The place may come out a hair narrower than the measured width after some arithmetic.
        // Rounding up keeps the last word from wrapping.
        layOut(std::ceil(place.width() * finer));
        painter.save();
        painter.translate(place.topLeft());
        painter.scale(1 / finer, 1 / finer);
        painter.setPen(m_color);
        m_layout.draw(&painter, {});
        painter.restore();
    }

private:
    void layOut(qreal width)
    {
        if (width == m_width)
            return;
        m_width = width;
        const bool isOneLine = m_lines == Lines::One;
        m_layout.setText(isOneLine
                ? QFontMetricsF(m_layout.font()).elidedText(m_text, Qt::ElideRight, width + 1)
                : m_text);
        m_layout.beginLayout();
        m_size = {};
        for (auto line = m_layout.createLine(); line.isValid(); line = m_layout.createLine()) {
            // A single line has already been shortened to fit, so it gets a width that it can't
            // reach and doesn't wrap.
            line.setLineWidth(isOneLine ? 1e6 : width + 1);
            const qreal height = m_lineHeight > 0 ? m_lineHeight : line.height();
            // A set line height centres the line in it, and each line starts where the heights
            // before it end.
            line.setPosition({ 0, m_size.height() + (height - line.height()) / 2 });
            m_size
                = { std::max(m_size.width(), line.naturalTextWidth()), m_size.height() + height };
        }
        m_layout.endLayout();
        align();
    }

    void align()
    {
        // Lines are aligned within the widest one, which is known only after all are laid out.
        // Beside a line of 800, one of 600 moves by 200 from the right, or by 100 when centred.
        const qreal share = m_lines == Lines::Centred ? 0.5 : m_isFromRight ? 1 : 0;
        for (int i = 0; i < m_layout.lineCount(); ++i) {
            auto line = m_layout.lineAt(i);
            line.setPosition(
                { share * (m_size.width() - line.naturalTextWidth()), line.position().y() });
        }
    }

    QString m_text;
    QColor m_color;
    Lines m_lines;
    bool m_isFromRight;
    qreal m_lineHeight;
    QTextLayout m_layout;
    qreal m_width = -1;
    QSizeF m_size;
};

}

Piece words(const QString& text, const TextStyle& style, Lines lines)
{
    // Both closures share one Text, so that painting can reuse the measured layout. A QTextLayout
    // can't be copied, either.
    const auto content = std::make_shared<Text>(text, style, lines);
    return { [content](qreal width) { return content->sizeIn(width); },
        [content](Paper& paper, const QRectF& place) { content->paint(paper, place); } };
}

QString typed(const QString& text, qreal progress)
{
    return text.left(wholeCharacters(text, qRound(text.size() * std::clamp(progress, 0.0, 1.0))));
}

qreal afterTyping(qreal tap) { return std::clamp((tap - 0.45) / 0.55, 0.0, 1.0); }

QString initial(const QString& name)
{
    const auto letter = firstCharacter(name);
    return letter.isEmpty() ? "?" : letter.toUpper();
}

}
