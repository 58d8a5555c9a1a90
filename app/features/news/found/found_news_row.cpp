#include "features/news/found/found_news_row.h"

#include "core/system/addresses.h"
#include "core/text/digits.h"
#include "core/text/text.h"

#include <algorithm>

namespace palindorvex::news {

namespace {

struct Words {
    const char* persian;
    const char* english;
};

struct Status {
    const char* name;
    const char* icon;
    Words words;
};
constexpr Status queued { "queued", "clock", { "توی صف ارسال", "Queued" } };
constexpr Status statuses[] = {
    { "sent", "checkCircle", { "فرستاده شد", "Sent" } },
    { "skipped", "minusCircle", { "فرستاده نشد", "Not sent" } },
    { "failed", "alert", { "ناموفق", "Failed" } },
    { "held", "moon", { "منتظر ارسال", "Waiting" } },
};

struct Reason {
    const char* name;
    Words words;
};
constexpr Words anyReason { "موقع ارسال مشکلی پیش اومد", "Something went wrong sending it" };
constexpr Reason reasons[] = {
    { "quota",
        { "سهمیه‌ی ارسال تموم شده بود", "Message allowance was used up" } },
    { "rate_limited", { "سقف ساعتی کانال پر بود", "Channel's hourly cap was reached" } },
    { "no_channels", { "کانال روشنی نبود", "No active channel" } },
    { "stale", { "خبر دیگه تازه نبود", "The news was no longer fresh" } },
    { "not_available", { "کوروان خاموش بود", "News alerts was off" } },
    { "ai_filtered", { "با توضیحت جور نبود", "Didn't fit your description" } },
    { "duplicate", { "تکراری", "Duplicate" } },
};

QString shown(const Words& words) { return text(words.persian, words.english); }

const Status& statusOf(const NewsHistoryItem& item)
{
    const auto found = std::ranges::find_if(
        statuses, [&](const Status& status) { return item.status == status.name; });
    return found == std::end(statuses) ? queued : *found;
}

QString reasonText(const std::optional<QString>& reason)
{
    if (!reason)
        return {};
    const auto found
        = std::ranges::find_if(reasons, [&](const Reason& known) { return *reason == known.name; });
    return shown(found == std::end(reasons) ? anyReason : found->words);
}

QDateTime timeIn(const std::optional<QString>& text)
{
    return timeFromText(text.value_or(QString())).toLocalTime();
}

QString detailOf(const NewsHistoryItem& item)
{
    const auto sendAfter = timeIn(item.sendAfter);
    if (item.status == "held" && sendAfter.isValid())
        return text("ساعت %1 می‌ره", "Sends at %1").arg(clockLabel(sendAfter));
    return reasonText(item.reason);
}

QString statusText(const NewsHistoryItem& item)
{
    const auto detail = detailOf(item);
    const auto words = shown(statusOf(item).words);
    return detail.isEmpty() ? words : words + "، " + detail;
}

QString timeText(const NewsHistoryItem& item)
{
    const auto published = item.article ? item.article->publishedAt : std::nullopt;
    const auto time = timeIn(published ? published : item.createdAt);
    if (!time.isValid())
        return {};
    return relativeDayLabel(time) + text("، ساعت ", ", ") + clockLabel(time);
}

QString noteOf(const NewsHistoryItem& item)
{
    if (item.reason == "duplicate" && item.duplicateOf)
        return text("تکرار «%1»", "Repeats \"%1\"").arg(*item.duplicateOf);
    const bool isJudged = item.reason == "duplicate" || item.reason == "ai_filtered";
    return isJudged ? item.aiReason.value_or(QString()) : QString();
}

NewsFace faceOf(const NewsHistoryArticle& article, const QList<NewsSource>& sources)
{
    const auto known = article.sourceId
        ? std::ranges::find(sources, *article.sourceId, &NewsSource::id)
        : sources.end();
    return known == sources.end() ? newsFace(article.sourceName.value_or("?")) : newsFace(*known);
}

}

FoundNewsRow foundNewsRow(const NewsHistoryItem& item, const QList<NewsSource>& sources)
{
    const auto& status = statusOf(item);
    FoundNewsRow row { .id = item.id,
        .agency = newsFace("?"),
        .status = status.name,
        .statusIcon = status.icon,
        .statusText = statusText(item),
        .time = timeText(item),
        .watches = item.watches.join("، "),
        .note = noteOf(item),
        .messageId = item.messageId.value_or(0) };
    if (item.article) {
        row.agency = faceOf(*item.article, sources);
        row.title = item.article->title;
        row.source = item.article->sourceName.value_or(QString());
        const QUrl address(item.article->url);
        row.url = isOpenable(address) ? address : QUrl();
    }
    return row;
}

}
