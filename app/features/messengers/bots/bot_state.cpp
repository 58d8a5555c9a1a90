#include "features/messengers/bots/bot_state.h"

#include "core/text/text.h"
#include "features/connecting/bots/bot_texts.h"
#include "features/platform_kit/chats/saved_chats.h"
#include "features/platform_kit/design/formatting.h"

namespace palindorvex::messengers {

using namespace connecting;

using platform::BotConnection;
using platform::Platform;
using platform::PlatformTone;
using platform_kit::PlatformStatus;

namespace {

/// The bot's connection record. A bot without one counts as connected.
BotConnection connectionOf(const Platform& detail)
{
    return detail.botConnection.value_or(BotConnection { .connected = true });
}

QString serviceDown() { return text("سرویس در دسترس نیست", "Service unavailable"); }

PlatformStatus statusOf(const BotConnection& connection)
{
    if (connection.connected)
        return { text("متصل", "Connected"), PlatformTone::Good };
    if (connection.state == "service_unavailable")
        return { serviceDown(), PlatformTone::Quiet };
    return { text("نیاز به اقدام شما", "Action required"), PlatformTone::Problem };
}

QString checkedAt(const BotConnection& connection)
{
    constexpr QChar openIsolate(0x2067);
    constexpr QChar closeIsolate(0x2069);
    const auto& time = connection.checkedAt;
    return time ? text("بررسی ", "checked ") + openIsolate + platform_kit::tehranTimestamp(*time)
            + closeIsolate
                : QString();
}

/// What is wrong with the gateway. It gives its reasons in Persian, so the advice below them is
/// marked to keep its own direction.
QString gatewayProblem(const BotConnection& connection)
{
    QStringList words;
    if (!connection.reason.isEmpty())
        words.append(connection.reason);
    if (!connection.connected)
        words.append(text(
            "کانال‌ها و تنظیمات شما محفوظ‌اند. برای خطای موقت، اتصال را حذف نکنید.",
            "\u2066Your channels and settings are preserved. Do not unlink for a temporary error.\u2069"));
    return words.join('\n');
}

QString problemOf(const BotConnection& connection)
{
    if (connection.connected)
        return {};
    if (connection.nextAction == "replace_token")
        return text("توکن معتبر نیست. از BotFather توکن جدید همین ربات را بگیرید و وارد کنید.",
            "The token is invalid. Get a new token for this same bot from BotFather and enter it here.");
    if (connection.nextAction == "repair_webhook")
        return text(
            "دریافت پیام‌ها برقرار نیست. «رفع مشکل دریافت پیام» را بزنید.",
            "Message reception is not connected. Select Fix message reception.");
    if (connection.reasonCode == "webhook_delivery_error")
        return text("دریافت پیام موقتاً در دسترس نیست. کمی بعد «بررسی اتصال» را بزنید.",
            "Message reception is temporarily unavailable. Wait a moment, then select Check connection.");
    return text("ارتباط با ربات برقرار نشد. کمی بعد «بررسی اتصال» را بزنید.",
        "Could not connect to the bot. Wait a moment, then select Check connection.");
}

PlatformStatus receivingOf(const BotConnection& connection)
{
    if (connection.connected)
        return { text("فعال", "Enabled"), PlatformTone::Good };
    return { text("نیاز به اتصال", "Connection needed"), PlatformTone::Quiet };
}

QString handleOf(const QString& username)
{
    if (username.isEmpty())
        return {};
    return username.startsWith('@') ? username : "@" + username;
}

}

BotState botState(const Platform& detail)
{
    const auto connection = connectionOf(detail);
    const auto name = detail.fullname.trimmed();
    BotState state {
        .name = name.isEmpty() ? botTexts(detail.name).title : name,
        .handle = handleOf(detail.username),
        .avatarUrl = detail.avatarUrl,
        .isConnected = connection.connected,
        .status = statusOf(connection),
        .checkedAt = checkedAt(connection),
        .problem = problemOf(connection),
        .needsRepair = !connection.connected && connection.nextAction == "repair_webhook",
        .needsToken = !connection.connected && connection.nextAction == "replace_token",
        .servesOthers = connection.reasonCode == "webhook_mismatch",
        .isSending = detail.isSending(),
        .receiving = receivingOf(connection),
        .reports = detail.botLogCount,
    };
    if (detail.name == "eitaa") {
        if (name.isEmpty())
            state.name = text("حساب توومیرل", "Tovmirel account");
        state.problem = gatewayProblem(connection);
        state.onlySends = platform_kit::eitaaOnlySends();
    }
    return state;
}

PlatformStatus botHeadline(const Platform& detail)
{
    const auto connection = connectionOf(detail);
    return platform_kit::platformHeaderStatus(connection.connected,
        connection.state == "service_unavailable" ? serviceDown() : QString(), detail.status);
}

}
