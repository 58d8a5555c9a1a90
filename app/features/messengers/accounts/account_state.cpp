#include "features/messengers/accounts/account_state.h"

#include "core/design/messengers.h"
#include "core/text/text.h"
#include "features/platform_kit/design/formatting.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::messengers {

using platform::Platform;
using platform::PlatformTone;
using platform_kit::PlatformStatus;

namespace {

bool isConnected(const Platform& detail)
{
    // Without a connection record, an account counts as connected, except on Eitaa, which always
    // has one.
    return detail.connection ? detail.connection->connected : detail.name != "eitaa_account";
}

/// The messenger's name in Persian, also when the window is in English, as the messengers write it.
QString shortName(const QString& messenger)
{
    if (messenger == "eitaa_account")
        return "ایتا";
    return messenger == "splus" ? "سروش‌پلاس" : "روبیکا";
}

PlatformStatus statusOf(const Platform& detail)
{
    if (isConnected(detail))
        return { text("متصل", "Connected"), PlatformTone::Good };
    static const QStringList named { "checking", "reconnecting", "service_unavailable" };
    const auto health = detail.health();
    const auto label = named.contains(health.state)
        ? platform_kit::healthLabel({ .state = health.state })
        : text("نیاز به اقدام شما", "Action required");
    return { label,
        health.state == "connected" ? PlatformTone::Problem : platform_kit::healthTone(health) };
}

PlatformStatus receivingOf(const Platform& detail)
{
    if (detail.health().eitaaCanReceive())
        return { text("فعال", "Enabled"), PlatformTone::Good };
    return { isConnected(detail) ? text("در حال همگام‌سازی", "Catching up")
                                 : text("نیاز به اتصال", "Connection needed"),
        PlatformTone::Quiet };
}

QString onlySends(const QString& messenger)
{
    if (messenger == "splus") {
        return text(
            "نه، فقط پیام می‌فرستد و نمی‌تواند منبع ارسال خودکار باشد.",
            "No, it only sends messages; it can't be an AutoSend source.");
    }
    if (messenger == "rubika_plus") {
        return text(
            "نه، فقط پیام می‌فرستد. برای دریافت پیام از روبیکا، از «روبیکا (ربات)» استفاده کنید.",
            "No, it only sends. To receive from Rubika, use Rubika (bot).");
    }
    return {};
}

}

QString lastCheck(const Platform& detail)
{
    const auto time = lastCheckTime(detail);
    return time.isEmpty() ? QString() : text("بررسی ", "checked ") + time;
}

QString lastCheckTime(const Platform& detail)
{
    constexpr QChar openIsolate(0x2067);
    constexpr QChar closeIsolate(0x2069);
    const auto time = detail.health().checkedAt;
    return time ? openIsolate + platform_kit::tehranTimestamp(*time) + closeIsolate : QString();
}

QString whileServiceIsDown(const QString& name)
{
    return text("سرویس %1 موقتاً در دسترس نیست. حساب را متصل نگه دارید و بعداً دوباره بررسی کنید.",
        "%1 is temporarily unavailable. Keep the account connected and check again later.")
        .arg(name);
}

bool isAccountLinked(const Platform& detail)
{
    return detail.isLinked() || detail.hasLinkedEitaaAccount() || detail.accountSignedOut();
}

AccountState accountState(const Platform& detail)
{
    const auto phone = platform_kit::iranLocalPhone(detail.phone);
    const auto fullname = detail.fullname.trimmed();
    const bool needsReconnect = detail.eitaaNeedsReconnect() || detail.accountSignedOut();
    const bool isDown = !isConnected(detail) && detail.health().state == "service_unavailable";
    AccountState state {
        .name = !fullname.isEmpty() ? fullname
            : !phone.isEmpty()      ? phone
                                    : getPlatformName(detail.name),
        .avatarUrl = detail.avatarUrl,
        .status = statusOf(detail),
        .checkedAt = lastCheck(detail),
        .isConnected = isConnected(detail),
        .isSending = detail.isSending(),
        .canSwitch = !needsReconnect,
        .receiving = receivingOf(detail),
        .onlySends = onlySends(detail.name),
    };
    if (phone != state.name)
        state.handle = phone;
    if (isDown)
        state.problem = whileServiceIsDown(shortName(detail.name));
    else if (!state.isConnected)
        state.problem = platform_kit::platformSetupDisplayText(detail.health().reason);
    if (needsReconnect)
        state.reconnect = text("اتصال مجدد", "Reconnect");
    else if (isDown)
        state.checkAgain = text("بررسی دوباره", "Check again");
    return state;
}

PlatformStatus accountHeadline(const Platform& detail)
{
    const auto state = detail.health().state;
    const bool isPassing = state == "service_unavailable" || state == "checking";
    return platform_kit::platformHeaderStatus(isConnected(detail),
        isPassing ? platform_kit::healthLabel({ .state = state }) : QString(), detail.status);
}

}
