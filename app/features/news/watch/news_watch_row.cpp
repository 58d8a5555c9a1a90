/*
 * Turns a watch and the state it belongs to into the plain values that its card shows.
 * newsWatchRow is the only entry: it resolves the watch's agencies, shows the first few as faces
 * and the rest as a number, and leaves the two lines of wording to helpers. Nothing is kept
 * between calls, so a row is a snapshot and has to be built again when the watch or the state
 * changes.
 */
#include "features/news/watch/news_watch_row.h"

#include "core/text/digits.h"
#include "core/text/text.h"

#include <algorithm>

namespace palindorvex::news {

namespace {

constexpr qsizetype mostFaces = 3;

/// The agencies that a watch reads. One that the service no longer lists shows its id as its name.
QList<NewsSource> sourcesOf(const NewsWatch& watch, const NewsState& state)
{
    // No list at all means all agencies, while a list that is set but empty means none.
    if (!watch.sources)
        return state.sources;
    QList<NewsSource> sources;
    for (const auto& id : *watch.sources) {
        const auto known = std::ranges::find(state.sources, id, &NewsSource::id);
        sources.append(known == state.sources.end() ? NewsSource { id, id } : *known);
    }
    return sources;
}

// Agencies come first and the user's own sites second, so 4 chosen agencies and 2 sites give "4
// agencies, 2 of your sites". A watch of sites alone skips the agencies, and without any site its
// text is empty.
QString sourcesText(const NewsWatch& watch, const NewsState& state)
{
    QStringList parts;
    if (!watch.onlyFeeds && !watch.sources)
        parts.append(text("همه‌ی خبرگزاری‌ها", "All agencies"));
    else if (!watch.onlyFeeds)
        parts.append(localizedDigits(watch.sources->size()) + text(" خبرگزاری", " agencies"));
    if (const auto feeds = state.feedsOf(watch).size())
        parts.append(localizedDigits(feeds) + text(" سایت خودت", " of your sites"));
    return parts.join(text("، ", ", "));
}

QString quietText(const NewsQuietHours& hours)
{
    return text("سکوت %1 تا %2", "Quiet %1–%2")
        .arg(localizedDigits(hours.start), localizedDigits(hours.end));
}

QList<NewsFact> factsOf(const NewsWatch& watch)
{
    QList<NewsFact> facts { { "channel",
        localizedDigits(watch.chatIds.size()) + text(" کانال", " channels") } };
    // Any delivery other than "hourly" is shown as instant.
    if (watch.delivery == "hourly")
        facts.append({ "clock", text("سر هر ساعت", "On the hour") });
    else
        facts.append({ "zap", text("فوری", "Instant") });
    if (watch.quietHours)
        facts.append({ "moon", quietText(*watch.quietHours) });
    if (watch.aiSummary)
        facts.append({ "sparkles", text("خلاصه با هوش مصنوعی", "AI summary") });
    if (watch.messageTemplate)
        facts.append({ "edit", text("متن دلخواه", "Custom text") });
    return facts;
}

}

NewsWatchRow newsWatchRow(const NewsWatch& watch, const NewsState& state, bool isSwitching)
{
    const auto sources = watch.onlyFeeds ? QList<NewsSource>() : sourcesOf(watch, state);
    NewsWatchRow row { .id = watch.id,
        .title = watch.title,
        .isActive = watch.isActive && state.hasSource(watch),
        .isSwitching = isSwitching,
        .keywords = watch.keywords,
        .excluded = watch.excludedKeywords,
        .hasSource = state.hasSource(watch) };
    for (const auto& source : sources.mid(0, mostFaces))
        row.agencies.append(newsFace(source));
    // With 16 agencies, 3 get a face and this gives "+13"; with 3 or fewer it stays empty.
    if (sources.size() > mostFaces)
        row.moreAgencies = "+" + localizedDigits(sources.size() - mostFaces);
    row.sources = sourcesText(watch, state);
    row.facts = factsOf(watch);
    return row;
}

}
