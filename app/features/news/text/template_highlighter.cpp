/*
 * Colours and styles a template in the TextEdit while it is written. When the controller's
 * document or a property changes, update() computes the looks of all characters at once and then
 * has Qt call highlightBlock() for each block. That method reads its part of the shared list
 * m_looks and turns each run of equal looks into one character format. The text itself is left as
 * it is.
 */
#include "features/news/text/template_highlighter.h"

#include <QQuickTextDocument>
#include <QTextDocument>

namespace palindorvex::news {

namespace {

/// The space between a field's name and the end of the pill behind it.
constexpr qreal edgeWidth = 5;

QColor faded(QColor color, int alpha)
{
    color.setAlpha(alpha);
    return color;
}

}

TemplateHighlighter::TemplateHighlighter(QObject* parent)
    : QSyntaxHighlighter(parent)
{
    connect(this, &TemplateHighlighter::changed, this, &TemplateHighlighter::update);
}

void TemplateHighlighter::setController(NewsTemplateController* controller)
{
    // Without this, a former controller would go on triggering updates here.
    if (m_controller)
        m_controller->disconnect(this);
    m_controller = controller;
    if (m_controller)
        connect(
            m_controller, &RichTextController::documentChanged, this, &TemplateHighlighter::update);
    Q_EMIT changed();
}

void TemplateHighlighter::setTextEdit(QQuickItem* textEdit)
{
    m_textEdit = textEdit;
    const auto document = textEdit->property("textDocument").value<QQuickTextDocument*>();
    setDocument(document->textDocument());
    Q_EMIT changed();
}

/// Formats the whole text anew after each change, since a mark can change lines far from it.
void TemplateHighlighter::update()
{
    if (!m_controller || !document())
        return;
    // The looks must be renewed before rehighlight(), which reads them through highlightBlock().
    m_looks = templateLooks(m_controller->document().inserts());
    rehighlight();
}

void TemplateHighlighter::highlightBlock(const QString& text)
{
    const auto start = currentBlock().position();
    // Qt also calls this method by itself after an edit, when m_looks may still belong to the
    // former text. The limit keeps the indexes inside the list; the next update() formats the
    // rest.
    const auto end = std::min(start + text.size(), m_looks.size());
    for (auto from = qsizetype(start); from < end;) {
        auto to = from + 1;
        // Looks of Mark, Mark, Bold, Bold, Bold give two calls: one for 2 characters and one for
        // 3.
        while (to < end && m_looks[to] == m_looks[from])
            ++to;
        setFormat(int(from - start), int(to - from), format(m_looks[from]));
        from = to;
    }
}

// The order of the steps matters, since later ones override earlier ones: the background of Hidden
// replaces that of Quote, and a field drops both.
QTextCharFormat TemplateHighlighter::format(TemplateLooks looks) const
{
    QTextCharFormat format;
    if (looks & TemplateLook::Bold)
        format.setFontWeight(QFont::Black);
    if (looks & TemplateLook::Italic)
        format.setFontItalic(true);
    if (looks & TemplateLook::Struck)
        format.setFontStrikeOut(true);
    if (looks & (TemplateLook::Underlined | TemplateLook::Link))
        format.setFontUnderline(true);
    if (looks & TemplateLook::Link)
        format.setForeground(m_fieldColor);
    if (looks & TemplateLook::Quote)
        format.setBackground(faded(m_fieldColor, 18));
    if (looks & TemplateLook::Hidden)
        format.setBackground(faded(m_textColor, 40));
    if (looks & TemplateLook::Field) {
        format.setForeground(m_fieldColor);
        format.clearBackground();
        // A field's name keeps this weight even inside bold marks, and the else below keeps a
        // field in a link's address from fading with the brackets.
        format.setFontWeight(QFont::ExtraBold);
    } else if (looks & TemplateLook::Mark) {
        format.setForeground(faded(m_textColor, 90));
    }
    if (looks & TemplateLook::FieldEdge) {
        format.setFontLetterSpacingType(QFont::AbsoluteSpacing);
        // The mark has no visible shape, so the added spacing is what gives the pill its inner
        // margin.
        format.setFontLetterSpacing(edgeWidth);
        // The invisible mark comes from another typeface, whose underline would cross the letters
        // of this one.
        format.setFontUnderline(false);
    }
    return format;
}

}
