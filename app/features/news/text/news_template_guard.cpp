/*
 * Finds the named fields in a rich text and moves edits and selections off their insides, so that
 * a field is taken whole or not at all. The fields are read once, when a guard is built, so a
 * guard fits just the text it was given. Both edited() and selected() rely on around() to learn
 * whether a position lies strictly inside a field.
 */
#include "features/news/text/news_template_guard.h"

#include <algorithm>

namespace palindorvex::news {

namespace {

const QString fieldAttribute = "news-field";

}

QList<TemplateField> fieldsIn(const TextPiece& piece)
{
    QList<TemplateField> fields;
    qsizetype position = 0;
    for (const auto& insert : piece) {
        const auto key = insert.attributes.value(fieldAttribute).toString();
        // A field that stands twice in a row is one insert with two names.
        auto start = key.isEmpty() ? -1 : insert.text.indexOf(fieldMark);
        while (start >= 0) {
            const auto end = insert.text.indexOf(fieldMark, start + 1);
            // A mark without a partner makes no field; the rest of this insert is skipped.
            if (end < 0)
                break;
            fields.append({ position + start, position + end + 1, key });
            start = insert.text.indexOf(fieldMark, end + 1);
        }
        position += insert.text.size();
    }
    return fields;
}

TextInsert fieldInsert(const QString& key, const QString& name)
{
    return { fieldMark + name + fieldMark, { { fieldAttribute, key } } };
}

NewsTemplateGuard::Range NewsTemplateGuard::edited(Range wanted) const
{
    // For a field from 1 to 8, an insertion at 3 moves to 8, and a range from 0 to 3 grows to 0 to
    // 8.
    if (wanted.length == 0) {
        const auto* field = around(wanted.index);
        return { field ? field->end : wanted.index, 0 };
    }
    const auto* first = around(wanted.index);
    const auto* last = around(wanted.index + wanted.length);
    const auto start = first ? first->start : wanted.index;
    const auto end = last ? last->end : wanted.index + wanted.length;
    return { start, end - start };
}

TextSelection NewsTemplateGuard::selected(
    const TextSelection& wanted, const TextSelection& former, bool isStep) const
{
    auto selection = wanted;
    const bool isForward = wanted.extent >= wanted.base;
    if (const auto* field = around(wanted.extent)) {
        // In a field from 1 to 8, a caret placed at 5 goes to 8, since 4 > 3, and one at 4 goes
        // back to 1. A step ignores this and follows its direction from the former extent.
        const bool isNearEnd = wanted.extent - field->start > field->end - wanted.extent;
        const bool goesToEnd = isStep ? wanted.extent > former.extent
            : wanted.isCollapsed()    ? isNearEnd
                                      : isForward;
        selection.extent = goesToEnd ? field->end : field->start;
    }
    if (wanted.isCollapsed())
        selection.base = selection.extent;
    else if (const auto* field = around(wanted.base))
        selection.base = isForward ? field->start : field->end;
    return selection;
}

const TemplateField* NewsTemplateGuard::around(qsizetype index) const
{
    // Both comparisons are strict, so a caret right before or behind a field counts as outside and
    // stays there.
    const auto found = std::ranges::find_if(m_fields,
        [index](const TemplateField& field) { return field.start < index && index < field.end; });
    return found == m_fields.end() ? nullptr : &*found;
}

}
