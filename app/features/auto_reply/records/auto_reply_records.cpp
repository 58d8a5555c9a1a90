#include "features/auto_reply/records/auto_reply_catalog.h"

#include "core/text/isolation.h"
#include "core/text/text.h"

#include <QRegularExpression>

#include <algorithm>

namespace palindorvex {

using namespace auto_reply;

namespace {

QString textIn(const Json& json, std::string_view key, const QString& otherwise = {})
{
    const auto* value = find(json, key);
    return value && value->is_string() ? toQString(value->get_string()) : otherwise;
}

qint64 numberIn(const Json& json, std::string_view key)
{
    const auto* value = find(json, key);
    return value && value->is_number() ? fromJson<qint64>(*value) : 0;
}

/// The flag under this key; the usual value if the service sends anything but true or false.
bool flagIn(const Json& json, std::string_view key, bool usual)
{
    const auto* value = find(json, key);
    return value && value->is_bool() ? value->get_bool() : usual;
}

/// The object under this key; an empty one when there is none.
Json objectIn(const Json& json, std::string_view key)
{
    const auto* value = find(json, key);
    return value && value->is_object() ? *value : Json(boost::json::object());
}

/// Reads each object of the list under this key; whatever else the list holds is left out.
template <class Read> auto recordsIn(const Json& json, std::string_view key, Read read)
{
    QList<std::invoke_result_t<Read, const Json&>> records;
    const auto* list = find(json, key);
    if (!list || !list->is_array())
        return records;
    for (const auto& item : list->get_array()) {
        if (item.is_object())
            records.append(read(item));
    }
    return records;
}

QStringList wordsIn(const Json& json, std::string_view key)
{
    QStringList words;
    const auto* list = find(json, key);
    if (!list || !list->is_array())
        return words;
    for (const auto& item : list->get_array()) {
        if (const auto word = item.is_string() ? toQString(item.get_string()) : QString();
            !word.trimmed().isEmpty())
            words.append(word);
    }
    return words;
}

/// The time of day under this key; the usual one if something else stands there.
QString timeIn(const Json& json, std::string_view key, const QString& usual)
{
    const auto time = QTime::fromString(textIn(json, key), "H:m");
    return time.isValid() ? time.toString("HH:mm") : usual;
}

std::optional<AutoReplyHours> hoursIn(const Json& json)
{
    const auto hours = objectIn(json, "hours");
    if (textIn(hours, "from").isEmpty() || textIn(hours, "to").isEmpty())
        return {};
    const AutoReplyHours usual;
    return AutoReplyHours { timeIn(hours, "from", usual.from), timeIn(hours, "to", usual.to) };
}

AutoReplyAction readAction(const Json& json)
{
    return { textIn(json, "type"), textIn(json, "text") };
}

AutoReplyTrigger readTrigger(const Json& json)
{
    return { textIn(json, "key"), textIn(json, "title"), textIn(json, "hint") };
}

AutoReplyPlatform readPlatform(const Json& json)
{
    AutoReplyPlatform platform { .key = textIn(json, "key"),
        .title = textIn(json, "title"),
        .ready = flagIn(json, "ready", false),
        .badge = textIn(json, "badge"),
        .triggers = recordsIn(json, "triggers", readTrigger),
        .templates = recordsIn(json, "templates", fromJson<AutoReplyRule>),
        .active = int(numberIn(json, "active")) };
    // Messages can be answered on every messenger, even if the service names no event.
    if (platform.triggers.isEmpty())
        platform.triggers.append({ "message", text("پیام", "Message") });
    return platform;
}

AutoReplyAccount readAccount(const Json& json)
{
    return { textIn(json, "platform"), textIn(json, "username"), flagIn(json, "connected", false),
        flagIn(json, "sending", true) };
}

AutoReplyLimit limitIn(const Json& json)
{
    const auto limit = objectIn(json, "limit");
    return { int(numberIn(limit, "max")), int(numberIn(limit, "used")),
        int(numberIn(limit, "paused")) };
}

AutoReplyHistoryItem readHistoryItem(const Json& json)
{
    return { .id = numberIn(json, "id"),
        .isAnswered = textIn(json, "status") == "sent",
        .reason = textIn(json, "reason"),
        .sender = textIn(json, "sender"),
        .text = textIn(json, "text"),
        .reply = textIn(json, "reply"),
        .createdAt = timeFromText(textIn(json, "created_at")).toLocalTime() };
}

}

bool AutoReplyRule::has(const QString& action) const
{
    return std::ranges::find(actions, action, &AutoReplyAction::type) != actions.end();
}

QString AutoReplyRule::replyText() const
{
    const auto action = std::ranges::find_if(
        actions, [](const AutoReplyAction& action) { return !action.text.trimmed().isEmpty(); });
    return action == actions.end() ? QString() : action->text;
}

QString auto_reply::autoReplyPreview(QString reply, const QString& name)
{
    static const QRegularExpression blanks("[ \t]{2,}");
    reply.replace("{name}", name).replace("{نام}", name).replace(blanks, " ");
    return isolateLtrTokens(reply.trimmed());
}

AutoReplyRule Wire<AutoReplyRule>::read(const Json& json)
{
    return { .id = numberIn(json, "id"),
        .platform = textIn(json, "platform", "instagram"),
        .name = textIn(json, "name"),
        .description = textIn(json, "description"),
        .enabled = flagIn(json, "enabled", true),
        .trigger = textIn(json, "trigger", "message"),
        .match = textIn(json, "match", "any"),
        .keywords = wordsIn(json, "keywords"),
        .actions = recordsIn(json, "actions", readAction),
        .oncePerPerson = flagIn(json, "once_per_person", true),
        .hours = hoursIn(json),
        .repliesCount = int(numberIn(json, "replies_count")),
        .paused = flagIn(json, "paused", false) };
}

Json Wire<AutoReplyRule>::write(const AutoReplyRule& rule)
{
    boost::json::array actions;
    for (const auto& action : rule.actions) {
        boost::json::object written { { "type", toJsonString(action.type) } };
        if (action.type != "hide_comment")
            written["text"] = toJsonString(action.text);
        actions.push_back(written);
    }
    Json hours;
    if (rule.hours)
        hours = { { "from", toJsonString(rule.hours->from) },
            { "to", toJsonString(rule.hours->to) } };
    return { { "platform", toJsonString(rule.platform) }, { "name", toJsonString(rule.name) },
        { "enabled", rule.enabled }, { "trigger", toJsonString(rule.trigger) },
        { "match", toJsonString(rule.match) },
        { "keywords", toJson(rule.match == "any" ? QStringList() : rule.keywords) },
        { "actions", actions }, { "once_per_person", rule.oncePerPerson }, { "hours", hours } };
}

bool AutoReplyPlatform::hasTrigger(const QString& key) const
{
    return std::ranges::find(triggers, key, &AutoReplyTrigger::key) != triggers.end();
}

const AutoReplyPlatform* AutoReplyCatalog::platform(const QString& key) const
{
    const auto platform = std::ranges::find(platforms, key, &AutoReplyPlatform::key);
    return platform == platforms.end() ? nullptr : &*platform;
}

const AutoReplyAccount* AutoReplyCatalog::account(const QString& platform) const
{
    const auto account = std::ranges::find(accounts, platform, &AutoReplyAccount::platform);
    return account == accounts.end() ? nullptr : &*account;
}

AutoReplyCatalog Wire<AutoReplyCatalog>::read(const Json& json)
{
    return { recordsIn(json, "platforms", readPlatform), limitIn(json),
        recordsIn(json, "accounts", readAccount) };
}

AutoReplyList Wire<AutoReplyList>::read(const Json& json)
{
    return { recordsIn(json, "items", fromJson<AutoReplyRule>), limitIn(json) };
}

AutoReplyHistory Wire<AutoReplyHistory>::read(const Json& json)
{
    return { recordsIn(json, "items", readHistoryItem) };
}

AutoReplyMatch Wire<AutoReplyMatch>::read(const Json& json)
{
    const auto* match = find(json, "match");
    if (!match || !match->is_object())
        return {};
    return { textIn(*match, "name"), textIn(json, "reply") };
}

}
