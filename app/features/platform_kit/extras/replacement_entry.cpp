#include "features/platform_kit/extras/replacement_entry.h"

#include "core/text/direction.h"
#include "core/text/isolation.h"
#include "features/platform_kit/extras/extras_preview.h"
#include "features/platform_kit/extras/search_pattern.h"

#include <QRegularExpression>

namespace palindorvex::platform_kit {

ReplacementEntry::ReplacementEntry(const platform::ChatReplacement& stored, QObject* parent)
    : QObject(parent)
    , m_stored(stored)
    , m_from(stored.from)
    , m_to(stored.to)
    , m_match(stored.match)
    , m_caseSensitive(stored.caseSensitive)
{
    connect(&m_to, &ExtrasText::changed, this, &ReplacementEntry::changed);
}

void ReplacementEntry::setFrom(const QString& from)
{
    if (std::exchange(m_from, from) != from)
        Q_EMIT changed();
}

void ReplacementEntry::setMatch(const QString& match)
{
    if (std::exchange(m_match, match) != match)
        Q_EMIT changed();
}

void ReplacementEntry::setCaseSensitive(bool caseSensitive)
{
    if (std::exchange(m_caseSensitive, caseSensitive) != caseSensitive)
        Q_EMIT changed();
}

QString ReplacementEntry::regexError() const
{
    return isPattern() && !validRegex(m_from) ? "الگوی جستجو معتبر نیست" : "";
}

bool ReplacementEntry::isLeftToRight() const
{
    return isPattern() || directionOf(m_from) == Qt::LeftToRight;
}

QString ReplacementEntry::removed() const
{
    const auto text = m_from.trimmed();
    return isPattern() && !text.isEmpty() ? "هر متنی که با الگو جور باشد" : text;
}

QString ReplacementEntry::inserted() const
{
    auto markdown = m_to.markdown();
    if (markdown.trimmed().isEmpty())
        return {};
    // "$1" stands for a part of the found text, and is isolated so that Persian words around it
    // don't turn it round. Within an address it needs no isolation.
    static const QRegularExpression part("(?<![A-Za-z0-9/=.?&_-])([@/#!]?\\$\\d+)");
    if (isPattern())
        markdown.replace(part, isolateLtr("\\1"));
    return previewHtml(markdown);
}

platform::ChatReplacement ReplacementEntry::written() const
{
    return { m_from, m_to.markdown(), m_match, m_caseSensitive };
}

std::optional<platform::ChatReplacement> ReplacementEntry::replacement() const
{
    auto replacement = written();
    const auto text = m_from.trimmed();
    if (text.isEmpty())
        return std::nullopt;
    // Blanks around a pattern belong to it, as do blanks with which a text was stored.
    if (!isPattern() && (m_from != m_stored.from || m_match != m_stored.match))
        replacement.from = text;
    return replacement;
}

}
