#pragma once

#include "core/state/container.h"

#include <QCoroTask>

namespace palindorvex {

/// The updater of the macOS edition, which shows windows of its own.
class MacOSUpdater {
public:
    virtual ~MacOSUpdater() = default;
    /// Begins a check. Gives nothing when it has begun, else why not: "busy", "not_configured",
    /// "unavailable", …
    virtual QCoro::Task<std::optional<QString>> checkForUpdates() = 0;
};

/// Set by the host of the macOS edition; null in all others.
inline const Provider<MacOSUpdater> macOSUpdaterProvider { "macOSUpdaterProvider", Lifetime::Run,
    [](Container&) -> std::shared_ptr<MacOSUpdater> { return nullptr; } };

}
