#include "features/messengers/instagram/instagram_state.h"

#include "core/text/text.h"
#include "features/platform_data/instagram_presentation.h"

namespace palindorvex::messengers {

using platform::Chat;
using platform::Platform;
using platform::PlatformTone;
using platform::WhatsappAccount;
using platform_kit::PlatformStatus;

namespace {

constexpr auto mismatch = "account_mismatch";

bool isPublication(const Chat& chat) { return chat.type == "publication"; }

WhatsappAccount accountOf(const Platform& detail)
{
    return detail.health().account.value_or(WhatsappAccount());
}

/// A few words on a trouble that passes by itself; empty where the user has to act.
QString passingTrouble(const Platform& detail)
{
    if (platform::instagramServiceDown(detail.connection))
        return text("سرویس در دسترس نیست", "Service unavailable");
    return platform::instagramTemporary(detail.connection)
        ? text("موقتاً محدود شده", "Temporarily limited")
        : QString();
}

PlatformStatus statusOf(const Platform& detail)
{
    if (detail.health().connected) {
        const auto method = detail.health().instagramOfficial()
            ? text("، اتصال رسمی", "، Official connection")
            : QString();
        return { text("متصل", "Connected") + method, PlatformTone::Good };
    }
    const auto passing = passingTrouble(detail);
    if (passing.isEmpty())
        return { text("نیاز به اقدام شما", "Action required"), PlatformTone::Problem };
    const bool isDown = platform::instagramServiceDown(detail.connection);
    return { passing, isDown ? PlatformTone::Problem : PlatformTone::Waiting };
}

QString problemOf(const Platform& detail)
{
    if (platform::instagramServiceDown(detail.connection))
        return whileServiceIsDown(text("اینستاگرام", "Instagram"));
    return platform::instagramTemporary(detail.connection)
        ? platform::instagramErrorLabel("instagram_rate_limited")
        : platform::instagramHealthLabel(detail.connection, detail.status);
}

void addTrouble(AccountState& state, const Platform& detail)
{
    state.problem = problemOf(detail);
    state.isCutOff = !platform::instagramServiceDown(detail.connection);
    if (platform::instagramServiceDown(detail.connection))
        state.checkAgain = text("بررسی دوباره", "Check again");
    else if (platform::instagramTemporary(detail.connection))
        state.checkAgain = text("بررسی اتصال", "Check connection");
    else if (state.canSwitch)
        state.reconnect = text("ورود دوباره", "Sign in again");
}

Publication publicationOf(const Chat& chat)
{
    const auto kind = chat.destinationKind;
    auto shown = chat;
    shown.title = platform::instagramKindLabel(kind);
    auto row = platform_kit::managedChat(shown,
        { .canReceive = false,
            .explainsReceiving = false,
            .kind = platform::instagramKindShort(kind),
            .icon = platform::instagramKindIcon(kind) });
    row.chat = chat;
    // The places all have the Instagram page's picture. Without it, each shows an icon of its own.
    row.chat.avatarUrl.clear();
    const auto* enabled = chat.destinationOptions.value("enabled");
    const auto* audience = chat.destinationOptions.value("audience");
    return { .chat = row,
        .kind = kind,
        .isOn = !enabled || *enabled != Json(false),
        .takesTexts = chat.destinationOptions.isTrue("media_only_acknowledged"),
        .audience = audience && *audience == Json(1) ? 1 : 0 };
}

}

bool isInstagramLinked(const Platform& detail)
{
    return detail.isLinked() || !accountOf(detail).id.isEmpty();
}

AccountState instagramState(const Platform& detail)
{
    const auto account = accountOf(detail);
    const auto either = [](const QString& own, const QString& other) {
        return own.trimmed().isEmpty() ? other.trimmed() : own.trimmed();
    };
    const auto name = either(detail.fullname, account.fullname);
    auto username = either(detail.username, account.username);
    if (!username.isEmpty() && !username.startsWith('@'))
        username.prepend('@');
    AccountState state {
        .name = !name.isEmpty()  ? name
            : username.isEmpty() ? text("اینستاگرام", "Instagram")
                                 : platform::instagramHandle(username),
        .avatarUrl = detail.avatarUrl,
        .status = statusOf(detail),
        .checkedAt = lastCheck(detail),
        .isConnected = detail.health().connected,
        .isSending = detail.isSending(),
        .canSwitch = detail.health().state != mismatch,
        .onlySends = text(
            "اینستاگرام فقط ارسال می‌کند؛ پیام‌های دریافتی خوانده نمی‌شوند و نمی‌تواند منبع ارسال خودکار باشد.",
            "Instagram only sends. Incoming messages aren't read, so it can't be an AutoSend source."),
    };
    if (!name.isEmpty())
        state.handle = username;
    if (!state.isConnected)
        addTrouble(state, detail);
    return state;
}

PlatformStatus instagramHeadline(const Platform& detail)
{
    return platform_kit::platformHeaderStatus(
        detail.health().connected, passingTrouble(detail), detail.status);
}

QList<Publication> publicationsOf(const Platform& detail)
{
    QList<Publication> publications;
    for (const auto& chat : detail.chats.value_or(QList<Chat>())) {
        if (isPublication(chat))
            publications.append(publicationOf(chat));
    }
    return publications;
}

QList<Chat> conversationsOf(const Platform& detail)
{
    auto chats = detail.chats.value_or(QList<Chat>());
    chats.removeIf(isPublication);
    return chats;
}

bool hasConversations(const Platform& detail)
{
    return !detail.health().instagramOfficial() || !conversationsOf(detail).isEmpty();
}

}
