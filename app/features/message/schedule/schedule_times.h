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
    explicit ScheduleTimes(Container& container);

    /// The times of day; empty until they are loaded. The first call of a session asks the service.
    const QList<UsualTime>& times();
    /// The quick choices as of now.
    QList<SchedulePreset> presets() { return schedulePresets(times()); }

private:
    void onReset() override
    {
        m_times.clear();
        m_askedIn = 0;
    }
    QCoro::Task<> load();

    std::shared_ptr<NetworkService> m_network;
    std::shared_ptr<Preferences> m_preferences;
    std::shared_ptr<AuthState> m_auth;
    QList<UsualTime> m_times;
    /// The number of the session in which the service was asked last.
    quint64 m_askedIn = 0;
};

inline const Provider<ScheduleTimes> scheduleTimesProvider { "scheduleTimesProvider",
    Lifetime::Session,
    [](Container& container) { return std::make_shared<ScheduleTimes>(container); } };

}
