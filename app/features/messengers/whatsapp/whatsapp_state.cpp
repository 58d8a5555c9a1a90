#include "features/messengers/whatsapp/whatsapp_state.h"

#include "core/text/text.h"
#include "features/platform_kit/design/formatting.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::messengers {

using platform::Platform;
using platform::PlatformTone;
using platform::WhatsappAccount;
using platform::WhatsappConnection;
using platform_kit::PlatformStatus;

namespace {

WhatsappAccount accountOf(const Platform& detail)
{
    return detail.health().account.value_or(WhatsappAccount());
}

/// The first text that is not empty.
QString firstOf(const QStringList& texts)
{
    const auto found
        = std::ranges::find_if(texts, [](const QString& text) { return !text.isEmpty(); });
    return found == texts.end() ? QString() : *found;
}

PlatformStatus statusOf(const WhatsappConnection& connection)
{
    static const QStringList named { "connected", "checking", "reconnecting", "action_required",
        "service_unavailable" };
    auto shown = connection;
    if (!named.contains(shown.state))
        shown.state = "awaiting_pairing";
    return { platform_kit::healthLabel(shown), platform_kit::healthTone(shown) };
}

QString adviceOf(const WhatsappConnection& connection)
{
    if (!connection.shouldWait())
        return {};
    if (connection.isTemporaryBan()) {
        return text(
            "این حساب را حذف یا دوباره متصل نکنید. نشست فعلی را نگه دارید و تا برداشته‌شدن محدودیت موقت واتساپ صبر کنید.",
            "Do not unlink or reconnect this account. Keep the current session and wait for WhatsApp to lift the temporary restriction.");
    }
    return text(
        "اقدامی لازم نیست. نشست فعلی را متصل نگه دارید تا واتساپ به‌صورت خودکار بازیابی شود.",
        "No action is needed. Keep the current session linked while WhatsApp recovers automatically.");
}

/// Adds the advice and the buttons for a connection in trouble.
void addTrouble(AccountState& state, const WhatsappConnection& connection)
{
    state.advice = adviceOf(connection);
    // A link that was left half finished has to be begun again.
    if (connection.canRestartPairing() || connection.state == "awaiting_pairing")
        state.reconnect = text("اتصال مجدد", "Reconnect");
    if (connection.canRetryStatus())
        state.checkAgain = text("بررسی دوباره", "Check again");
    state.needsSupport = connection.shouldContactSupport();
}

}

bool isWhatsappLinked(const Platform& detail)
{
    static const QStringList unlinked { "unconfigured", "awaiting_pairing", "checking",
        "action_required", "service_unavailable", "reconnecting" };
    if (detail.name.isEmpty())
        return false;
    return !unlinked.contains(detail.health().state) || !accountOf(detail).phone.isEmpty()
        || (detail.chats && !detail.chats->isEmpty());
}

bool isWhatsappBlocked(const Platform& detail)
{
    return detail.health().isTemporaryBan() || detail.health().shouldContactSupport();
}

QString whatsappAccountName(const Platform& detail)
{
    const auto account = accountOf(detail);
    return firstOf({ platform::whatsappAccountDisplayName(account.displayName),
        platform::whatsappAccountDisplayName(detail.fullname),
        platform_kit::iranLocalPhone(account.phone) });
}

AccountState whatsappState(const Platform& detail)
{
    const auto connection = detail.health();
    const auto phone = platform_kit::iranLocalPhone(accountOf(detail).phone);
    AccountState state {
        .name = firstOf(
            { whatsappAccountName(detail), text("حساب متصل‌شده", "Linked account") }),
        .avatarUrl = detail.avatarUrl,
        .isConnected = connection.connected,
        .canUnlink = !connection.isTemporaryBan(),
        .isSending = detail.isSending(),
        .receiving = connection.connected
            ? PlatformStatus { text("فعال", "Enabled"), PlatformTone::Good }
            : PlatformStatus { text("نیاز به اتصال", "Connection needed") },
    };
    if (phone != state.name)
        state.handle = phone;
    if (!detail.connection)
        return state;
    state.status = statusOf(connection);
    const auto time = lastCheckTime(detail);
    state.checkedAt = isWhatsappLinked(detail) || time.isEmpty()
        ? lastCheck(detail)
        : text("آخرین بررسی: ", "Last checked: ") + time;
    state.problem = platform_kit::platformSetupDisplayText(connection.reason);
    if (connection.state != "connected")
        addTrouble(state, connection);
    return state;
}

PlatformStatus whatsappHeadline(const Platform& detail)
{
    const auto connection = detail.health();
    const bool isNamed = connection.isTemporaryBan() || connection.reasonCode == "client_outdated"
        || connection.state == "service_unavailable";
    return platform_kit::platformHeaderStatus(!detail.connection || connection.connected,
        isNamed ? platform_kit::healthLabel(connection) : QString(), detail.status);
}

}
