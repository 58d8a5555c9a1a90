#include "features/platform_kit/extras/chat_extras.h"

#include "common/merged.h"
#include "core/text/digits.h"
#include "core/text/text.h"

namespace palindorvex::platform_kit {

ChatExtras::ChatExtras(std::shared_ptr<platform::PlatformController> messengers)
    : m_messengers(std::move(messengers))
    , m_rows([](const ReplacementEntry* entry) { return quintptr(entry); })
    , m_signature(new SignatureForm({}, this))
{
}

void ChatExtras::start(const QString& messenger, const platform::Chat& chat)
{
    m_messenger = messenger;
    m_chat = chat;
    std::exchange(m_signature, new SignatureForm(chat, this))->deleteLater();
    connect(m_signature, &SignatureForm::changed, this, [this] { touch(); });
    QList<ReplacementEntry*> entries;
    for (const auto& replacement : chat.replacements)
        entries.append(makeEntry(replacement));
    if (entries.isEmpty())
        entries.append(makeEntry({}));
    setEntries(entries);
    m_stored = written();
}

bool ChatExtras::isChanged() const
{
    return m_signature->text()->markdown() != m_chat.signature
        || m_signature->options() != m_chat.signatureOptions || written() != m_stored;
}

QList<platform::ChatReplacement> ChatExtras::written() const
{
    QList<platform::ChatReplacement> written;
    for (const auto* entry : entries()) {
        if (const auto row = entry->written(); !row.from.isEmpty() || !row.to.isEmpty())
            written.append(row);
    }
    return written;
}

QString ChatExtras::pausedNote() const
{
    if (!m_chat.extrasPaused)
        return {};
    return text(
        "امضا و جایگزینی‌های این چت ذخیره شده‌اند، ولی فعلاً روی پیام‌ها اعمال نمی‌شوند. برای فعال شدن دوباره، «ذخیره تغییرات» را بزنید.",
        "This chat's signature and replacements are saved, but they aren't applied to messages at the moment. Tap Save changes to turn them back on.");
}

QString ChatExtras::limitNote() const
{
    return text(
        "برای هر چت حداکثر %1 جایگزینی می‌توانید بسازید. جایگزینی‌ها به همین ترتیب، از بالا به پایین، اعمال می‌شوند.",
        "A chat can have up to %1 replacements. They are applied in this order, from top to bottom.")
        .arg(localizedDigits(maxReplacements));
}

void ChatExtras::addEntry()
{
    if (canAdd())
        setEntries(entries() + QList { makeEntry({}) });
}

void ChatExtras::removeEntry(int place)
{
    if (place < 0 || place >= entries().size())
        return;
    auto left = entries();
    left.removeAt(place);
    setEntries(left);
}

QCoro::Task<Outcome> ChatExtras::save()
{
    Action action(this, "save");
    if (action.isRepeated())
        co_return {};
    QList<platform::ChatReplacement> replacements;
    for (const auto* entry : entries()) {
        if (!entry->regexError().isEmpty())
            co_return { false,
                text("الگوی جستجو معتبر نیست. پیش از ذخیره آن را اصلاح کنید.",
                    "The search pattern is invalid. Fix it before saving.") };
        if (const auto replacement = entry->replacement())
            replacements.append(*replacement);
    }
    const auto before = m_chat;
    auto saved = before;
    saved.replacements = replacements;
    saved.signature = m_signature->signature();
    saved.signatureOptions = m_signature->options();
    auto outcome = co_await m_messengers->show(m_messenger);
    if (outcome.isSuccessful) {
        const auto detail = m_messengers->detail(m_messenger);
        const auto isThis = [&](const platform::Chat& chat) { return chat.id == before.id; };
        if (const auto now = firstOf(detail.chats.value_or(QList<platform::Chat>()), isThis))
            saved = merged(before, saved, *now);
        saved.extrasPaused = false;
        outcome = co_await m_messengers->updateChatExtras(
            m_messenger, saved.id, saved.replacements, saved.signature, saved.signatureOptions);
    }
    if (outcome.isSuccessful && !action.isOver())
        m_chat = saved;
    if (!outcome.isSuccessful && outcome.message.isEmpty())
        outcome.message = text("تغییرات ذخیره نشد. دوباره تلاش کنید.",
            "Changes could not be saved. Please try again.");
    co_return outcome;
}

void ChatExtras::setEntries(const QList<ReplacementEntry*>& entries)
{
    // Removed entries are only deleted with the page, as their rows still show them for a moment.
    m_rows.update(entries);
    touch();
}

ReplacementEntry* ChatExtras::makeEntry(const platform::ChatReplacement& stored)
{
    auto* entry = new ReplacementEntry(stored, this);
    connect(entry, &ReplacementEntry::changed, this, [this] { touch(); });
    return entry;
}

}
