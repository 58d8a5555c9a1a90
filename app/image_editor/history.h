#pragma once

#include "image_editor/edit.h"

namespace palindorvex::image_editor {

/// The steps of an edit, for undo and redo.
class History {
public:
    explicit History(const Edit& start = {})
        : m_edits { start }
    {
    }

    const Edit& start() const { return m_edits.first(); }
    const Edit& current() const { return m_edits[m_at]; }
    bool isChanged() const { return current() != start(); }
    bool canUndo() const { return m_at > 0; }
    bool canRedo() const { return m_at + 1 < m_edits.size(); }

    /// Adds a step, which takes the place of those that were undone. An edit that changes nothing
    /// is no step.
    void add(const Edit& edit)
    {
        if (edit == current())
            return;
        m_edits.resize(m_at + 1);
        m_edits.append(edit);
        ++m_at;
    }
    void undo() { m_at -= canUndo(); }
    void redo() { m_at += canRedo(); }

private:
    QList<Edit> m_edits;
    qsizetype m_at = 0;
};

}
