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
    m_stored = message.content;
    m_before = markdownToQuillDocument(message.content);
    m_text.setDocument(m_before);
    m_warning.clear();
    Q_EMIT changed();
}

QCoro::Task<> MessageEditing::readAgain()
{
    const QPointer self(this);
    const auto id = m_id;
    const auto now = co_await m_sent->show(id);
    const bool isUntouched = self && m_isOpen && id == m_id && !m_isSaving && !isChanged();
    if (isUntouched && now && now->status && now->data.content != m_stored)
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
    const auto sent = m_sent;
    const auto id = m_id;
    const auto before = m_stored;
    const auto written
        = isChanged() ? quillDeltaToMarkdown(m_text.document()).trimmed() : QString();
    // Whoever closes the window waits for this.
    const Action action(sent.get(), "save:" + QString::number(id));
    m_isSaving = true;
    Q_EMIT changed();

    QString warning;
    bool isEdited = false;
    const auto now = co_await sent->show(id);
    if (!now || !now->status) {
        failedDialog(refusalOf(now));
    } else if (const auto obstacle = editObstacle(now->data); !obstacle.isEmpty()) {
        failedDialog(obstacle);
    } else if (const auto& content = now->data.content; written.isEmpty()) {
        // The present text is sent although the user has changed nothing: chats that an earlier
        // edit did not reach get it now.
        isEdited = co_await sent->editAndTell(id, content.trimmed());
    } else if (content == before || content.trimmed() == written) {
        isEdited = co_await sent->editAndTell(id, written);
    } else {
        warning = palindorvex::text(
            "متن این پیام در این فاصله عوض شده. اگه می‌خوای متن تو جاش بیاد، دوباره ذخیره کن. متن پیام حالا اینه:\n%1",
            "This message's text was changed meanwhile. Save again to replace it with yours. It is now:\n%1")
                      .arg(markdownToQuillDocument(content).plainText().trimmed());
        if (self)
            m_stored = content;
        else
            failedDialog(warning);
    }
    if (self) {
        m_warning = warning;
        m_isSaving = false;
        m_isOpen = !isEdited;
        Q_EMIT changed();
    }
    co_return { .isSuccessful = isEdited };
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
