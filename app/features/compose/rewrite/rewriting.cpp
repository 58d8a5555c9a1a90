/*
 * Sends the editor's plain text with the user's wishes to the service, and holds either the new
 * text or an error. start resets the wishes and changeWish keeps them, but both drop the result.
 * apply then writes the result into the editor.
 */
#include "features/compose/rewrite/rewriting.h"

#include "core/rich_text/markdown.h"
#include "core/state/operations.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::compose {

Rewriting::Rewriting(QObject* parent)
    : QObject(parent)
    , m_service(Container::current().read(message::messageServiceProvider))
{
}

void Rewriting::start()
{
    m_wish = {};
    m_error.clear();
    changeWish();
}

void Rewriting::changeWish()
{
    // An answer still on its way is now outdated, and rewrite drops it when it arrives.
    m_submissions.invalidate();
    m_isBusy = false;
    m_result.clear();
    Q_EMIT changed();
}

QCoro::Task<> Rewriting::rewrite()
{
    m_wish.text = m_editor->plainText().trimmed();
    if (m_wish.text.isEmpty() || m_isBusy)
        co_return;
    const QPointer self(this);
    const auto submission = m_submissions.take();
    m_isBusy = true;
    m_error.clear();
    Q_EMIT changed();

    const auto answer = co_await m_service->refine(m_wish);
    // The object may be gone after the wait, so self is tested before any member is touched.
    if (!self || !m_submissions.isNewest(submission))
        co_return;
    m_isBusy = false;
    if (!answer || !answer->status)
        m_error = refusalOf(answer);
    else if (answer->data.text.isEmpty())
        m_error = unexpectedFailure().message;
    else
        m_result = answer->data.text;
    Q_EMIT changed();
}

QString Rewriting::resultLength() const
{
    return localizedDigits(m_result.size()) + text(" کاراکتر", " characters");
}

void Rewriting::apply()
{
    const auto text = markdownToQuillDocument(m_result);
    // Leaves out the last character, the newline that ends a Quill document.
    m_editor->updateSelection(0, int(m_editor->document().length()) - 1);
    m_editor->paste(text);
    // Pasting cuts off what is too long for the editor. Then the whole text is set instead: nothing
    // is lost, and the form says that it is too long.
    if (m_editor->document().length() < text.length())
        m_editor->setDocument(text);
}

}
