#pragma once

#include "core/network/network_service.h"
#include "core/state/controller.h"
#include "core/storage/preferences.h"
#include "features/message/schedule/schedule.h"

namespace palindorvex::message {

/// The times of day at which the user often sends, as the service has learned them.
class ScheduleTimes : public Controller {
    Q_OBJECT

public:
    ScheduleTimes(
        std::shared_ptr<NetworkService> network, std::shared_ptr<Preferences> preferences);

    /// Empty until they are there. The first call of a session asks the service.
    const QList<UsualTime>& times();
    /// The quick choices as of now.
    QList<SchedulePreset> presets() { return schedulePresets(times()); }

private:
    void onReset() override;
    QCoro::Task<> load();

    std::shared_ptr<NetworkService> m_network;
    std::shared_ptr<Preferences> m_preferences;
    QList<UsualTime> m_times;
    bool m_isAsked = false;
};

inline const Provider<ScheduleTimes> scheduleTimesProvider { "scheduleTimesProvider", Lifetime::Session,
    [](Container& container) {
        return std::make_shared<ScheduleTimes>(
            container.read(networkServiceProvider), container.read(preferencesProvider));
    } };

}
