#include "features/compose/rewrite/rewriting.h"

#include "core/network/transport_error.h"
#include "core/rich_text/markdown.h"
#include "core/text/digits.h"
#include "core/text/text.h"

#include <QPointer>

namespace palindorvex::compose {

Rewriting::Rewriting(QObject* parent)
    : QObject(parent)
    , m_messages(Container::current().read(message::messageControllerProvider))
    , m_editor(Container::current().read(message::contentControllerProvider))
{
    connect(m_messages.get(), &Controller::changed, this, &Rewriting::changed);
}

void Rewriting::start()
{
    m_wish = {};
    m_error.clear();
    m_submissions.invalidate();
    m_messages->clearAi();
}

QCoro::Task<> Rewriting::rewrite()
{
    m_wish.text = m_editor->plainText().trimmed();
    if (m_wish.text.isEmpty() || isBusy())
        co_return;
    const QPointer self(this);
    const auto messages = m_messages;
    const auto submission = m_submissions.take();
    m_error.clear();
    co_await messages->refine(m_wish);
    if (!self || !m_submissions.isNewest(submission) || hasResult())
        co_return;
    m_error = state().isSuccessfulAi ? unexpectedFailure().message : state().message;
    Q_EMIT changed();
}

QString Rewriting::resultLength() const
{
    return localizedDigits(result().size()) + text(" کاراکتر", " characters");
}

void Rewriting::apply()
{
    const auto text = markdownToQuillDocument(result());
    m_editor->updateSelection(0, int(m_editor->document().length()) - 1);
    m_editor->paste(text);
    // The editor cuts what is too long for it. The form rather says so, and nothing is lost.
    if (m_editor->document().length() < text.length())
        m_editor->setDocument(text);
}

}
