#pragma once

#include "features/platform_data/json_map.h"

namespace palindorvex::autosend {

/// The hours of each day in which new posts aren't sent on, such as "23:00" to "07:00".
struct AutosendQuietHours {
    QString start = "23:00";
    QString end = "07:00";
    bool operator==(const AutosendQuietHours&) const = default;
};

/// Which posts a rule sends on, and when.
struct AutosendFilters {
    bool skipForwarded = false;
    /// A post with one of these words isn't sent.
    QStringList skipKeywords;
    /// If there are any, only posts with one of these words are sent.
    QStringList requiredKeywords;
    QStringList blockedTypes;
    bool textOnly = false;
    std::optional<AutosendQuietHours> quietHours;
    int delaySeconds = 0;
    /// The settings for Instagram, which InstagramAutosendSettings reads.
    std::optional<platform::JsonMap> instagram;

    /// How many of the filters are on.
    int activeCount() const;
    bool operator==(const AutosendFilters&) const = default;
};

/// How a rule sends. The service takes a change of these settings, and answers it, in this same
/// form.
struct AutosendSettings {
    /// Whether successful sends are reported too; problems always are.
    bool statusNotify = false;
    bool splitLongMessages = false;
    bool splitLongCaptions = false;
    bool operator==(const AutosendSettings&) const = default;
};

}

namespace palindorvex {

template <> struct Schema<autosend::AutosendQuietHours> {
    using Hours = autosend::AutosendQuietHours;
    static constexpr auto name = "AutosendQuietHours";
    static constexpr auto fields
        = std::tuple { required("start", &Hours::start), required("end", &Hours::end) };
};

template <> struct Schema<autosend::AutosendFilters> {
    using Filters = autosend::AutosendFilters;
    static constexpr auto name = "AutosendFilters";
    static constexpr auto fields = std::tuple { optional("skip_forwarded", &Filters::skipForwarded),
        optional("skip_keywords", &Filters::skipKeywords),
        optional("required_keywords", &Filters::requiredKeywords),
        optional("blocked_types", &Filters::blockedTypes),
        optional("text_only", &Filters::textOnly), optional("quiet_hours", &Filters::quietHours),
        optional("delay_seconds", &Filters::delaySeconds),
        omitted("instagram", &Filters::instagram) };
};

template <> struct Schema<autosend::AutosendSettings> {
    using Settings = autosend::AutosendSettings;
    static constexpr auto name = "AutosendSettings";
    static constexpr auto fields = std::tuple { required("status_notify", &Settings::statusNotify),
        required("split_long_messages", &Settings::splitLongMessages),
        required("split_long_captions", &Settings::splitLongCaptions) };
};

}

namespace palindorvex::autosend {

/// The record after the changes, which hold new values for some of its keys.
template <class Record> Record withChanges(const Record& record, const Json& changes)
{
    auto json = toJson(record).as_object();
    for (const auto& [key, value] : changes.as_object())
        json[key] = value;
    return fromJson<Record>(json);
}

/// The record's present values for the keys in `changes`. With them, these changes can be taken
/// back without touching others.
template <class Record> Json valuesBefore(const Record& record, const Json& changes)
{
    const auto json = toJson(record);
    boost::json::object values;
    for (const auto& [key, value] : changes.as_object())
        values[key] = find(json, key) ? *find(json, key) : Json();
    return values;
}

}
