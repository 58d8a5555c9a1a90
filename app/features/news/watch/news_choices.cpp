/*
 * Turns records of feeds, chats and templates into the rows that the form's lists show. Each
 * function builds its result from its arguments alone and marks what is chosen, so the rows have
 * to be built again when the choice changes.
 */
#include "features/news/watch/news_choices.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/news/text/news_preview.h"

namespace palindorvex::news {

namespace {

// The first reason that applies wins: the status comes before the health, so a pending site that
// also fails is shown as waiting.
QString noteOf(const NewsUserFeed& feed)
{
    if (feed.status == "blocked")
        return text("این سایت مسدود شده و خونده نمی‌شه",
            "This site is blocked and isn't read");
    if (feed.status == "pending")
        return text("در انتظار بررسی؛ بعد از تایید خونده می‌شه",
            "Waiting for review; read once approved");
    if (feed.health == "failing")
        return text(
            "فعلاً خونده نمی‌شه؛ دوباره امتحان می‌کنیم",
            "Can't be read right now; we'll keep trying");
    return {};
}

QString emojiOf(const QString& preset)
{
    // A preset with any other key gets the newspaper.
    return preset == "short" ? "⚡" : preset == "full" ? "📄" : preset == "bulletin" ? "🔴" : "📰";
}

}

QString countOf(qsizetype count, int limit)
{
    // A limit of 0 still gives a text, such as "2 of 0"; just a negative one means no limit.
    if (limit < 0)
        return {};
    return localizedDigits(text("%1 از %2", "%1 of %2").arg(count).arg(limit));
}

NewsFeedRow newsFeedRow(const NewsUserFeed& feed, bool isChosen)
{
    const auto host = feed.host();
    return { feed.id, feed.title, feed.label.value_or(QString()),
        host == feed.title ? QString() : host, noteOf(feed), feed.status == "pending", isChosen };
}

QList<NewsChatRow> newsChatRows(
    const QList<message::SendMessagePlatform>& platforms, const QList<qint64>& chosen)
{
    QList<NewsChatRow> rows;
    for (const auto& platform : platforms) {
        auto messenger = platform.name;
        // The first chat takes the messenger's name and leaves an empty string for the next ones,
        // so three chats get the name, "" and "". A platform whose status is false adds no rows,
        // and neither does one without chats, so no heading stands alone.
        for (const auto& chat : platform.status ? platform.chats : decltype(platform.chats)())
            rows.append({ chat.id, std::exchange(messenger, {}), chat.title, chat.canSend,
                chat.cannotSendReason, chosen.contains(chat.id) });
    }
    return rows;
}

QList<NewsPreset> newsPresets(const NewsTexts& presets, const QString& written)
{
    QList<NewsPreset> rows;
    // The comparison is exact: once the written template differs by a single character, its preset
    // is no longer marked as chosen.
    for (const auto& [key, stored] : presets)
        rows.append({ key, emojiOf(key) + " " + newsPresetName(key), stored == written });
    return rows;
}

}
