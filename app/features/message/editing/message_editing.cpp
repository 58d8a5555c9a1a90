#include "features/message/editing/message_editing.h"

#include "core/design/toasts.h"
#include "core/rich_text/markdown.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/message/sending/send_rules.h"

#include <QPointer>
#include <QQmlEngine>

namespace palindorvex::message {

MessageEditing::MessageEditing(QObject* parent)
    : QObject(parent)
    , m_sent(Container::current().read(sentMessagesProvider))
{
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

void MessageEditing::open(const Message& message)
{
    m_id = message.id;
    m_isOpen = true;
    fill(message);
    readAgain();
}

void MessageEditing::fill(const Message& message)
{
    m_limit = editLimit(message);
    m_opened = m_stored = message.content;
    m_before = markdownToQuillDocument(message.content);
    m_text.setDocument(m_before);
    Q_EMIT changed();
}

QCoro::Task<> MessageEditing::readAgain()
{
    const QPointer self(this);
    const auto id = m_id;
    const auto now = co_await m_sent->show(id);
    if (self && now && now->status && id == m_id && m_isOpen && !m_isSaving && !isChanged()
        && now->data.content != m_stored)
        fill(now->data);
}

void MessageEditing::close()
{
    if (m_isSaving)
        return;
    m_isOpen = false;
    Q_EMIT changed();
}

QCoro::Task<Outcome> MessageEditing::send()
{
    if (m_isSaving || !problem().isEmpty())
        co_return {};
    const QPointer self(this);
    m_isSaving = true;
    Q_EMIT changed();
    // The text is sent even when it has not changed: chats that an earlier edit did not reach get
    // it now.
    const auto markdown
        = (isChanged() ? quillDeltaToMarkdown(m_text.document()) : m_opened).trimmed();
    const auto id = m_id;
    const auto sent = m_sent;
    const bool isEdited
        = co_await isStillTheSame(markdown) && co_await sent->editAndTell(id, markdown);
    if (self) {
        m_isSaving = false;
        m_isOpen = !isEdited;
        Q_EMIT changed();
    }
    co_return { .isSuccessful = isEdited };
}

QCoro::Task<bool> MessageEditing::isStillTheSame(QString written)
{
    const QPointer self(this);
    const auto now = co_await m_sent->show(m_id);
    if (!self || !now || !now->status || now->data.content == m_stored
        || now->data.content.trimmed() == written)
        co_return true;
    m_stored = now->data.content;
    failedDialog(palindorvex::text(
        "متن این پیام در این فاصله عوض شده و حالا اینه: «%1». اگه می‌خوای متن تو جاش بیاد، دوباره ذخیره کن.",
        "This message's text was changed meanwhile. It is now: “%1”. Save again to replace it with yours.")
            .arg(markdownToQuillDocument(m_stored).plainText().trimmed()));
    co_return false;
}

QString editObstacle(const Message& message)
{
    if (message.removedAt)
        return text("این پیام حذف شده و قابل ویرایش نیست.",
            "This message was deleted and can't be edited.");
    if (message.removalRequested)
        return text(
            "این پیام داره حذف می‌شه و قابل ویرایش نیست.",
            "This message is being deleted and can't be edited.");
    if (message.content.trimmed().isEmpty())
        return text("این پیام متن یا کپشنی برای ویرایش نداره.",
            "This message has no text or caption to edit.");
    if (message.isCancelled)
        return text("ارسال این پیام لغو شده و دیگه قابل ویرایش نیست.",
            "This message's send was cancelled, so it can't be edited.");
    return {};
}

}
