#include "features/platform_kit/design/platform_status.h"

#include "core/text/text.h"

namespace palindorvex::platform_kit {

using platform::PlatformTone;
using platform::WhatsappConnection;

namespace {

struct HealthRow {
    const char* key;
    const char* persian;
    const char* english;
    PlatformTone tone = PlatformTone::Quiet;
};

/// Reasons that tell the user more than the state does, and are shown in its place.
constexpr HealthRow reasons[] = {
    { "temporary_ban", "محدودیت موقت حساب", "Temporarily restricted" },
    { "client_outdated", "نیاز به به‌روزرسانی سرویس",
        "Service update required" },
};
constexpr HealthRow states[] = {
    { "connected", "متصل", "Connected", PlatformTone::Good },
    { "checking", "در حال بررسی اتصال", "Checking connection", PlatformTone::Waiting },
    { "reconnecting", "در حال اتصال مجدد", "Reconnecting", PlatformTone::Waiting },
    { "action_required", "نیاز به اقدام شما", "Action required", PlatformTone::Problem },
    { "auth_required", "نیاز به اقدام شما", "Action required", PlatformTone::Problem },
    { "unauthenticated", "نیاز به اقدام شما", "Action required", PlatformTone::Problem },
    { "service_unavailable", "سرویس در دسترس نیست", "Service unavailable", PlatformTone::Problem },
    { "awaiting_pairing", "منتظر اتصال", "Waiting for pairing", PlatformTone::Waiting },
};
constexpr HealthRow notConnected { "", "متصل نیست", "Not connected" };

template <std::size_t count>
const HealthRow* find(const HealthRow (&rows)[count], const QString& key)
{
    const auto* row = std::ranges::find_if(
        rows, [&](const HealthRow& row) { return key == QLatin1StringView(row.key); });
    return row == std::end(rows) ? nullptr : row;
}

const HealthRow& stateOf(const WhatsappConnection& connection)
{
    const auto* state = find(states, connection.state);
    return state ? *state : notConnected;
}

}

QString healthLabel(const WhatsappConnection& connection)
{
    const auto* reason = find(reasons, connection.reasonCode);
    const auto& row = reason ? *reason : stateOf(connection);
    return text(row.persian, row.english);
}

PlatformTone healthTone(const WhatsappConnection& connection)
{
    const auto tone = stateOf(connection).tone;
    const bool isPassing = tone == PlatformTone::Problem && connection.shouldWait();
    return isPassing ? PlatformTone::Waiting : tone;
}

PlatformStatus platformHeaderStatus(
    bool isHealthy, const QString& problem, std::optional<bool> isSending)
{
    if (!isHealthy) {
        const auto label
            = problem.isEmpty() ? text("نیاز به اقدام شما", "Action required") : problem;
        return { label, PlatformTone::Problem };
    }
    if (isSending == false)
        return { text("ارسال خاموش", "Sending off"), PlatformTone::Quiet };
    return { text("فعال", "Active"), PlatformTone::Good };
}

bool platformKnownConfigured(const QString& name, const QList<platform::IndexPlatform>& rows)
{
    const auto* row = platform::findRow(rows, name);
    if (!row)
        return false;
    // An Instagram page has an account before it says whether it sends.
    const bool hasPage = name == "instagram" && row->connection && row->connection->account
        && !row->connection->account->id.isEmpty();
    return row->status || hasPage;
}

}
