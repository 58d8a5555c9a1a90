#include "core/rich_text/rich_text_controller.h"

#include "core/rich_text/characters.h"
#include "core/rich_text/styling.h"

namespace palindorvex {

void RichTextController::setDocument(const RichText& document)
{
    const auto end = document.length() - 1;
    setDocument(document, { end, end });
}

void RichTextController::setDocument(const RichText& document, TextSelection selection)
{
    const auto former = m_document.length();
    m_document = document;
    m_history.clear();
    m_nextStyle.clear();
    m_selection = selection;
    Q_EMIT replaced(0, former, document.length());
    Q_EMIT documentChanged();
    Q_EMIT changed();
}

void RichTextController::limitLength(int length, const QObject* editor)
{
    m_maximumLength = length;
    m_limitingEditor = editor;
}

void RichTextController::endLimit(const QObject* editor)
{
    if (editor == m_limitingEditor)
        limitLength(0, nullptr);
}

Attributes RichTextController::selectionStyle() const
{
    const auto [index, length] = selectedRange();
    auto style = commonStyle(m_document, index, length);
    if (length == 0)
        style.insert(typedStyle({ index, length }));
    return style;
}

RichText RichTextController::selectedText() const
{
    const auto [index, length] = selectedRange();
    auto inserts = m_document.piece(index, length);
    inserts.append({ "\n", lineStyle(index + length) });
    return RichText(inserts);
}

void RichTextController::updateSelection(int base, int extent, bool isStep)
{
    const int last = int(m_document.length()) - 1;
    const auto selection = settled({ std::min(base, last), std::min(extent, last) }, isStep);
    if (selection == m_selection)
        return;
    m_selection = selection;
    m_nextStyle.clear();
    Q_EMIT changed();
}

void RichTextController::replaceText(int index, int length, const QString& text)
{
    const auto range = clamped(index, length);
    replace(range.index, range.length,
        styledText(cleanText(text), typedStyle(range), lineStyle(range.index)));
}

void RichTextController::replace(qsizetype index, qsizetype length, const TextPiece& piece)
{
    const auto range = clamped(index, length);
    auto fitting = piece;
    if (m_maximumLength > 0) {
        const auto room = m_maximumLength - (m_document.length() - 1 - range.length);
        const auto fittingLength
            = wholeCharacters(plainTextOf(piece), std::max<qsizetype>(0, room));
        fitting = RichText(piece).piece(0, fittingLength);
    }
    Step step { {}, m_selection, {} };
    // Joined lines become what the first one was, such as a list item. When nothing of it is left,
    // they are what the last one was, and a new text begins without a list.
    const auto end = range.index + range.length;
    const bool joinsLines = m_document.lineEnd(range.index) < end;
    const bool isNewText = range.length == m_document.length() - 1;
    const bool isFirstLineGone = m_document.lineStart(range.index) == range.index;
    const auto joined = isNewText ? Attributes() : lineStyle(isFirstLineGone ? end : range.index);
    change(step, range, fitting);
    const auto caret = range.index + lengthOf(fitting);
    if (joinsLines && lineStyle(caret) != joined)
        change(step, { m_document.lineEnd(caret), 1 }, { { "\n", joined } });
    cutTail(step);
    finish(std::move(step), caret);
}

void RichTextController::clear()
{
    Step step { {}, m_selection, {} };
    change(step, { 0, m_document.length() }, { { "\n", {} } });
    finish(std::move(step), 0);
}

void RichTextController::format(
    int index, int length, const QString& attribute, const QVariant& value)
{
    auto range = clamped(index, length);
    if (Attribute::isOfLine(attribute)) {
        const auto last = range.index + std::max<qsizetype>(0, range.length - 1);
        range.length = m_document.lineEnd(last) + 1 - range.index;
    }
    const auto piece = m_document.piece(range.index, range.length);
    const auto result = formatted(piece, attribute, value);
    if (RichText(result) == RichText(piece))
        return;
    Step step { {}, m_selection, m_selection };
    change(step, range, result);
    m_history.record(step);
    Q_EMIT documentChanged();
    Q_EMIT changed();
}

void RichTextController::formatSelection(const QString& attribute, const QVariant& value)
{
    const auto [index, length] = selectedRange();
    if (length > 0 || Attribute::isOfLine(attribute)) {
        format(int(index), int(length), attribute, value);
        return;
    }
    m_nextStyle.insert(attribute, value);
    Q_EMIT changed();
}

void RichTextController::insertAtCursor(const QString& text)
{
    const auto [index, length] = selectedRange();
    replaceText(int(index), int(length), text);
}

void RichTextController::insertLink(const QString& text, const QString& address)
{
    const auto range = selectedRange();
    auto style = typedStyle(range);
    style.insert(Attribute::link, address);
    replace(range.index, range.length, styledText(cleanText(text), style, lineStyle(range.index)));
}

void RichTextController::paste(const RichText& document)
{
    const auto [index, length] = selectedRange();
    const auto recorded = m_history.size();
    const auto last = document.length() - 1;
    const bool fillsLine
        = index == m_document.lineStart(index) && m_document.at(index + length) == u'\n';
    replace(index, length, document.piece(0, last));
    if (fillsLine)
        formatSelection(Attribute::list, document.attributesAt(last).value(Attribute::list));
    m_history.joinSince(recorded);
}

void RichTextController::deleteBackward()
{
    auto [index, length] = selectedRange();
    if (length == 0) {
        const auto start = previousCharacter(plainText(), index);
        length = index - start;
        index = start;
    }
    if (length > 0)
        replace(index, length, {});
}

void RichTextController::backspace()
{
    const auto [index, length] = selectedRange();
    if (length > 0)
        replace(index, length, {});
    else if (index == m_document.lineStart(index) && isListLine(index))
        endList(index);
    else if (index > 0) {
        const auto start = previousKeystroke(plainText(), index);
        replace(start, index - start, {});
    }
}

void RichTextController::breakLine()
{
    const auto [index, length] = selectedRange();
    const bool isLineEmpty = m_document.lineStart(index) == m_document.lineEnd(index);
    if (length == 0 && isLineEmpty && isListLine(index))
        endList(index);
    else
        replaceText(int(index), int(length), "\n");
}

void RichTextController::undo()
{
    if (canUndo())
        play(m_history.undo());
}

void RichTextController::redo()
{
    if (canRedo())
        play(m_history.redo());
}

RichTextController::Range RichTextController::selectedRange() const
{
    if (!m_selection.isValid())
        return { m_document.length() - 1, 0 };
    return clamped(m_selection.start(), m_selection.end() - m_selection.start());
}

RichTextController::Range RichTextController::clamped(qsizetype index, qsizetype length) const
{
    const auto last = m_document.length() - 1;
    index = std::clamp<qsizetype>(index, 0, last);
    return { index, std::clamp<qsizetype>(length, 0, last - index) };
}

TextSelection RichTextController::settled(const TextSelection& wanted, bool) const
{
    return wanted;
}

const Attributes& RichTextController::lineStyle(qsizetype index) const
{
    return m_document.attributesAt(m_document.lineEnd(index));
}

bool RichTextController::isListLine(qsizetype index) const
{
    const auto& line = lineStyle(index);
    return line.contains(Attribute::list) || line.contains(Attribute::codeBlock);
}

void RichTextController::endList(qsizetype index) { format(int(index), 0, Attribute::list, {}); }

Attributes RichTextController::typedStyle(Range range) const
{
    auto style = palindorvex::typedStyle(m_document, range.index, range.length);
    for (auto chosen = m_nextStyle.begin(); chosen != m_nextStyle.end(); ++chosen) {
        if (chosen.value().isNull() || chosen.value() == QVariant(false))
            style.remove(chosen.key());
        else
            style.insert(chosen.key(), chosen.value());
    }
    return style;
}

void RichTextController::change(Step& step, Range range, const TextPiece& piece)
{
    const auto removed = m_document.piece(range.index, range.length);
    m_document.replace(range.index, range.length, piece);
    if (!removed.isEmpty() || !piece.isEmpty())
        step.changes.append({ range.index, removed, piece });
    Q_EMIT replaced(range.index, range.length, lengthOf(piece));
}

void RichTextController::finish(Step step, qsizetype caret)
{
    caret = std::min(caret, m_document.length() - 1);
    step.after = { caret, caret };
    m_selection = step.after;
    m_nextStyle.clear();
    if (!step.changes.isEmpty())
        m_history.record(step);
    Q_EMIT documentChanged();
    Q_EMIT changed();
}

/// Cuts off what is longer than the limit: setDocument() may have got a longer text.
void RichTextController::cutTail(Step& step)
{
    const auto length = m_document.length() - 1;
    if (m_maximumLength <= 0 || length <= m_maximumLength)
        return;
    const auto kept = wholeCharacters(plainText().chopped(1), m_maximumLength);
    change(step, { kept, length - kept }, {});
}

void RichTextController::play(const Step& step)
{
    for (const auto& change : step.changes) {
        const auto removed = lengthOf(change.removed);
        m_document.replace(change.index, removed, change.inserted);
        Q_EMIT replaced(change.index, removed, lengthOf(change.inserted));
    }
    m_selection = step.after;
    m_nextStyle.clear();
    Q_EMIT documentChanged();
    Q_EMIT changed();
}

}
