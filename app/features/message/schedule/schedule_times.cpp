#include "features/message/schedule/schedule_times.h"

namespace palindorvex::message {

namespace {

constexpr auto storedKey = "schedule_times_v1";

std::optional<UsualTime> usualTime(const Json& json)
{
    const auto* hour = find(json, "hour");
    const auto* minute = find(json, "minute");
    if (!hour || !hour->is_int64() || !minute || !minute->is_int64())
        return std::nullopt;
    const UsualTime time { int(hour->get_int64()), int(minute->get_int64()) };
    return QTime::isValid(time.hour, time.minute, 0) ? std::optional(time) : std::nullopt;
}

/// Reads times of day, and leaves out those that make no sense.
QList<UsualTime> usualTimes(const Json* json)
{
    QList<UsualTime> times;
    if (!json || !json->is_array())
        return times;
    for (const auto& item : json->get_array()) {
        if (const auto time = usualTime(item))
            times.append(*time);
    }
    return times;
}

}

ScheduleTimes::ScheduleTimes(Container& container)
    : m_network(container.read(networkServiceProvider))
    , m_preferences(container.read(preferencesProvider))
    , m_auth(container.read(authStateProvider))
{
    connect(container.read(outageProvider).get(), &Outage::ended, this, &ScheduleTimes::load);
}

const QList<UsualTime>& ScheduleTimes::times()
{
    // A page that closes at the sign-out asks once more: that must not count for the next user.
    const auto session = m_auth->session();
    if (std::exchange(m_askedIn, session) != session)
        load();
    return m_times;
}

QCoro::Task<> ScheduleTimes::load()
{
    const Call call(this);
    using Times = Answer<Json, StatusKey::DefaultsToTrue, MessageKey::Optional>;
    const auto answer
        = co_await m_network->fetch<Times>({ .path = "/api/v1/messages/schedule-times" });
    if (call.isOver())
        co_return;
    if (answer && answer->status) {
        m_times = usualTimes(find(answer->data, "times"));
        m_preferences->setValue(storedKey, QString::fromUtf8(toBytes(toJson(m_times))));
    } else {
        const auto stored = parseJson(m_preferences->value(storedKey).toString().toUtf8());
        m_times = usualTimes(&stored);
    }
    touch();
}

}
