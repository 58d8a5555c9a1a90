#include "core/words/word_list.h"

#include "core/text/digits.h"
#include "core/text/text.h"

#include <QRegularExpression>

namespace palindorvex {

namespace {

const QRegularExpression& comma()
{
    static const QRegularExpression comma("[,،\n]");
    return comma;
}

}

WordList::WordList(WordRules rules)
    : m_rules(std::move(rules))
{
}

void WordList::show(const QStringList& list)
{
    m_list = list;
    Q_EMIT changed();
}

void WordList::begin()
{
    m_suggested.clear();
    setDraft({});
}

void WordList::setMost(int most)
{
    m_rules.most = most;
    Q_EMIT changed();
}

QString WordList::count() const
{
    if (m_rules.most < 0)
        return {};
    return text("%1 از %2", "%1 of %2")
        .arg(localizedDigits(m_list.size()), localizedDigits(m_rules.most));
}

void WordList::setDraft(const QString& draft)
{
    m_draft = draft;
    m_error.clear();
    Q_EMIT changed();
}

bool WordList::isWordEnded() const
{
    return m_rules.comma == WordRules::Comma::Ends && m_draft.contains(comma());
}

bool WordList::add(const QString& written)
{
    const auto words = wordsIn(written);
    if (words.isEmpty() || (!isOpen() && !m_rules.explains))
        return false;
    auto list = m_list;
    QString refusal;
    for (const auto& word : words) {
        const auto objection = this->objection(word, list);
        if (objection.isEmpty())
            list.append(word);
        else
            refusal = objection;
    }
    m_error = m_rules.explains ? refusal : QString();
    if (m_error.isEmpty())
        m_draft.clear();
    Q_EMIT changed();
    if (list != m_list)
        Q_EMIT picked(list);
    return m_error.isEmpty();
}

void WordList::remove(const QStringList& words)
{
    auto list = m_list;
    list.removeIf([&](const QString& word) { return words.contains(word); });
    Q_EMIT picked(list);
}

QStringList WordList::suggest(const QStringList& words)
{
    auto list = m_list;
    m_suggested.clear();
    for (const auto& word : words) {
        if (!hasRoom(list) || list.contains(word))
            continue;
        list.append(word);
        m_suggested.append(word);
    }
    Q_EMIT changed();
    if (list != m_list)
        Q_EMIT picked(list);
    return m_suggested;
}

void WordList::endSuggestion()
{
    m_suggested.clear();
    Q_EMIT changed();
}

QStringList WordList::wordsIn(const QString& written) const
{
    QStringList words;
    for (const auto& piece :
        m_rules.comma == WordRules::Comma::Written ? QStringList(written) : written.split(comma()))
        words.append(piece.trimmed());
    if (m_rules.comma == WordRules::Comma::Ends)
        words = words.first(1);
    words.removeAll(QString());
    return words;
}

bool WordList::hasRoom(const QStringList& list) const
{
    return m_rules.most < 0 || list.size() < m_rules.most;
}

QString WordList::objection(const QString& word, const QStringList& list) const
{
    if (const auto own = m_rules.objection ? m_rules.objection(word) : QString(); !own.isEmpty())
        return own;
    if (!hasRoom(list))
        return text("حداکثر %1 کلمه می‌تونی اضافه کنی.",
            "You can add up to %1 words.")
            .arg(localizedDigits(m_rules.most));
    if (word.size() > m_rules.longest)
        return text("هر کلمه حداکثر %1 حرف باشه.", "Each word can be at most %1 characters.")
            .arg(localizedDigits(m_rules.longest));
    if ((m_rules.fixed + list).contains(word, m_rules.cases))
        return text("این کلمه رو قبلاً اضافه کردی.", "You already added this word.");
    return {};
}

}
