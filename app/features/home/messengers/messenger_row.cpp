/*
 * Turns a messenger and what the feed says about it into the row that the home page shows, and
 * ranks messengers by how soon they need the user. Nothing is kept between calls, and health may
 * be null, which counts as no complaint from the feed. messengerRow first settles whether
 * something is wrong, which decides the tone and the detail line, and joins the spoken text last,
 * from the finished fields.
 */
#include "features/home/messengers/messenger_row.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/isolation.h"
#include "core/text/text.h"
#include "features/platform_data/instagram_presentation.h"
#include "features/platform_data/platform_config.h"

namespace palindorvex::home {

namespace {

QString reconnect() { return text("اتصال مجدد", "Reconnect"); }

// Instagram counts as disconnected even without any connection data. Another messenger must have
// such data, log in by account and be in one of the two states below.
bool needsReconnect(const platform::IndexPlatform& platform)
{
    const auto& connection = platform.connection;
    if (platform.name == "instagram")
        return !connection || !connection->connected;
    return platform::platformConfig(platform.name).accountLogin && connection
        && (connection->state == "auth_required" || connection->state == "unauthenticated");
}

bool hasState(const MessengerHealth* health, MessengerState state)
{
    return health && health->state == state;
}

// The feed's reason goes before the connection's own. When both are empty, the call to reconnect
// stands in, so that the row still says what to do.
QString problem(const platform::IndexPlatform& platform, const MessengerHealth* health)
{
    if (platform.name == "instagram")
        return platform::instagramHealthLabel(platform.connection, platform.status);
    if (health && !health->reason.isEmpty())
        return health->reason;
    const auto reason = platform.connection ? platform.connection->reason : QString();
    return reason.isEmpty() ? reconnect() : reason;
}

QString reach(const platform::IndexPlatform& platform)
{
    const auto count
        = [](std::optional<int> number) { return localizedDigits(number.value_or(0)); };
    if (platform.name == "instagram")
        return text("%1 مقصد ذخیره‌شده", "%1 saved destinations")
            .arg(count(platform.chatsCount));
    return text("%1 کانال، %2 گروه، %3 مخاطب", "%1 channels, %2 groups, %3 contacts")
        .arg(
            count(platform.channelsCount), count(platform.groupsCount), count(platform.usersCount));
}

/// A name of the messenger's account: `own`, or, when an Instagram page has none, that of the
/// account behind the page.
QString identity(const platform::IndexPlatform& platform, const QString& own,
    QString platform::WhatsappAccount::* ofAccount)
{
    const auto& connection = platform.connection;
    // Emptiness is tested before trimming: a name of blanks alone gets no fallback and comes out
    // empty.
    const bool isElsewhere
        = own.isEmpty() && platform.name == "instagram" && connection && connection->account;
    return (isElsewhere ? (*connection->account).*ofAccount : own).trimmed();
}

}

// The feed's verdict goes before the sending switch: a messenger that is unavailable and paused
// gives 1, not 2. Without a verdict, a paused one gives 2 and a sending one 3.
int urgency(const platform::IndexPlatform& platform, const MessengerHealth* health)
{
    if (hasState(health, MessengerState::Action))
        return 0;
    if (hasState(health, MessengerState::Unavailable))
        return 1;
    return platform.isSending() ? 3 : 2;
}

MessengerRow messengerRow(const platform::IndexPlatform& platform, const MessengerHealth* health)
{
    using platform::WhatsappAccount;
    const auto username = identity(platform, platform.username, &WhatsappAccount::username);
    MessengerRow row { .key = platform.name,
        .name = getPlatformName(platform.name),
        .fullname = identity(platform, platform.fullname, &WhatsappAccount::fullname),
        .handle = username.isEmpty() ? QString() : isolateLtr("@" + username),
        .isSending = platform.isSending(),
        .needsReconnect = needsReconnect(platform),
        .isServiceDown = health && health->service == "down",
        .route = platform::hasPage(platform.name) ? platform.name : "platforms" };
    // A needed reconnect makes the row red whatever the feed says: an unavailable messenger gets
    // Warning, but Danger if it must also reconnect. Otherwise the tone keeps its default of -1.
    const bool isUrgent = row.needsReconnect || hasState(health, MessengerState::Action);
    if (isUrgent || hasState(health, MessengerState::Unavailable)) {
        row.tone = int(isUrgent ? DashTone::Danger : DashTone::Warning);
        row.detail = problem(platform, health);
    } else {
        row.detail
            = row.isSending ? reach(platform) : text("ارسال پیام متوقف است", "Sending is paused");
    }
    if (row.isServiceDown)
        row.service = text("اختلال", "Outage");
    else if (health && health->service == "degraded")
        row.service = text("کند", "Slow");
    QStringList spoken { row.name, row.service, row.fullname, row.detail };
    // Empty parts have to go before joining, or the text would have commas with nothing between
    // them.
    spoken.removeAll(QString());
    row.spoken = spoken.join("، ");
    return row;
}

}
