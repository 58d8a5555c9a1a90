#include "editor/document_display.h"

#include "core/text/direction.h"
#include "core/text/whole_emoji.h"

#include <QGuiApplication>
#include <QRegularExpression>
#include <QTextCursor>
#include <QTextDocument>
#include <QTextList>

namespace palindorvex::editor {

namespace {

QTextListFormat::Style styleOf(const Attributes& line)
{
    const auto list = line.value(Attribute::list).toString();
    if (list.isEmpty())
        return QTextListFormat::ListStyleUndefined;
    return list == ListKind::ordered ? QTextListFormat::ListDecimal : QTextListFormat::ListDisc;
}

QTextCursor selection(QTextDocument* document, qsizetype index, qsizetype length)
{
    QTextCursor cursor(document);
    cursor.setPosition(int(index));
    cursor.setPosition(int(index + length), QTextCursor::KeepAnchor);
    return cursor;
}

}

QString shownText(QString text)
{
    static const QRegularExpression breaks("[\\r\\x{2029}]");
    static const QRegularExpression special("[\\x{FDD0}\\x{FDD1}\\x{FFFC}]");
    return withWholeEmoji(text.replace(breaks, QChar(QChar::LineSeparator))
            .replace(special, QChar(QChar::ReplacementCharacter)));
}

DocumentDisplay::DocumentDisplay(QTextDocument* target, const FormatLook& look)
    : m_target(target)
    , m_look(look)
{
}

void DocumentDisplay::show(
    const RichText& document, qsizetype index, qsizetype formerLength, qsizetype length)
{
    // What was written may join the emoji beside it, which then looks different.
    const auto text = document.plainText();
    const auto mayJoin = [&text](qsizetype i) { return !text[i].isLetter() && !text[i].isSpace(); };
    // Both documents always keep their last line break.
    const qsizetype formerLast = m_target->characterCount() - 1;
    auto end = std::min(index + length, document.length() - 1);
    while (mayJoin(end))
        ++end;
    const auto formerEnd = std::min(end - length + formerLength, formerLast);
    while (index > 0 && mayJoin(index - 1))
        --index;
    const auto piece = document.piece(index, end - index);
    QTextCursor whole(m_target);
    whole.beginEditBlock();
    replaceText(piece, index, formerEnd - index);
    formatCharacters(piece, index);
    formatLines(document, index, end);
    whole.endEditBlock();
}

void DocumentDisplay::replaceText(const TextPiece& piece, qsizetype index, qsizetype formerLength)
{
    const auto text = shownText(plainTextOf(piece)).replace('\n', QChar::ParagraphSeparator);
    auto cursor = selection(m_target, index, formerLength);
    if (cursor.selectedText() != text)
        cursor.insertText(text, characterFormat({}));
}

void DocumentDisplay::formatCharacters(const TextPiece& piece, qsizetype index)
{
    for (const auto& insert : piece) {
        const auto format = characterFormat(insert.attributes);
        if (!isWritten(index, insert.text.size(), format))
            selection(m_target, index, insert.text.size()).setCharFormat(format);
        for (const auto& key : keycapFormats(shownText(insert.text)))
            selection(m_target, index + key.start, key.length).mergeCharFormat(key.format);
        index += insert.text.size();
    }
}

/// Formats the lines of the range. Those after it follow when a numbered list began, ended or was
/// cut in two before them.
void DocumentDisplay::formatLines(const RichText& document, qsizetype index, qsizetype end)
{
    for (auto block = m_target->findBlock(int(index)); block.isValid(); block = block.next()) {
        const auto lineEnd = block.position() + block.length() - 1;
        const bool hasChanged = formatLine(block, document.attributesAt(lineEnd));
        if (!hasChanged && block.position() > end)
            return;
    }
}

bool DocumentDisplay::formatLine(QTextBlock block, const Attributes& attributes)
{
    auto format = lineFormat(attributes);
    format.setLayoutDirection(directionOfLine(block.text()));
    if (const auto* list = listFor(block, attributes))
        format.setObjectIndex(list->objectIndex());
    // A line that runs the other way still begins where the page does: a sentence may go on behind
    // a name or a number.
    else if (format.layoutDirection() != QGuiApplication::layoutDirection())
        format.setAlignment(Qt::AlignTrailing);
    if (block.blockFormat() == format)
        return false;
    QTextCursor(block).setBlockFormat(format);
    return true;
}

QTextList* DocumentDisplay::listFor(const QTextBlock& block, const Attributes& attributes)
{
    const auto style = styleOf(attributes);
    if (style == QTextListFormat::ListStyleUndefined)
        return nullptr;
    auto* former = block.previous().textList();
    if (former && former->format().style() == style)
        return former;
    auto* own = block.textList();
    if (own && own->format().style() == style && own->item(0) == block)
        return own;
    QTextListFormat format;
    format.setStyle(style);
    return QTextCursor(block).createList(format);
}

bool DocumentDisplay::isWritten(
    qsizetype index, qsizetype length, const QTextCharFormat& format) const
{
    const auto end = index + length;
    for (auto block = m_target->findBlock(int(index)); block.isValid() && block.position() < end;
        block = block.next()) {
        for (auto piece = block.begin(); !piece.atEnd(); ++piece) {
            const auto fragment = piece.fragment();
            const bool isInside
                = fragment.position() < end && fragment.position() + fragment.length() > index;
            if (isInside && fragment.charFormat() != format)
                return false;
        }
    }
    return true;
}

QTextCharFormat DocumentDisplay::characterFormat(const Attributes& attributes) const
{
    const auto has = [&](const QString& name) { return attributes.value(name).toBool(); };
    QTextCharFormat format;
    if (has(Attribute::bold))
        format.setFontWeight(QFont::Bold);
    if (has(Attribute::italic))
        format.setFontItalic(true);
    if (has(Attribute::strike))
        format.setFontStrikeOut(true);
    if (has(Attribute::underline) || attributes.contains(Attribute::link))
        format.setFontUnderline(true);
    if (attributes.contains(Attribute::link))
        format.setForeground(m_look.linkColor);
    if (has(Attribute::code))
        format.setFontFamilies({ QStringList { "Consolas", "monospace" } });
    return format;
}

QTextBlockFormat DocumentDisplay::lineFormat(const Attributes& attributes) const
{
    QTextBlockFormat format;
    format.setAlignment(Qt::AlignLeading);
    format.setLineHeight(m_look.lineHeight, QTextBlockFormat::FixedHeight);
    const auto list = attributes.value(Attribute::list).toString();
    if (list == ListKind::checked)
        format.setMarker(QTextBlockFormat::MarkerType::Checked);
    else if (list == ListKind::unchecked)
        format.setMarker(QTextBlockFormat::MarkerType::Unchecked);
    return format;
}

}
