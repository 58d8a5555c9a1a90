#include "main/routes.h"

#include "config/store_config.h"
#include "core/system/addresses.h"
#include "features/shell/navigation.h"

namespace palindorvex {

namespace {

using namespace PageTransitions;

/// Announced, but without a screen.
bool isAnnouncedOnly(const QString& platform) { return platform == "soroush"; }

/// The page that each messenger has; those without a line have none yet.
QString platformPage(const QString& platform)
{
    static const QHash<QString, QString> pages {
        { "bale", "Messengers/BotWorkspace" },
        { "eitaa", "Messengers/EitaaWorkspace" },
        { "eitaa_account", "Messengers/AccountScreen" },
        { "instagram", "Messengers/InstagramWorkspace" },
        { "rubika", "Messengers/BotWorkspace" },
        { "rubika_plus", "Messengers/AccountScreen" },
        { "splus", "Messengers/AccountScreen" },
        { "telegram", "Messengers/BotWorkspace" },
        { "whatsapp", "Messengers/WhatsappWorkspace" },
    };
    return pages.value(platform);
}

/// One messenger's page below the directory. A store may forbid it to this user.
Route platformRoute(const QString& platform)
{
    return {
        .path = "/platforms/" + QString(platform).replace('_', '-'),
        .name = platform,
        .parent = "/platforms",
        .page = platformPage(platform),
        .transition = isAnnouncedOnly(platform) ? Scale : Slide,
        .arguments =
            [platform](const RouteMatch&) {
                return QVariantMap { { "messenger", platform } };
            },
        .redirect = [platform]() -> std::optional<QString> {
            return StoreConfig::hidesPlatform(platform) ? std::optional<QString>("/platforms")
                                                        : std::nullopt;
        },
    };
}

/// A task at one messenger, over the frame: "splus-reconnect" at /platforms/splus/reconnect.
Route platformTask(const QString& platform, const QString& task, const QString& page)
{
    const auto parent = platformRoute(platform);
    return {
        .path = parent.path + "/" + task,
        .name = platform + "-" + task,
        .parent = parent.path,
        .page = page,
        .transition = SlideUp,
        .coversFrame = true,
        .arguments =
            [platform](const RouteMatch&) {
                return QVariantMap { { "messenger", platform } };
            },
        .redirect = parent.redirect,
    };
}

/// A page of the product's own site.
Route webPage(const QString& name, const QUrl& address)
{
    return {
        .path = "/" + name,
        .name = name,
        .page = "Core/WebPageRedirect",
        .transition = None,
        .isPublic = true,
        .arguments =
            [address](const RouteMatch&) {
                return QVariantMap { { "address", address } };
            },
    };
}

/// The page of one thing, by the number in its path. What is no number leads nowhere.
auto byId(const QString& property)
{
    return [property](const RouteMatch& match) -> std::optional<QVariantMap> {
        bool isNumber = false;
        const auto id = match.parameters["id"].toLongLong(&isNumber);
        return isNumber ? std::optional(QVariantMap { { property, id } }) : std::nullopt;
    };
}

/// The day for which the message shall be scheduled, as the calendar hands it over.
QVariantMap preselectedDay(const RouteMatch& match)
{
    const auto extra = match.extra.toMap();
    const auto number = [&](const char* key) { return routeExtraInt(extra[key]).value_or(0); };
    return { { "preselectYear", number("preselect_year") },
        { "preselectMonth", number("preselect_month") },
        { "preselectDay", number("preselect_day") } };
}

/// By its number, with the record that the page before had already, if any.
std::optional<QVariantMap> message(const RouteMatch& match)
{
    auto arguments = byId("messageId")(match);
    const auto known = match.extra.toMap().value("message");
    if (arguments && known.isValid())
        arguments->insert("known", known);
    return arguments;
}

}

// A route without a page shows the not-found page.
RouteTable appRoutes()
{
    RouteTable table { .frame = "Shell/BaseLayout" };
    for (const auto& destination : shell::appDestinations())
        table.destinations.append(destination.path);
    table.routes = {
        { .path = "/loading", .page = "Main/StartUpLoading", .transition = None, .isPublic = true },
        { .path = "/auth",
            .name = "auth",
            .page = "Auth/AuthScreen",
            .transition = None,
            .isPublic = true },
        webPage("terms", termsUrl()),
        webPage("privacy", privacyUrl()),

        { .path = "/", .name = "dashboard", .page = "Home/DashboardScreen" },
        { .path = "/scheduled-messages",
            .name = "scheduled-messages",
            .page = "History/ScheduledMessagesScreen" },
        { .path = "/tickets", .name = "tickets", .page = "Support/TicketsScreen" },
        { .path = "/tickets/:id",
            .name = "ticket",
            .parent = "/tickets",
            .page = "Support/TicketScreen",
            .transition = Scale,
            .arguments = byId("ticketId") },
        { .path = "/setting", .name = "setting", .page = "Setting/SettingScreen" },
        { .path = "/api-keys",
            .name = "apiKeys",
            .page = "Account/ApiKeysScreen",
            .arguments =
                [](const RouteMatch& match) {
                    const bool isFromSettings = match.query.queryItemValue("from") == "settings";
                    return QVariantMap { { "isFromSettings", isFromSettings } };
                } },
        { .path = "/profile",
            .name = "profile",
            .page = "Account/ProfileScreen",
            .arguments =
                [](const RouteMatch& match) {
                    const bool isForReview = match.query.queryItemValue("review") == "1";
                    return QVariantMap { { "openReview", isForReview } };
                } },
        { .path = "/platforms", .name = "platforms", .page = "Messengers/PlatformsScreen" },
        { .path = "/messages/send",
            .name = "send",
            .page = "Send/SendMessageScreen",
            .transition = SlideUp,
            .arguments = preselectedDay },
        { .path = "/messages", .name = "messages", .page = "History/HistoryScreen" },
        { .path = "/messages/:id",
            .name = "message",
            .parent = "/messages",
            .page = "History/MessageScreen",
            .transition = Scale,
            .arguments = message },
        { .path = "/chat-rooms", .name = "chat-rooms", .page = "Rooms/RoomsScreen" },
        { .path = "/chat-rooms/:id",
            .name = "chat-room",
            .parent = "/chat-rooms",
            .page = "Rooms/RoomScreen",
            .transition = Slide,
            .arguments = byId("roomId") },
        { .path = "/autosend", .name = "autosend", .page = "Autosend/AutoSendScreen" },
        { .path = "/auto-replies", .name = "autoReplies", .page = "AutoReply/AutoReplyScreen" },
        { .path = "/auto-replies/:platform",
            .name = "autoReplyPlatform",
            .parent = "/auto-replies",
            .page = "AutoReply/MessengerRepliesScreen",
            .transition = Slide,
            .arguments = [](const RouteMatch& match) { return match.parameters; } },
        { .path = "/news", .name = "news", .page = "News/NewsScreen" },
        { .path = "/notifications",
            .name = "notifications",
            .page = "Notifications/NotificationsScreen" },
    };
    for (const auto* platform : { "instagram", "eitaa", "eitaa_account", "bale", "rubika",
             "rubika_plus", "soroush", "splus", "telegram", "whatsapp" })
        table.routes.append(platformRoute(platform));
    for (const auto* account : { "eitaa_account", "rubika_plus", "splus" })
        table.routes.append(platformTask(account, "reconnect", "Connecting/AccountReconnect"));
    table.routes.append(platformTask("whatsapp", "reconnect", "Connecting/WhatsappReconnect"));
    for (const auto* account : { "eitaa_account", "rubika_plus", "splus", "whatsapp" })
        table.routes.append(platformTask(account, "add-chat", "Connecting/AccountAddChat"));
    for (const auto* messenger : { "bale", "eitaa", "rubika", "telegram" })
        table.routes.append(platformTask(messenger, "add-chat", "Connecting/AddChatScreen"));
    return table;
}

}
