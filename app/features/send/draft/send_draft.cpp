/*
 * Keeps one draft of the send form in the preferences, as JSON text under a single key.
 * saveDraft() stamps it with the time, and loadDraft() gives it back only if it parses, has a text
 * and is at most seven days old; otherwise it removes the entry. Damage to any other field costs
 * that field alone.
 */
#include "features/send/draft/send_draft.h"

#include "core/text/digits.h"

#include <chrono>

namespace palindorvex::send {

namespace {

using namespace std::chrono_literals;

constexpr auto key = "send_draft_v1";
constexpr std::chrono::seconds longestLife = 7 * 24h;

/// What is missing or damaged is empty, and the rest of the draft still counts.
template <class Value> Value valueAt(const Json& json, const char* key)
{
    const auto* value = find(json, key);
    try {
        return value ? fromJson<Value>(*value) : Value();
    } catch (const ParseError&) {
        return {};
    }
}

// The order has to match scheduleFrom(). The date is stored in the solar calendar and seconds are
// dropped: 14:30:45 comes back as 14:30:00.
Json scheduleToJson(const QDateTime& time)
{
    const auto day = toSolar(time.date());
    return boost::json::array { day.year, day.month, day.day, time.time().hour(),
        time.time().minute() };
}

/// Of year, month, day, hour and minute.
std::optional<QDateTime> scheduleFrom(const QList<int>& parts)
{
    // A draft without a schedule arrives here as an empty list, so it too ends up with none.
    if (parts.size() != 5)
        return std::nullopt;
    const QDate day = fromSolar({ parts[0], parts[1], parts[2] });
    const QTime time(parts[3], parts[4]);
    return day.isValid() && time.isValid() ? std::optional(QDateTime(day, time)) : std::nullopt;
}

// A missing or unreadable time counts as too old. Exactly 604,800 seconds, seven days, still
// passes.
bool isTooOld(const Json& json)
{
    const auto savedAt
        = QDateTime::fromString(valueAt<QString>(json, "saved_at"), Qt::ISODateWithMs);
    return !savedAt.isValid() || savedAt.secsTo(QDateTime::currentDateTime()) > longestLife.count();
}

Json toJson(const SendDraft& draft)
{
    // Inside this namespace the local toJson() hides the general ones, so those need the full
    // name.
    boost::json::object json { { "delta", palindorvex::toJson(draft.text) },
        { "chats", palindorvex::toJson(draft.chats) } };
    if (draft.schedule)
        json["schedule"] = scheduleToJson(*draft.schedule);
    json["reference"] = palindorvex::toJson(draft.reference);
    json["may_be_sent"] = draft.mayBeSent;
    json["had_files"] = draft.hadFiles;
    json["reply"] = palindorvex::toJson(draft.reply);
    json["without_signature"] = draft.withoutSignature;
    json["without_replacements"] = draft.withoutReplacements;
    json["unsplit"] = draft.unsplit;
    json["saved_at"] = toJsonString(QDateTime::currentDateTime().toString(Qt::ISODateWithMs));
    return json;
}

std::optional<SendDraft> draftFromJson(const Json& json)
{
    // The text is the one field a draft can't do without: it must be there and be an array, even
    // an empty one.
    const auto* text = find(json, "delta");
    if (!text || !text->is_array() || isTooOld(json))
        return std::nullopt;
    return SendDraft { .text = valueAt<RichText>(json, "delta"),
        .chats = valueAt<QStringList>(json, "chats"),
        .schedule = scheduleFrom(valueAt<QList<int>>(json, "schedule")),
        .reference = valueAt<message::ClientReference>(json, "reference"),
        .mayBeSent = valueAt<bool>(json, "may_be_sent"),
        .hadFiles = valueAt<bool>(json, "had_files"),
        .reply = valueAt<std::optional<message::Message>>(json, "reply"),
        .withoutSignature = valueAt<bool>(json, "without_signature"),
        .withoutReplacements = valueAt<bool>(json, "without_replacements"),
        .unsplit = valueAt<bool>(json, "unsplit") };
}

std::optional<SendDraft> read(const QByteArray& bytes)
{
    try {
        return draftFromJson(parseJson(bytes));
    } catch (const ParseError&) {
        return std::nullopt;
    }
}

}

std::optional<SendDraft> loadDraft(Preferences& preferences)
{
    const auto stored = preferences.value(key);
    if (!stored.isValid())
        return std::nullopt;
    auto draft = read(stored.toString().toUtf8());
    // An unusable draft is removed at once, so the next load finds nothing instead of failing on
    // it again.
    if (!draft)
        clearDraft(preferences);
    return draft;
}

void saveDraft(Preferences& preferences, const SendDraft& draft)
{
    preferences.setValue(key, QString::fromUtf8(toBytes(toJson(draft))));
}

void clearDraft(Preferences& preferences)
{
    if (preferences.value(key).isValid())
        preferences.remove(key);
}

}
