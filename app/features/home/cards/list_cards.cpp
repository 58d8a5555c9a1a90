/*
 * Turns the feed's blocks for lists into rows that QML shows, with texts in the user's language.
 * Each function for a plain list makes one value per item, passes them to CardLists::fill() under
 * the card's name, and puts the model it gets back into the row it returns. AutoSend has two
 * paths: the only rule is read from the block itself, several are read from its items. Visible and
 * spoken texts are built side by side, so a change to one usually needs the other. Apart from
 * constant tables, nothing is kept here between calls.
 */
#include "features/home/cards/list_cards.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/home/cards/feed_colors.h"

#include <algorithm>

namespace palindorvex::home {

namespace {

constexpr qsizetype mostSentPlatforms = 4;
// Platforms beyond this limit get no badge and no "+" count. The row's `more` tells the number of
// chats instead.
constexpr qsizetype mostUpcomingPlatforms = 5;
constexpr qsizetype mostRules = 4;

const QString comma = "، ";

QString join(QStringList parts)
{
    // A null QString equals an empty one, so both kinds go, and no comma is left without a text
    // beside it.
    parts.removeAll(QString());
    return parts.join(comma);
}

QString autoSendName() { return text("ارسال خودکار", "Auto-send"); }

QString timeLabel(const QDateTime& time, const QString& label)
{
    // Without a readable time, the label that came with the item stands in.
    if (!time.isValid())
        return localizedDigits(label);
    return relativeDayLabel(time) + text("، ساعت ", ", ") + clockLabel(time);
}

QString typeIcon(const QString& type)
{
    static const QHash<QString, QString> icons { { "photo", "image" }, { "image", "image" },
        { "gif", "image" }, { "sticker", "image" }, { "album", "image" }, { "video", "video" },
        { "audio", "music" }, { "voice", "music" }, { "document", "file" }, { "file", "file" } };
    // A type that isn't in the table, or an empty one, gets the icon for chats.
    return icons.value(type, "chats");
}

MessengerBadge sentBadge(const SentPlatform& platform)
{
    const auto status = sendStatusOf(platform.status);
    return { platform.name, int(status),
        getPlatformName(platform.name) + ": " + sendStatusLabel(status) };
}

FeedItem recentItem(const RecentItem& item)
{
    const bool isAuto = item.kind == "auto";
    // The route serves as the key and also as what a press opens.
    FeedItem row { .key = item.route,
        .title = item.preview,
        .detail
        = join({ isAuto ? autoSendName() : QString(), timeLabel(item.createdAt, item.label) }),
        .icon = isAuto ? "autosend" : typeIcon(item.type),
        .isAuto = isAuto,
        .target = item.route };
    QStringList spoken { row.title, row.detail };
    for (const auto& platform : item.platforms) {
        const auto badge = sentBadge(platform);
        // This comes before the check of the limit, so that screen readers hear about the
        // platforms without a badge too. With six platforms, four get badges, `more` is "+2", and
        // all six are spoken.
        spoken.append(badge.spoken);
        if (row.badges.size() < mostSentPlatforms)
            row.badges.append(QVariant::fromValue(badge));
    }
    if (item.platforms.size() > mostSentPlatforms)
        row.more = "+" + localizedDigits(item.platforms.size() - mostSentPlatforms);
    row.spoken = join(spoken);
    return row;
}

FeedItem upcomingItem(const UpcomingItem& item, const QString& target)
{
    // The item carries no id or route of its own, so its time and preview together make the key. A
    // press leads to the page with the whole list.
    FeedItem row { .key = item.sendAt.toString(Qt::ISODate) + item.preview,
        .title = item.preview,
        .detail = timeLabel(item.sendAt, item.label),
        .target = target };
    // Nothing has been sent yet, so the badge gets -1 for no dot and speaks the platform's name
    // alone. mid() copes with a list shorter than the limit.
    for (const auto& platform : item.platforms.mid(0, mostUpcomingPlatforms))
        row.badges.append(
            QVariant::fromValue(MessengerBadge { platform, -1, getPlatformName(platform) }));
    if (item.chats > 0)
        row.more = text("%1 مقصد", "%1 destinations").arg(localizedDigits(item.chats));
    // The time is spoken first, unlike in recentItem(). If no chats are counted, `more` is empty
    // and join() drops it.
    row.spoken = join({ row.detail, row.title, row.more });
    return row;
}

// The route is shown as rich text, so the words are escaped first. Otherwise a "<" or "&" in a
// channel's title would be read as markup.
QString bold(const QString& words) { return "<b>" + words.toHtmlEscaped() + "</b>"; }

/// A rule in words, such as "From A and 2 more to 5 destinations".
QString routeText(const QString& source, qint64 sources, qint64 targets)
{
    auto route = text("از ", "From ") + source;
    // The number includes the source already named: 3 sources read as "A and 2 more", and 1 adds
    // nothing.
    if (sources > 1)
        route += text(" و %1 منبع دیگه", " and %1 more").arg(localizedDigits(sources - 1));
    return route + text(" به %1 مقصد", " to %1 destinations").arg(localizedDigits(targets));
}

QString onOrOff(bool isOn) { return isOn ? text("روشن", "On") : text("خاموش", "Off"); }

AutoSendRuleRow ruleRow(const AutoSendItem& item)
{
    const auto title = item.sourceTitle.isEmpty() ? autoSendName() : item.sourceTitle;
    AutoSendRuleRow row { .key = QString::number(item.id),
        .platform = item.sourcePlatform.isEmpty() ? "bale" : item.sourcePlatform,
        .isOn = item.enabled,
        .route = routeText(bold(title), item.sources, item.targets) };
    // The spoken route takes the plain title, since bold() would put tags and escapes into the
    // speech.
    row.spoken = join({ routeText(title, item.sources, item.targets), onOrOff(item.enabled) });
    return row;
}

QString forwardedToday(qint64 count)
{
    return count > 0
        ? text("امروز %1 پیام فرستاد", "%1 forwarded today").arg(localizedDigits(count))
        : text("امروز هنوز پیامی نفرستاده", "Nothing forwarded today yet");
}

/// Shows the only rule. It stands in the block itself, not among the block's items.
void showOne(AutoSendRow& row, const AutoSendBlock& block, const QString& card, CardLists& lists)
{
    // Without a source title the list stays empty, but fill() still gets it, so the model holds no
    // rule. The rule's own isOn is fixed at true. Whether AutoSend is on is told by the row's isOn
    // and pill.
    QList<AutoSendRuleRow> rules;
    if (!block.sourceTitle.isEmpty())
        rules.append({ card, block.sourcePlatform, true,
            routeText(bold(block.sourceTitle), 1, block.targets),
            routeText(block.sourceTitle, 1, block.targets) });
    row.isOn = block.enabled;
    row.pill = onOrOff(block.enabled);
    row.rules = lists.fill(card, rules);
    row.today = block.enabled
        ? forwardedToday(block.today)
        : text("خاموشه و پست‌های تازه منتقل نمی‌شن",
              "Paused: new posts are not forwarded");
}

void showSeveral(
    AutoSendRow& row, const AutoSendBlock& block, const QString& card, CardLists& lists)
{
    QList<AutoSendRuleRow> rules;
    for (const auto& item : block.items.mid(0, mostRules))
        rules.append(ruleRow(item));
    // This counts over all items, not just the ones shown.
    const auto enabled = std::ranges::count_if(block.items, &AutoSendItem::enabled);
    // A missing count is read as 1, so the number of items is the lower bound. With 6 items, 2 of
    // them on, and no count, the pill says "2 of 6 on", 4 rules are shown and `more` tells of 2
    // others.
    const auto total = std::max<qint64>(block.count, block.items.size());
    row.isList = true;
    row.isOn = enabled > 0;
    row.pill = text("%1 از %2 روشن", "%1 of %2 on")
                   .arg(localizedDigits(enabled), localizedDigits(total));
    row.rules = lists.fill(card, rules);
    if (total > rules.size())
        row.more = text("و %1 ارسال خودکار دیگه", "and %1 more auto-sends")
                       .arg(localizedDigits(total - rules.size()));
    row.today = row.isOn
        ? forwardedToday(block.today)
        : text("همه خاموشن و پست‌های تازه منتقل نمی‌شن",
              "All are off; new posts are not passed on");
}

}

ListCardRow recentRow(const RecentBlock& block, const QString& card, CardLists& lists)
{
    QList<FeedItem> rows;
    std::ranges::transform(block.items, std::back_inserter(rows), recentItem);
    return { lists.fill(card, rows), block.moreRoute, {} };
}

ListCardRow upcomingRow(const UpcomingBlock& block, const QString& card, CardLists& lists)
{
    QList<FeedItem> rows;
    for (const auto& item : block.items)
        rows.append(upcomingItem(item, block.moreRoute));
    // The check is needed because last() must not be called on an empty list.
    if (!rows.isEmpty())
        rows.last().isLast = true;
    // With a total of 8 and 3 rows, the note says "5 more". A total below the number of rows gives
    // a negative value and no note.
    const auto more = block.total - rows.size();
    return { lists.fill(card, rows), block.moreRoute,
        more > 0 ? text("%1 مورد دیگه", "%1 more").arg(localizedDigits(more)) : QString() };
}

ListCardRow supportRow(const SupportBlock& block, const QString& card, CardLists& lists)
{
    QList<FeedItem> rows;
    for (const auto& item : block.items)
        rows.append({ .key = item.route,
            .title = item.subject,
            .target = item.route,
            .spoken = item.subject });
    // The note gives the block's own unread count, which need not match the number of rows.
    return { lists.fill(card, rows), {},
        text("%1 پیام تازه", "%1 unread").arg(localizedDigits(block.unread)) };
}

AutoSendRow autoSendRow(const AutoSendBlock& block, const QString& card, CardLists& lists)
{
    AutoSendRow row { .isConfigured = block.configured, .target = block.route };
    // A block with a single item also goes to showOne(), which reads the block's own fields and
    // not that item. If AutoSend isn't configured, only isConfigured and the target are set, and
    // `rules` stays null.
    if (block.configured && block.items.size() > 1)
        showSeveral(row, block, card, lists);
    else if (block.configured)
        showOne(row, block, card, lists);
    return row;
}

}
