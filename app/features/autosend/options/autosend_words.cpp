#include "features/autosend/options/autosend_words.h"

#include "core/text/digits.h"
#include "core/text/isolation.h"
#include "core/text/text.h"

#include <QRegularExpression>

namespace palindorvex::autosend {

AutosendWords::AutosendWords(QStringList fixedWords, bool skipsNothing)
    : m_fixedWords(std::move(fixedWords))
    , m_skipsNothing(skipsNothing)
{
}

void AutosendWords::show(const QStringList& list)
{
    m_list = list;
    Q_EMIT changed();
}

void AutosendWords::begin() { setDraft({}); }

void AutosendWords::setDraft(const QString& draft)
{
    m_draft = draft;
    m_error.clear();
    Q_EMIT changed();
}

QString AutosendWords::count() const
{
    return text("%1 از %2", "%1 of %2").arg(localizedDigits(m_list.size()), localizedDigits(most));
}

bool AutosendWords::add(const QString& written)
{
    static const QRegularExpression comma("[,،]");
    const auto word = written.section(comma, 0, 0).trimmed();
    if (word.isEmpty())
        return false;
    m_error = objection(word);
    if (m_error.isEmpty())
        m_draft.clear();
    Q_EMIT changed();
    if (!m_error.isEmpty())
        return false;
    Q_EMIT picked(m_list + QStringList { word });
    return true;
}

void AutosendWords::remove(const QString& word)
{
    auto list = m_list;
    list.removeAll(word);
    Q_EMIT picked(list);
}

QString AutosendWords::objection(const QString& word) const
{
    if (m_skipsNothing && word.contains("!skip"))
        return isolateLtrTokens(text("!skip برای رد کردن کل پیام است؛ یک کلمه دیگر انتخاب کنید.",
            "!skip is reserved for skipping the whole AutoSend message."));
    if (!canAdd())
        return text("حداکثر %1 کلمه می‌تونی اضافه کنی.",
            "You can add up to %1 words.")
            .arg(localizedDigits(most));
    if (word.size() > longest)
        return text("هر کلمه حداکثر %1 حرف باشه.", "Each word can be at most %1 characters.")
            .arg(localizedDigits(longest));
    if ((m_fixedWords + m_list).contains(word, Qt::CaseInsensitive))
        return text("این کلمه رو قبلاً اضافه کردی.", "You already added this word.");
    return {};
}

}
