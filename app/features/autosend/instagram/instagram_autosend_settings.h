#pragma once

#include "features/platform_data/json_map.h"

namespace palindorvex::autosend {

/// The settings that say which posts of a rule go to which place on Instagram. The service applies
/// them; whatever `raw` lacks has its default here.
class InstagramAutosendSettings {
public:
    explicit InstagramAutosendSettings(platform::JsonMap raw = {})
        : m_raw(std::move(raw))
    {
    }

    /// The places on Instagram: "feed", "story" and "reel".
    static const QStringList& kinds();

    bool enabled() const;
    /// The kinds of posts that go to Instagram: some of "photo", "video" and "album".
    QStringList allowedTypes() const;
    /// From which texts routing words are taken: "source_all", "instagram", "all" or "none".
    QString removal() const;
    /// The rules for one place on Instagram: "types", "album", "orientations", "keywords",
    /// "require_keyword" and "media_only".
    platform::JsonMap rule(const QString& kind) const;

    /// All settings, with the defaults of those that were missing.
    Json toJson() const;
    InstagramAutosendSettings change(const Json& patch) const;
    InstagramAutosendSettings changeRule(const QString& kind, const Json& patch) const;

private:
    platform::JsonMap m_raw;
};

/// The texts in the list under this key; `otherwise` when there is no such list.
QStringList textsIn(
    const platform::JsonMap& map, std::string_view key, const QStringList& otherwise = {});

}
