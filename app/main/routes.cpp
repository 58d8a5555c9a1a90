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
        { "eitaa_account", "Directory/AccountScreen" },
        { "rubika_plus", "Directory/AccountScreen" },
        { "splus", "Directory/AccountScreen" },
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

/// The day for which the message shall be scheduled, as the calendar hands it over.
QVariantMap preselectedDay(const RouteMatch& match)
{
    const auto extra = match.extra.toMap();
    const auto number = [&](const char* key) { return routeExtraInt(extra[key]).value_or(0); };
    return { { "preselectYear", number("preselect_year") },
        { "preselectMonth", number("preselect_month") },
        { "preselectDay", number("preselect_day") } };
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
        { .path = "/scheduled-messages", .name = "scheduled-messages" },
        { .path = "/tickets", .name = "tickets" },
        { .path = "/tickets/:id", .name = "ticket", .parent = "/tickets", .transition = Scale },
        { .path = "/setting", .name = "setting" },
        { .path = "/api-keys", .name = "apiKeys" },
        { .path = "/profile", .name = "profile" },
        { .path = "/platforms", .name = "platforms", .page = "Directory/PlatformsScreen" },
        { .path = "/messages/send",
            .name = "send",
            .page = "Send/SendMessageScreen",
            .transition = SlideUp,
            .arguments = preselectedDay },
        { .path = "/messages", .name = "messages" },
        { .path = "/messages/:id", .name = "message", .parent = "/messages", .transition = Scale },
        { .path = "/chat-rooms", .name = "chat-rooms" },
        { .path = "/chat-rooms/:id",
            .name = "chat-room",
            .parent = "/chat-rooms",
            .transition = Slide },
        { .path = "/autosend", .name = "autosend" },
        { .path = "/auto-replies", .name = "autoReplies" },
        { .path = "/auto-replies/:platform",
            .name = "autoReplyPlatform",
            .parent = "/auto-replies",
            .transition = Slide },
        { .path = "/news", .name = "news" },
        { .path = "/notifications",
            .name = "notifications",
            .page = "Notifications/NotificationsScreen" },
    };
    for (const auto* platform : { "instagram", "eitaa", "eitaa_account", "bale", "rubika",
             "rubika_plus", "soroush", "splus", "telegram", "whatsapp" })
        table.routes.append(platformRoute(platform));
    return table;
}

}
