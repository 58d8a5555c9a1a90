#pragma once

#include "core/state/container.h"

#include <QCoroTask>

namespace palindorvex {

/// The macOS edition's own updater, which has an interface of its own.
class MacOSUpdater {
public:
    virtual ~MacOSUpdater() = default;
    /// Nothing when the check has begun, else why not: "busy", "not_configured", "unavailable", …
    virtual QCoro::Task<std::optional<QString>> checkForUpdates() = 0;
};

/// Given by the host of the macOS edition; the others have none.
inline const Provider<MacOSUpdater> macOSUpdaterProvider { "macOSUpdaterProvider", Lifetime::Run,
    [](Container&) -> std::shared_ptr<MacOSUpdater> { return nullptr; } };

}
