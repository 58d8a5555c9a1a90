/*
 * Gathers a list of words within an optional limit, typed by hand or suggested, and remembers
 * which came from the latest suggestion. A form starts it with begin, and each change ends in the
 * changed signal that the properties share.
 */
#include "features/news/watch/news_words.h"

#include "features/news/watch/news_choices.h"

namespace palindorvex::news {

void NewsWords::begin(const QStringList& words, int limit)
{
    m_words = words;
    m_limit = limit;
    m_draft.clear();
    endSuggestion();
}

QList<NewsWord> NewsWords::list() const
{
    QList<NewsWord> list;
    for (const auto& word : m_words)
        list.append({ word, m_suggested.contains(word) });
    return list;
}

QString NewsWords::count() const { return countOf(m_words.size(), m_limit); }

void NewsWords::setDraft(const QString& draft)
{
    if (std::exchange(m_draft, draft) != draft)
        Q_EMIT changed();
}

void NewsWords::addDraft()
{
    // The draft is emptied before add sends its signal, so listeners see the field already clear.
    // When the list is full, the draft stays.
    if (hasDraft() && canAdd())
        add(std::exchange(m_draft, {}));
}

void NewsWords::add(const QString& text)
{
    const auto word = text.trimmed();
    if (canAdd() && !word.isEmpty() && !m_words.contains(word))
        m_words.append(word);
    Q_EMIT changed();
}

void NewsWords::remove(const QStringList& words)
{
    m_words.removeIf([&](const QString& word) { return words.contains(word); });
    Q_EMIT changed();
}

QStringList NewsWords::suggest(const QStringList& words)
{
    m_suggested.clear();
    for (const auto& word : words) {
        // Room is checked anew for each word: with 4 words and a limit of 5, only the first new
        // one gets in. The second check also skips repeats within the suggestion itself.
        if (!canAdd() || m_words.contains(word))
            continue;
        m_words.append(word);
        m_suggested.append(word);
    }
    Q_EMIT changed();
    return m_suggested;
}

void NewsWords::endSuggestion()
{
    m_suggested.clear();
    Q_EMIT changed();
}

}
