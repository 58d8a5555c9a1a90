/*
 * Reads the dashboard's feed from JSON into typed blocks. An answer gives its status and message,
 * then the feed is read from the same object, and each entry of "blocks" goes to
 * DashboardBlock::tryParse(), which picks a read function by the block's type. These functions get
 * at the values through Reader, which replaces what it can't read with a default. The reading is
 * lenient on purpose of display: a block or item that is unknown or lacks an essential text is
 * left out and the others stay, while an answer that isn't an object is an error.
 */
#include "features/home/feed/dashboard_feed.h"

#include <algorithm>
#include <limits>

namespace palindorvex::home {

namespace {

// A limit of this size or more counts as no limit, just like a negative one.
constexpr qint64 unlimitedFrom = 99999;

/// Reads the values of a JSON object, and gives a default for what can't be read.
class Reader {
public:
    explicit Reader(const Json& object)
        : m_object(object)
    {
    }

    /// The text with this key, or `otherwise` if there is no text or an empty one.
    QString text(const char* key, const QString& otherwise = {}) const
    {
        const auto* value = find(m_object, key);
        const auto found = value && value->is_string() ? toQString(value->get_string()) : QString();
        // A text of spaces alone counts as empty. Any other text is returned as it came, with its
        // outer spaces.
        return found.trimmed().isEmpty() ? otherwise : found;
    }
    std::optional<qint64> numberIfAny(const char* key) const
    {
        // Takes numbers as well as texts that hold a whole number: 12, 12.9 and "12" all give 12.
        // "12.5", true, null and a missing key give nothing, so that the caller can tell them from
        // 0.
        const auto* value = find(m_object, key);
        if (!value)
            return std::nullopt;
        if (value->is_double())
            return truncated(value->get_double());
        if (value->is_int64())
            return value->get_int64();
        bool isNumber = false;
        const auto number
            = value->is_string() ? toQString(value->get_string()).toLongLong(&isNumber) : 0;
        return isNumber ? std::optional(number) : std::nullopt;
    }
    qint64 number(const char* key, qint64 otherwise = 0) const
    {
        return numberIfAny(key).value_or(otherwise);
    }
    bool isTrue(const char* key, bool otherwise = false) const
    {
        const auto* value = find(m_object, key);
        if (!value || value->is_null())
            return otherwise;
        // JSON values of different kinds are not equal, so 1 and 1.0 each need a test. Any other
        // value that is present, such as "yes" or 2, is false even if `otherwise` is true.
        return *value == Json(true) || *value == Json("true") || *value == Json(1)
            || *value == Json(1.0);
    }
    /// The time with this key; invalid when it can't be read.
    QDateTime time(const char* key) const { return timeFromText(text(key)); }
    QDateTime localTime(const char* key) const
    {
        const auto found = time(key);
        return found.isValid() ? found.toLocalTime() : found;
    }
    Reader object(const char* key) const
    {
        const auto* value = find(m_object, key);
        // Something that is missing or no object becomes an empty object, so callers can read on
        // and get the defaults.
        return Reader(value && value->is_object() ? *value : Json(boost::json::object()));
    }
    // The pointer leads into this reader's own copy of the JSON, so it must not outlive the
    // reader.
    const Json* list(const char* key) const
    {
        const auto* value = find(m_object, key);
        return value && value->is_array() ? value : nullptr;
    }
    /// What `read` makes of each object in the list. Objects that it refuses are left out.
    template <class Item>
    QList<Item> items(const char* key, std::optional<Item> (*read)(const Reader&)) const
    {
        QList<Item> items;
        const auto* values = list(key);
        // Both branches give one array by value, which the loop keeps alive until it ends. Entries
        // that aren't objects are skipped, and the order of the rest stays.
        for (const auto& value : values ? values->get_array() : boost::json::array()) {
            if (const auto item = value.is_object() ? read(Reader(value)) : std::nullopt)
                items.append(*item);
        }
        return items;
    }
    const Json& json() const { return m_object; }

private:
    static std::optional<qint64> truncated(double number)
    {
        // Converting a double outside the range of qint64 is undefined, and the bound lies a
        // little below that range's end of about 9.22e18. The negated test also refuses NaN, for
        // which every comparison is false.
        if (!(std::abs(number) < 9.0e18))
            return std::nullopt;
        return qint64(number);
    }

