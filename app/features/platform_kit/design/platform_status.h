#pragma once

#include "features/platform_data/platform.h"
#include "features/platform_data/platform_config.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::platform_kit {

/// How a messenger is doing, in a few words.
struct PlatformStatus {
    Q_GADGET
    QML_VALUE_TYPE(platformStatus)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(int tone READ toneIndex)
public:
    QString label;
    platform::PlatformTone tone = platform::PlatformTone::Quiet;

    /// The tone as a number: `PlatformDesign.tones[status.tone]` is its colour.
    int toneIndex() const { return int(tone); }
    bool operator==(const PlatformStatus&) const = default;
};

/// The words for how the link to a messenger is doing. Without a link, the connection is a default
/// WhatsappConnection.
QString healthLabel(const platform::WhatsappConnection& connection);
platform::PlatformTone healthTone(const platform::WhatsappConnection& connection);

/// The status in the header of a messenger's page. If the link has a problem without words of its
/// own, the status says that the user has to act.
PlatformStatus platformHeaderStatus(
    bool isHealthy, const QString& problem = {}, std::optional<bool> isSending = {});

/// Whether a messenger that is still being loaded was set up before, as far as these rows know.
bool platformKnownConfigured(const QString& name, const QList<platform::IndexPlatform>& rows);

}
