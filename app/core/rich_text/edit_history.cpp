#include "core/rich_text/edit_history.h"

namespace palindorvex {

namespace {

bool isLetterTyped(const TextChange& change)
{
    return change.removed.isEmpty() && lengthOf(change.inserted) == 1
        && change.inserted.first().text != "\n";
}

bool isLetterDeleted(const TextChange& change)
{
    return change.inserted.isEmpty() && lengthOf(change.removed) == 1;
}

bool beginsWord(const TextChange& last, const TextChange& next)
{
    return last.inserted.first().text[0].isSpace() && !next.inserted.first().text[0].isSpace();
}

bool continues(const EditHistory::Step& last, const EditHistory::Step& next)
{
    if (next.changes.size() != 1 || last.after != next.before)
        return false;
    const auto& former = last.changes.last();
    const auto& change = next.changes.first();
    if (isLetterTyped(former) && isLetterTyped(change))
        return change.index == former.index + 1 && !beginsWord(former, change);
    return isLetterDeleted(former) && isLetterDeleted(change) && change.index == former.index - 1;
}

}

void EditHistory::record(const Step& step)
{
    m_undone.clear();
    if (!m_done.isEmpty() && continues(m_done.last(), step)) {
        m_done.last().changes.append(step.changes);
        m_done.last().after = step.after;
    } else {
        m_done.append(step);
    }
}

void EditHistory::joinSince(qsizetype size)
{
    while (m_done.size() > size + 1) {
        const auto last = m_done.takeLast();
        m_done.last().changes.append(last.changes);
        m_done.last().after = last.after;
    }
}

EditHistory::Step EditHistory::undo()
{
    m_undone.append(m_done.takeLast());
    Step step { {}, m_undone.last().after, m_undone.last().before };
    for (const auto& change : m_undone.last().changes)
        step.changes.prepend({ change.index, change.inserted, change.removed });
    return step;
}

EditHistory::Step EditHistory::redo()
{
    m_done.append(m_undone.takeLast());
    return m_done.last();
}

void EditHistory::clear()
{
    m_done.clear();
    m_undone.clear();
}

}
