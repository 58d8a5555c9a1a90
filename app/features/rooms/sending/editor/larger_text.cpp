#include "features/rooms/sending/editor/larger_text.h"

#include "core/design/toasts.h"
#include "core/text/text.h"

namespace palindorvex::rooms {

namespace {

constexpr qsizetype fewestWordsToRewrite = 5;

}

LargerText::LargerText()
{
    connect(&m_editor, &RichTextController::documentChanged, this, &LargerText::changed);
}

void LargerText::start(RichTextController* original)
{
    m_original = original;
    m_editor.setDocument(original->document(), original->selection());
}

void LargerText::confirm()
{
    if (!m_original)
        return;
    // Replaces the composer's text in one step, which the user can undo.
    m_original->updateSelection(0, int(m_original->document().length()) - 1);
    m_original->paste(m_editor.document());
}

bool LargerText::canBeRewritten() const
{
    const auto words = m_editor.plainText().simplified().split(' ', Qt::SkipEmptyParts);
    if (words.size() >= fewestWordsToRewrite)
        return true;
    failedDialog(text(
        "برای بازنویسی، متن باید دست‌کم ۵ کلمه داشته باشد.",
        "Write at least 5 words to rewrite."));
    return false;
}

}
