#pragma once

#include "features/platform_data/json_map.h"

namespace palindorvex::autosend {

/// Which posts of a rule go to which place on Instagram. The service applies it; whatever the
/// object lacks has its default here.
class InstagramAutosendSettings {
public:
    explicit InstagramAutosendSettings(platform::JsonMap raw = {})
        : m_raw(std::move(raw))
    {
    }

    /// "feed", "story" and "reel".
    static const QStringList& kinds();

    bool enabled() const;
    /// Of "photo", "video" and "album".
    QStringList allowedTypes() const;
    /// From which texts routing words are taken: "source_all", "instagram", "all" or "none".
    QString removal() const;
    /// What goes to one kind of destination: "types", "album", "orientations", "keywords",
    /// "require_keyword" and "media_only".
    platform::JsonMap rule(const QString& kind) const;

    /// Complete, with every default.
    Json toJson() const;
    InstagramAutosendSettings change(const Json& patch) const;
    InstagramAutosendSettings changeRule(const QString& kind, const Json& patch) const;

private:
    platform::JsonMap m_raw;
};

/// The texts of a list; the others when there is no list.
QStringList textsIn(
    const platform::JsonMap& map, std::string_view key, const QStringList& otherwise = {});

}