    // A copy and not a reference, because object() and the feed's reader may be built on a
    // temporary value.
    Json m_object;
};

DashTone toneOf(const QString& name)
{
    static const QHash<QString, DashTone> tones { { "brand", DashTone::Brand },
        { "success", DashTone::Success }, { "warning", DashTone::Warning },
        { "danger", DashTone::Danger } };
    return tones.value(name, DashTone::Info);
}

MessengerState stateOf(const QString& name)
{
    static const QHash<QString, MessengerState> states { { "action", MessengerState::Action },
        { "unavailable", MessengerState::Unavailable }, { "paused", MessengerState::Paused } };
    // An unknown or missing state counts as Ok, so it adds nothing to HealthBlock::issues().
    return states.value(name, MessengerState::Ok);
}

std::optional<DashLink> link(const Reader& data, const char* key)
{
    const auto link = data.object(key);
    // A route wins over a web address. Without either there is no link, even if there is a label.
    const auto target = link.text("route", link.text("url"));
    return target.isEmpty() ? std::nullopt : std::optional(DashLink { link.text("label"), target });
}

/// A hash that is the same in every run of the program, since it is part of the stored keys of
/// closed notices.
quint32 stableHash(const QString& text)
{
    // The unsigned arithmetic wraps on overflow, which the mixing relies on. Any change to the
    // steps gives other keys, so notices that were closed before would no longer be recognized.
    quint32 hash = 0;
    for (const auto unit : text) {
        hash += unit.unicode();
        hash += hash << 10;
        hash ^= hash >> 6;
    }
    hash += hash << 3;
    hash ^= hash >> 11;
    hash += hash << 15;
    // Keeps the lower 30 bits and turns 0 into 1, so the result is never 0.
    return std::max(hash & 0x3fffffff, 1u);
}

using Content = DashboardBlock::Content;
using ReadBlock = std::optional<Content> (*)(const Reader& data, const QString& id);

std::optional<Content> readHero(const Reader& data, const QString&)
{
    // A missing or null tone means Brand here, while a tone that is present but unknown becomes
    // Info through toneOf().
    const auto* tone = find(data.json(), "tone");
    return HeroBlock { data.text("action", "send"),
        tone && !tone->is_null() ? toneOf(data.text("tone")) : DashTone::Brand, data.text("title"),
        data.text("body"), link(data, "cta"), link(data, "secondary") };
}

std::optional<Content> readNotice(const Reader& data, const QString& id)
{
    const auto body = data.text("body");
    if (body.isEmpty())
        return std::nullopt;
    // The text is part of the default key, so a notice that keeps its id but gets a new body
    // counts as a new one. A "dismiss_key" in the data takes precedence.
    const auto key = "notice:" + id + ":" + QString::number(stableHash(body));
    return NoticeBlock { toneOf(data.text("tone")), data.text("icon"), data.text("title"), body,
        link(data, "cta"), data.isTrue("dismissible", true), data.text("dismiss_key", key) };
}

std::optional<Content> readSetup(const Reader& data, const QString&)
{
    return SetupBlock { data.isTrue("platform_connected"), data.isTrue("has_chats"),
        data.isTrue("has_messages") };
}

std::optional<MessengerHealth> readMessenger(const Reader& item)
{
    const auto name = item.text("name");
    if (name.isEmpty())
        return std::nullopt;
    return MessengerHealth { name, stateOf(item.text("state")), item.text("reason"),
        item.text("service") };
}

std::optional<HealthIncident> readIncident(const Reader& item)
{
    const auto text = item.text("text");
    return text.isEmpty() ? std::nullopt
                          : std::optional(HealthIncident { item.text("platform"), text });
}

std::optional<Content> readHealth(const Reader& data, const QString&)
{
    return HealthBlock { data.items("platforms", readMessenger),
        data.items("incidents", readIncident) };
}

std::optional<QuotaItem> readQuotaItem(const Reader& item)
{
    return QuotaItem { item.text("key"), item.number("used"), item.number("limit"),
        item.number("remaining") };
}

std::optional<Content> readQuota(const Reader& data, const QString&)
{
    return QuotaBlock { data.text("resets"), data.items("items", readQuotaItem) };
}

std::optional<DeliveryDay> readDay(const Reader& item)
{
    // The date is taken without a change to local time, which could move midnight to the day
    // before.
    return DeliveryDay { item.time("date").date(), item.text("label"), item.number("sent"),
        item.number("failed") };
}

std::optional<FailureReason> readReason(const Reader& item)
{
    return FailureReason { item.text("reason"), item.number("count"), item.isTrue("retryable") };
}

std::optional<Content> readDelivery(const Reader& data, const QString&)
{
    // The rate stays optional, so that no rate at all differs from a rate of 0.
    return DeliveryBlock { data.items("days", readDay), data.number("sent"), data.number("failed"),
        data.numberIfAny("rate"), data.items("top_failures", readReason) };
}

// This block carries no data, so its presence alone is enough.
std::optional<Content> readActivity(const Reader&, const QString&) { return ActivityBlock {}; }

std::optional<SentPlatform> readSent(const Reader& item)
{
    const auto name = item.text("name");
    return name.isEmpty() ? std::nullopt
                          : std::optional(SentPlatform { name, item.text("status", "pending") });
}

std::optional<RecentItem> readRecentItem(const Reader& item)
{
    return RecentItem { item.text("preview"), item.text("type"), item.text("kind"),
        item.localTime("created_at"), item.text("label"), item.items("platforms", readSent),
        item.text("route") };
}

std::optional<Content> readRecent(const Reader& data, const QString&)
{
    return RecentBlock { data.items("items", readRecentItem),
        data.text("more_route", "/messages") };
}

std::optional<UpcomingItem> readUpcomingItem(const Reader& item)
{
    QStringList platforms;
    const auto* names = item.list("platforms");
    for (const auto& name : names ? names->get_array() : boost::json::array()) {
        if (name.is_string())
            platforms.append(toQString(name.get_string()));
    }
    return UpcomingItem { item.text("preview"), item.localTime("send_at"), item.text("label"),
        platforms, item.number("chats") };
}

std::optional<Content> readUpcoming(const Reader& data, const QString&)
{
    // The items are read first because their number is the default for the total. upcomingRow()
    // then finds nothing more to tell.
    const auto items = data.items("items", readUpcomingItem);
    return UpcomingBlock { data.number("total", items.size()), items,
        data.text("more_route", "/scheduled-messages") };
}

std::optional<AutoSendItem> readRule(const Reader& item)
{
    const auto source = item.object("source");
    return AutoSendItem { item.number("id"), item.isTrue("enabled"), source.text("title"),
        source.text("platform"), item.number("sources", 1), item.number("targets") };
}

std::optional<Content> readAutoSend(const Reader& data, const QString&)
{
    const auto source = data.object("source");
    // The block's own source and targets describe the only rule, and "items" lists several. A
    // missing count means 1.
    return AutoSendBlock { data.isTrue("configured"), data.isTrue("enabled"), source.text("title"),
        source.text("platform"), data.number("targets"), data.number("today"),
        data.text("route", "/autosend"), data.number("count", 1), data.items("items", readRule) };
}

std::optional<SupportItem> readTicket(const Reader& item)
{
    // Without a route, one is built from the id: 7 gives "/tickets/7".
    return SupportItem { item.text("subject"),
        item.text("route", "/tickets/" + QString::number(item.number("id"))) };
}

std::optional<Content> readSupport(const Reader& data, const QString&)
{
    return SupportBlock { data.number("unread"), data.items("items", readTicket) };
}

ReadBlock readerOf(const QString& type)
{
    static const QHash<QString, ReadBlock> readers { { "hero", readHero }, { "notice", readNotice },
        { "setup", readSetup }, { "health", readHealth }, { "quota", readQuota },
        { "delivery", readDelivery }, { "activity", readActivity }, { "recent", readRecent },
        { "upcoming", readUpcoming }, { "auto_send", readAutoSend }, { "support", readSupport } };
    // An unknown type gives a null pointer, which tryParse() checks before the call.
    return readers.value(type);
}

BlockArea areaOf(const QString& name)
{
    if (name == "main")
        return BlockArea::Main;
    // An unknown or missing area puts the block at the top.
    return name == "side" ? BlockArea::Side : BlockArea::Top;
}

std::optional<DashboardBlock> readBlock(const Reader& block)
{
    // Gives tryParse() the signature that Reader::items() expects of its function pointer.
    return DashboardBlock::tryParse(block.json());
}

}

int HealthBlock::issues() const
{
    // A paused messenger is not an issue. Only those that need action or are unavailable count.
    return int(std::ranges::count_if(platforms, [](const MessengerHealth& messenger) {
        return messenger.state == MessengerState::Action
            || messenger.state == MessengerState::Unavailable;
    }));
}

const MessengerHealth* HealthBlock::byName(const QString& name) const
{
    // The search runs from the back, so the last of several entries with the same name wins. The
    // pointer leads into `platforms` and is valid only while that list stays unchanged.
    const auto found = std::find_if(platforms.rbegin(), platforms.rend(),
        [&](const MessengerHealth& messenger) { return messenger.name == name; });
    return found == platforms.rend() ? nullptr : &*found;
}

bool QuotaItem::isUnlimited() const { return limit < 0 || limit >= unlimitedFrom; }

double QuotaItem::usedShare() const
{
    if (isUnlimited())
        return 0;
    // A limit of 0 counts as used up, which also avoids a division by zero. Using 3 of 10 gives
    // 0.3, and 12 of 10 is held at 1.
    return limit == 0 ? 1 : std::clamp(double(used) / double(limit), 0.0, 1.0);
}

std::optional<DashboardBlock> DashboardBlock::tryParse(const Json& json)
{
    const Reader block(json);
    const auto read = readerOf(block.text("type"));
    const auto id = block.text("id");
    const auto content = read ? read(block.object("data"), id) : std::nullopt;
    if (!content)
        return std::nullopt;
    return DashboardBlock { id, areaOf(block.text("area")), *content };
}

}

namespace palindorvex {

home::DashboardFeed Wire<home::DashboardFeed>::read(const Json& json)
{
    // The feed may be wrapped in "data" or be the object itself.
    const auto* data = find(json, "data");
    const home::Reader feed(data && data->is_object() ? *data : json);
    // Keeps the wait between 15 seconds and an hour: 5 becomes 15, 7200 becomes 3600, and a
    // missing value is 60.
    const auto seconds = std::clamp<qint64>(feed.number("refresh_after", 60), 15, 3600);
    return { feed.items("blocks", home::readBlock), std::chrono::seconds(seconds) };
}

home::FeedAnswer Wire<home::FeedAnswer>::read(const Json& json)
{
    if (!json.is_object())
        throw ParseError("a feed is due");
    const auto* status = find(json, "status");
    // Only an explicit false is a refusal. An answer without a status is accepted.
    const bool isRefused = status && *status == Json(false);
    // The feed is read from a refused answer too. If that has no blocks, the feed's list is simply
    // empty.
    return { !isRefused, home::Reader(json).text("message"), fromJson<home::DashboardFeed>(json) };
}

}
