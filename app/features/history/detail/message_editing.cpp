#include "features/history/detail/message_editing.h"

#include "core/rich_text/markdown.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/message/sending/send_rules.h"

#include <QPointer>
#include <QQmlEngine>

namespace palindorvex::history {

MessageEditing::MessageEditing(std::shared_ptr<message::SentMessages> sent)
    : m_sent(std::move(sent))
{
    QQmlEngine::setObjectOwnership(this, QQmlEngine::CppOwnership);
    QQmlEngine::setObjectOwnership(&m_text, QQmlEngine::CppOwnership);
    connect(&m_text, &RichTextController::documentChanged, this, &MessageEditing::changed);
}

QString MessageEditing::problem() const
{
    const auto length = m_text.plainText().trimmed().size();
    if (length == 0)
        return palindorvex::text("متن جدید پیام رو بنویس.", "Write the new text first.");
    if (length <= m_limit)
        return {};
    return palindorvex::text(
        "متن %1 نویسه بلندتر از حد پیام‌رسان‌های این پیامه. کوتاهش کن تا ذخیره بشه.",
        "The text is %1 characters too long for this message's messengers. Shorten it to save.")
        .arg(localizedDigits(length - m_limit));
}

void MessageEditing::open(const message::Message& message)
{
    m_id = message.id;
    m_limit = message::editLimit(message);
    m_before = markdownToQuillDocument(message.content);
    m_text.setDocument(m_before);
    m_isOpen = true;
    Q_EMIT changed();
}

void MessageEditing::close()
{
    if (m_isSaving)
        return;
    m_isOpen = false;
    Q_EMIT changed();
}

QCoro::Task<> MessageEditing::send()
{
    if (m_isSaving || !problem().isEmpty())
        co_return;
    if (!isChanged()) {
        close();
        co_return;
    }
    const QPointer self(this);
    m_isSaving = true;
    Q_EMIT changed();
    const auto markdown = quillDeltaToMarkdown(m_text.document()).trimmed();
    const bool isEdited = co_await m_sent->editAndTell(m_id, markdown);
    if (!self)
        co_return;
    m_isSaving = false;
    m_isOpen = !isEdited;
    Q_EMIT changed();
}

}
