#include "features/autosend/instagram/instagram_autosend_settings.h"

namespace palindorvex::autosend {

namespace {

const QStringList allTypes { "photo", "video", "album" };

boost::json::object defaultRule(const QString& kind)
{
    return { { "types", palindorvex::toJson(kind == "reel" ? QStringList { "video" } : allTypes) },
        { "album", "any" }, { "orientations", { "portrait", "landscape", "square" } },
        { "keywords", boost::json::array() }, { "require_keyword", false },
        { "media_only", false } };
}

void put(boost::json::object& object, const Json* changes)
{
    if (!changes || !changes->is_object())
        return;
    for (const auto& [key, value] : changes->get_object())
        object[key] = value;
}

}

const QStringList& InstagramAutosendSettings::kinds()
{
    static const QStringList kinds { "feed", "story", "reel" };
    return kinds;
}

bool InstagramAutosendSettings::enabled() const
{
    const auto* version = m_raw.value("version");
    return version && version->is_number() && version->to_number<double>() == 1
        && m_raw.isTrue("enabled");
}

QStringList InstagramAutosendSettings::allowedTypes() const
{
    return textsIn(m_raw, "types", allTypes);
}

QString InstagramAutosendSettings::removal() const
{
    const auto removal = m_raw.text("remove_keywords");
    return removal.isEmpty() ? "source_all" : removal;
}

platform::JsonMap InstagramAutosendSettings::rule(const QString& kind) const
{
    auto rule = defaultRule(kind);
    if (const auto* destinations = m_raw.value("destinations"))
        put(rule, find(*destinations, kind.toStdString()));
    return { rule };
}

Json InstagramAutosendSettings::toJson() const
{
    boost::json::object destinations;
    for (const auto& kind : kinds())
        destinations[kind.toStdString()] = rule(kind).object;
    return { { "version", 1 }, { "enabled", enabled() },
        { "types", palindorvex::toJson(allowedTypes()) },
        { "remove_keywords", toJsonString(removal()) }, { "destinations", destinations } };
}

InstagramAutosendSettings InstagramAutosendSettings::change(const Json& patch) const
{
    auto changed = toJson().as_object();
    put(changed, &patch);
    return InstagramAutosendSettings({ changed });
}

InstagramAutosendSettings InstagramAutosendSettings::changeRule(
    const QString& kind, const Json& patch) const
{
    auto destinations = toJson().at("destinations").as_object();
    put(destinations[kind.toStdString()].as_object(), &patch);
    return change({ { "destinations", destinations } });
}

QStringList textsIn(
    const platform::JsonMap& map, std::string_view key, const QStringList& otherwise)
{
    const auto* list = map.value(key);
    if (!list || !list->is_array())
        return otherwise;
    QStringList texts;
    for (const auto& item : list->get_array()) {
        if (item.is_string())
            texts.append(toQString(item.get_string()));
    }
    return texts;
}

}
