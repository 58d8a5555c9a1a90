#pragma once

#include "core/rich_text/rich_text.h"

#include <optional>

namespace palindorvex {

/// The selected range, from where the selection began (`base`) to the caret (`extent`). Both are -1
/// when there is no caret.
struct TextSelection {
    qsizetype base = 0;
    qsizetype extent = 0;

    bool isValid() const { return base >= 0 && extent >= 0; }
    bool isCollapsed() const { return base == extent; }
    qsizetype start() const { return std::min(base, extent); }
    qsizetype end() const { return std::max(base, extent); }
    bool operator==(const TextSelection&) const = default;
};

/// A change of a document: the piece at `index` that was removed, and the one that took its place.
struct TextChange {
    qsizetype index = 0;
    TextPiece removed;
    TextPiece inserted;
};

/// The steps that can be undone, and those that were undone and can be redone.
class EditHistory {
public:
    struct Step {
        QList<TextChange> changes;
        TextSelection before;
        TextSelection after;
    };

    /// Adds a step. Letters that are typed or deleted one after the other join into one step a
    /// word.
    void record(const Step& step);
    qsizetype size() const { return m_done.size(); }
    /// Joins all steps that were recorded since the history had that size.
    void joinSince(qsizetype size);
    bool canUndo() const { return !m_done.isEmpty(); }
    bool canRedo() const { return !m_undone.isEmpty(); }
    Step undo();
    Step redo();
    void clear();

private:
    QList<Step> m_done;
    QList<Step> m_undone;
};

}
