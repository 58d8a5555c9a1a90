/*
 * Turns the send controller's facts into what the form shows: length limits, a caption hint, file
 * switches and the summary. follow() refreshes the cached facts, check and extras together before
 * it emits changed(), and the getters mostly compute from that cache. submit() refreshes first,
 * then either hands over to the controller or counts a refused attempt, which the summary needs to
 * reveal what is missing.
 */
#include "features/send/form/compose_form.h"

#include "core/design/messengers.h"
#include "core/design/toasts.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/compose/attachments/file_types.h"
#include "features/message/schedule/scheduled_when.h"

namespace palindorvex::send {

namespace {

constexpr int longestText = 4096;
constexpr int usualCaption = 1024;
constexpr int fewestWordsToRewrite = 5;

}

void ComposeForm::follow()
{
    m_facts = m_send->facts();
    m_check = evaluateSend(m_facts);
    QList<message::SendMessageChat> chosen;
    for (const auto& recipient : std::as_const(m_facts.recipients))
        chosen += recipient.chats;
    m_extras = message::chatsExtras(chosen);
    Q_EMIT changed();
}

QList<std::pair<QString, int>> ComposeForm::limits() const
{
    QList<std::pair<QString, int>> limits;
    for (const auto& recipient : m_facts.recipients)
        limits.append({ recipient.name, message::contentLimit(recipient, hasMedia(), false) });
    return limits;
}

int ComposeForm::maximumLength() const
{
    // With splitting on, the chosen messengers do not bound the editor. Otherwise the tightest one
    // does: limits of 4096 and 1024 give 1024.
    if (m_facts.splitLong)
        return longestText;
    const auto all = limits();
    if (all.isEmpty())
        return hasMedia() ? usualCaption : longestText;
    return std::ranges::min_element(all, {}, &std::pair<QString, int>::second)->second;
}

QString ComposeForm::captionHint() const
{
    const auto all = limits();
    if (!hasMedia() || all.isEmpty())
        return {};
    // The binding refers into the local list, which must outlive both names. The check above keeps
    // the list from being empty, since dereferencing the end iterator would be undefined.
    const auto& [messenger, length]
        = *std::ranges::min_element(all, {}, &std::pair<QString, int>::second);
    if (length >= longestText)
        return {};
    const auto name = getPlatformName(messenger);
    const auto most = localizedDigits(length);
    return text("کپشن برای " + name + " حداکثر " + most + " کاراکتره",
        "Caption up to " + most + " characters for " + name);
}

bool ComposeForm::isLong() const
{
    // A text exactly at the limit is not long. The signature switch counts here, whereas limits()
    // passes false for it.
    return std::ranges::any_of(m_facts.recipients, [this](const auto& recipient) {
        return recipient.name != "instagram"
            && message::contentLimit(recipient, hasMedia(), m_facts.applySignature)
            < m_facts.textLength;
    });
}

bool ComposeForm::isFileCompressible() const
{
    return m_facts.hasFile && compose::isCompressible(m_send->attachments()->fileName());
}

bool ComposeForm::isFileVideo() const
{
    // The list must hold "video" and nothing else, so a second format makes this false.
    return m_facts.hasFile && !m_facts.forceDocument && m_facts.formats == QStringList { "video" };
}

QString ComposeForm::scheduleLabel() const
{
    if (!m_send)
        return {};
    const auto time = m_send->time()->picked();
    return m_facts.scheduled && time ? message::scheduledWhenLabel(*time) : QString();
}

SendSummary ComposeForm::summary() const
{
    return summarise({ m_check, m_facts.scheduled, scheduleLabel(),
        m_send ? m_send->error() : QString(), m_attempts });
}

void ComposeForm::submit()
{
    // The chosen time may have passed since the last change.
    follow();
    if (m_check.ready()) {
        m_send->submit();
        return;
    }
    // The count must rise before changed(), because rowsOf() names missing content or chats only
    // when it is above zero. Listeners to refused() then find the new summary in place.
    ++m_attempts;
    Q_EMIT changed();
    Q_EMIT refused();
}

void ComposeForm::rewrite()
{
    // Runs of spaces and line breaks collapse first, so they add no words: four words are refused,
    // five pass.
    const auto words = m_send->editor()->plainText().simplified().split(' ', Qt::SkipEmptyParts);
    if (words.size() < fewestWordsToRewrite) {
        failedDialog(text("برای بازنویسی، متن باید حداقل ۵ کلمه داشته باشه.",
            "Write at least 5 words to rewrite."));
        return;
    }
    Q_EMIT rewriteWanted();
}

}
