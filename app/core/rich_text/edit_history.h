#pragma once

#include "core/rich_text/rich_text.h"

#include <optional>

namespace palindorvex {

/// What is selected: from where it was begun to where the caret stands. Both are -1 while nothing
/// is.
struct TextSelection {
    qsizetype base = 0;
    qsizetype extent = 0;

    bool isValid() const { return base >= 0 && extent >= 0; }
    bool isCollapsed() const { return base == extent; }
    qsizetype start() const { return std::min(base, extent); }
    qsizetype end() const { return std::max(base, extent); }
    bool operator==(const TextSelection&) const = default;
};

/// One piece of a document in place of another.
struct TextChange {
    qsizetype index = 0;
    TextPiece removed;
    TextPiece inserted;
};

/// The steps that can be taken back, and those that were.
class EditHistory {
public:
    struct Step {
        QList<TextChange> changes;
        TextSelection before;
        TextSelection after;
    };

    /// Words that are typed or deleted letter by letter become one step.
    void record(const Step& step);
    qsizetype size() const { return m_done.size(); }
    /// What was recorded since the history had that size becomes one step.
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
