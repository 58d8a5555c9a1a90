#include "features/messengers/list/messenger_overview.h"

#include "core/design/messengers.h"
#include "core/text/digits.h"
#include "core/text/isolation.h"
#include "core/text/text.h"
#include "features/platform_data/instagram_presentation.h"
#include "features/platform_kit/design/formatting.h"
#include "features/platform_kit/design/platform_status.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::messengers {

using platform::IndexPlatform;
using platform::PlatformGroup;
using platform::PlatformTone;
using platform::WhatsappConnection;

namespace {

constexpr auto connectIcon = "add_link_rounded";
constexpr auto openIcon = "chevron_right_rounded";
constexpr auto repairIcon = "build_rounded";

/// The state of a messenger's connection, as the directory needs it.
struct Health {
    explicit Health(const IndexPlatform& row);

    WhatsappConnection connection;
    bool isLinked = false;
    bool isWaiting = false;
    bool isPairing = false;
    bool isUnavailable = false;
    bool isReceivingBroken = false;
    bool canStillSend = false;
    bool isSignedOut = false;
    bool needsAttention = false;
};

Health::Health(const IndexPlatform& row)
    : connection(row.connection.value_or(WhatsappConnection { .state = {} }))
{
    static const QStringList pairing { "awaiting_pairing", "awaiting_code", "awaiting_password" };
    const auto& state = connection.state;
    const bool isWhatsapp = row.name == "whatsapp";
    // A bot without a connection record counts as connected as soon as it has a status.
    const bool isTracked = isWhatsapp || row.connection;
    const bool isHealthy = isTracked ? state == "connected" : row.status.has_value();

    isLinked = row.status || (row.connection && state != "unconfigured");
    isWaiting
        = !isHealthy && (connection.shouldWait() || state == "checking" || state == "reconnecting");
    isPairing = pairing.contains(state);
    isUnavailable = state == "service_unavailable" && !isWaiting;
    isReceivingBroken = !isHealthy
        && (connection.nextAction == "repair_webhook" || connection.reasonCode == "webhook_missing"
            || connection.reasonCode == "webhook_mismatch");
    canStillSend
        = !isWhatsapp && (isReceivingBroken || connection.reasonCode == "webhook_delivery_error");
    isSignedOut = platform::platformConfig(row.name).isAccount() && row.connection
        && connection.needsReconnect();
    needsAttention = isLinked && !isHealthy && !isWaiting && !isPairing && !isUnavailable
        && (state == "action_required" || isReceivingBroken || isSignedOut);
}

QString nothingIsSent()
{
    return text("تا درستش نکنی، پیامی اینجا ارسال نمی‌شه.",
        "Until you fix it, nothing is sent here.");
}

QString awaitingConfirmation()
{
    return text("در انتظار تأیید اتصال", "Awaiting pairing confirmation");
}

void setAction(MessengerOverview& overview, const QString& action, const char* icon)
{
    overview.action = action;
    overview.actionIcon = icon;
}

void offerAction(MessengerOverview& overview, const Health& health)
{
    const auto& connection = health.connection;
    const bool isRemoved = overview.key == "whatsapp"
        && (connection.reasonCode == "logged_out" || connection.reasonCode == "session_removed");
    const auto* icon = health.needsAttention ? "refresh" : openIcon;
    if (!health.isLinked)
        setAction(overview, text("وصل کن", "Connect"), connectIcon);
    else if (health.isReceivingBroken && overview.key == "bale")
        setAction(overview, text("تکمیل راه‌اندازی", "Complete setup"), repairIcon);
    else if (health.isReceivingBroken)
        setAction(overview, text("رفع مشکل دریافت", "Fix receiving"), repairIcon);
    else if (connection.nextAction == "replace_token")
        setAction(overview, text("تعویض توکن", "Replace token"), "key_rounded");
    else if (connection.nextAction == "reconnect" || health.isSignedOut || isRemoved)
        setAction(overview, text("اتصال مجدد", "Reconnect"), icon);
    else if (health.needsAttention)
        setAction(overview, text("بررسی اتصال", "Check connection"), icon);
    else
        setAction(overview, text("مدیریت اتصال", "Manage connection"), icon);
}

void describeProblem(MessengerOverview& overview, const Health& health)
{
    overview.group = PlatformGroup::Attention;
    overview.tone = PlatformTone::Problem;
    overview.status = health.isReceivingBroken
        ? text("راه‌اندازی کامل نیست", "Setup incomplete")
        : platform_kit::healthLabel(health.connection);
    overview.reason = platform_kit::platformSetupDisplayText(health.connection.reason);
    overview.consequence = health.canStillSend
        ? text(
              "ارسال کار می‌کنه؛ فقط دریافت پیام قطع شده و ارسال خودکار از اینجا چیزی نمی‌گیره.",
              "Sending works; only receiving stopped, so auto-send gets nothing from here.")
        : nothingIsSent();
}

QString waitingStatus(const Health& health)
{
    const auto& connection = health.connection;
    if (connection.state == "checking")
        return platform_kit::healthLabel(connection);
    if (health.isPairing)
        return awaitingConfirmation();
    return connection.isTemporaryBan() ? platform_kit::healthLabel(connection)
                                       : text("در حال اتصال مجدد", "Reconnecting");
}

void describe(MessengerOverview& overview, const IndexPlatform& row)
{
    const Health health(row);
    offerAction(overview, health);
    if (health.needsAttention) {
        describeProblem(overview, health);
        return;
    }
    overview.group = health.isLinked ? PlatformGroup::Connected : PlatformGroup::NotConnected;
    if (!health.isLinked) {
        overview.status = text("متصل نیست", "Not connected");
    } else if (health.isWaiting || health.isPairing) {
        overview.status = waitingStatus(health);
        overview.tone = PlatformTone::Waiting;
    } else if (health.isUnavailable) {
        overview.status = text("موقتاً در دسترس نیست", "Temporarily unavailable");
        overview.tone = PlatformTone::Waiting;
    } else if (row.status == false) {
        overview.status = text("ارسال خاموش", "Sending off");
    } else {
        overview.status = text("فعال", "Active");
        overview.tone = PlatformTone::Good;
    }
}

void describeInstagram(MessengerOverview& overview, const IndexPlatform& row)
{
    const auto& connection = row.connection;
    const bool isLinked = row.status || (connection && connection->state != "unconfigured");
    const bool isConnected = connection && connection->connected;
    const bool isPending = platform::instagramAwaitingApproval(connection);
    const bool isTemporary = platform::instagramTemporary(connection);

    overview.status = platform::instagramHealthLabel(connection, row.status);
    if (!isLinked) {
        setAction(overview, text("وصل کن", "Connect"), connectIcon);
        return;
    }
    if (isConnected) {
        overview.group = PlatformGroup::Connected;
        overview.tone = row.status == false ? PlatformTone::Quiet : PlatformTone::Good;
        setAction(overview, text("مدیریت اتصال", "Manage connection"), openIcon);
        return;
    }
    const bool isPassing = isPending || isTemporary;
    overview.group = isPassing ? PlatformGroup::Connected : PlatformGroup::Attention;
    overview.tone = isPassing ? PlatformTone::Waiting : PlatformTone::Problem;
    overview.consequence = nothingIsSent();
    setAction(overview,
        isPending         ? awaitingConfirmation()
            : isTemporary ? text("بررسی اتصال", "Check connection")
                          : text("اتصال مجدد", "Reconnect"),
        "refresh");
}

QString onlySends() { return text("فقط ارسال", "Send only"); }

QString methodOf(const QString& messenger)
{
    if (messenger == "instagram")
        return text("با آیدی و رمز عبور", "With your username and password");
    if (messenger == "whatsapp")
        return text("با کد QR یا کد تلفن", "With a QR code or phone code");
    if (messenger == "eitaa")
        return text("با توومیرل", "With Tovmirel");
    if (platform::platformConfig(messenger).accountLogin)
        return text("با شماره‌ی خودت", "With your number");
    return text("با ربات", "With a bot");
}

QString detailsOf(const IndexPlatform& row)
{
    QStringList details;
    if (!row.accountLabel.isEmpty())
        details.append(isolateLtr(platform_kit::iranLocalPhone(row.accountLabel)));
    if (row.chatsCount == 0)
        details.append(text("هنوز چتی اضافه نشده", "No chats yet"));
    else if (row.chatsCount)
        details.append(text("%1 چت", "%1 chats").arg(localizedDigits(*row.chatsCount)));
    if (!platform::platformConfig(row.name).canReceive)
        details.append(onlySends());
    return details.join("، ");
}

}

MessengerOverview overviewOf(const IndexPlatform& row)
{
    const auto capability = platform::platformConfig(row.name).canReceive
        ? text("ارسال و دریافت", "Send and receive")
        : onlySends();
    MessengerOverview overview { .key = row.name,
        .name = getPlatformName(row.name),
        .details = detailsOf(row),
        .method = methodOf(row.name) + "، " + capability };
    row.name == "instagram" ? describeInstagram(overview, row) : describe(overview, row);
    return overview;
}

}
