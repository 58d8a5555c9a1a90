#include "features/send/draft/send_draft.h"

#include "core/text/digits.h"

#include <chrono>

namespace palindorvex::send {

namespace {

using namespace std::chrono_literals;

constexpr auto key = "send_draft_v1";
constexpr std::chrono::seconds longestLife = 7 * 24h;

Json scheduleToJson(const QDateTime& time)
{
    const auto day = toSolar(time.date());
    return boost::json::array { day.year, day.month, day.day, time.time().hour(),
        time.time().minute() };
}

std::optional<QDateTime> scheduleFromJson(const Json* json)
{
    if (!json || !json->is_array() || json->get_array().size() != 5)
        return std::nullopt;
    QList<int> parts;
    for (const auto& part : json->get_array()) {
        if (!part.is_int64())
            return std::nullopt;
        parts.append(int(part.get_int64()));
    }
    const QDate day = fromSolar({ parts[0], parts[1], parts[2] });
    const QTime time(parts[3], parts[4]);
    return day.isValid() && time.isValid() ? std::optional(QDateTime(day, time)) : std::nullopt;
}

bool isTooOld(const Json& json)
{
    const auto* saved = find(json, "saved_at");
    const auto savedAt = QDateTime::fromString(
        saved && saved->is_string() ? toQString(saved->get_string()) : QString(),
        Qt::ISODateWithMs);
    return !savedAt.isValid() || savedAt.secsTo(QDateTime::currentDateTime()) > longestLife.count();
}

Json toJson(const SendDraft& draft)
{
    boost::json::array chats;
    for (const auto& chat : draft.chats)
        chats.push_back(toJsonString(chat));
    boost::json::object json { { "delta", palindorvex::toJson(draft.text) }, { "chats", chats } };
    if (draft.schedule)
        json["schedule"] = scheduleToJson(*draft.schedule);
    json["reference"] = palindorvex::toJson(draft.reference);
    json["saved_at"] = toJsonString(QDateTime::currentDateTime().toString(Qt::ISODateWithMs));
    return json;
}

std::optional<SendDraft> draftFromJson(const Json& json)
{
    const auto* text = find(json, "delta");
    if (!text || !text->is_array() || isTooOld(json))
        return std::nullopt;
    SendDraft draft { .text = fromJson<RichText>(*text),
        .schedule = scheduleFromJson(find(json, "schedule")) };
    if (const auto* chats = find(json, "chats"); chats && chats->is_array()) {
        for (const auto& chat : chats->get_array())
            draft.chats.append(fromJson<QString>(chat));
    }
    if (const auto* reference = find(json, "reference"))
        draft.reference = fromJson<message::ClientReference>(*reference);
    return draft;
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
