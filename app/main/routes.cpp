/*
 * Builds the table that leads from an address to a page. Fixed routes are listed in appRoutes(),
 * and the messengers' routes are made from the platform configurations by helpers that start from
 * messengerPage(). The callbacks in a route turn a match, with its path parameters, query and
 * extra data, into the properties of the page, or send the user elsewhere. They outlive the
 * helpers that make them, so they capture names and addresses by value.
 */
#include "main/routes.h"

#include "config/store_config.h"
#include "core/system/addresses.h"
#include "features/platform_data/platform_config.h"
#include "features/shell/navigation.h"

namespace palindorvex {

namespace {

using namespace PageTransitions;

/// The page of one messenger, below the directory of messengers. A store may forbid it to this
/// user.
Route messengerPage(const QString& messenger, const QString& page)
{
    // The path has dashes where the messenger's name has underscores: "a_b" is at /platforms/a-b,
    // while the route's name and the "messenger" argument keep the underscore. The name is copied
    // first because replace() changes a string in place.
    return {
        .path = "/platforms/" + QString(messenger).replace('_', '-'),
        .name = messenger,
        .parent = "/platforms",
        .page = page,
        .transition = Slide,
        .arguments
        = [messenger](const RouteMatch&) { return QVariantMap { { "messenger", messenger } }; },
        .redirect = [messenger]() -> std::optional<QString> {
            // The store's rule is asked when the redirect is called, not while the table is built.
            // Nothing as the result lets the user through to the page.
            return StoreConfig::hidesPlatform(messenger) ? std::optional<QString>("/platforms")
                                                         : std::nullopt;
        },
    };
}

/// The route of a task at one messenger, such as "splus-reconnect" at /platforms/splus/reconnect.
/// Its page covers the frame.
Route messengerTask(const QString& messenger, const QString& task, const QString& page)
{
    // Starting from the messenger's page takes over its arguments and its redirect, so the tasks
    // of a hidden messenger lead back to the directory too.
    auto route = messengerPage(messenger, page);
    // The parent must take the path before the task is added to it. For "splus" and "reconnect"
    // the parent is /platforms/splus and the path becomes /platforms/splus/reconnect; the other
    // way round, the route would be its own parent.
    route.parent = route.path;
    route.path += "/" + task;
    route.name += "-" + task;
    route.transition = SlideUp;
    route.coversFrame = true;
    return route;
}

// Chooses the pages of a messenger by its kind of login first and by its name after that, so a
// messenger with an account login doesn't reach the checks of names. The messenger's own page
// comes first in the list, followed by its tasks.
QList<Route> messengerRoutes(const platform::PlatformConfig& messenger)
{
    // The reference is good for the whole call, and the route callbacks make their own copies of
    // the name.
    const auto& name = messenger.name;
    if (messenger.accountLogin)
        return { messengerPage(name, "Messengers/AccountScreen"),
            messengerTask(name, "reconnect", "Connecting/AccountReconnect"),
            messengerTask(name, "add-chat", "Connecting/AccountAddChat") };
    // WhatsApp has a workspace and a reconnect page of its own, but shares the page for adding a
    // chat with the account logins.
    if (name == "whatsapp")
        return { messengerPage(name, "Messengers/WhatsappWorkspace"),
            messengerTask(name, "reconnect", "Connecting/WhatsappReconnect"),
            messengerTask(name, "add-chat", "Connecting/AccountAddChat") };
    // This messenger is announced in the directory, and has no page yet.
    if (name == "soroush")
        return { messengerPage(name, {}) };
    // What is left has no task for reconnecting, and adds chats on another page than the
    // messengers above. Eitaa differs from the rest just in its workspace.
    return { messengerPage(
                 name, name == "eitaa" ? "Messengers/EitaaWorkspace" : "Messengers/BotWorkspace"),
        messengerTask(name, "add-chat", "Connecting/AddChatScreen") };
}

/// The route of a page on the product's own site.
Route webPage(const QString& name, const QUrl& address)
{
    // The name is also the path, so "terms" is at /terms. The route is public, and its page gets
    // the address as a property.
    return {
        .path = "/" + name,
        .name = name,
        .page = "Core/WebPageRedirect",
        .transition = None,
        .isPublic = true,
        .arguments
        = [address](const RouteMatch&) { return QVariantMap { { "address", address } }; },
    };
}

/// Hands the number in a route's path to its page. When it is no number, the route leads nowhere.
auto byId(const QString& property)
{
    // A text that is no number also converts to 0, so the flag is what tells "abc" from "0". With
    // "ticketId", /tickets/42 gives the page 42, and /tickets/abc gives nothing.
    return [property](const RouteMatch& match) -> std::optional<QVariantMap> {
        bool isNumber = false;
        const auto id = match.parameters["id"].toLongLong(&isNumber);
        return isNumber ? std::optional(QVariantMap { { property, id } }) : std::nullopt;
    };
}

/// Hands over the day that was pressed in the calendar, for which a message shall be scheduled.
QVariantMap preselectedDay(const RouteMatch& match)
{
    // Extra data that is no map becomes an empty one. A part that can't be read is handed over as
    // 0, so a page opened without a chosen day gets three zeros.
    const auto extra = match.extra.toMap();
    const auto number = [&](const char* key) { return routeExtraInt(extra[key]).value_or(0); };
    return { { "preselectYear", number("preselect_year") },
        { "preselectMonth", number("preselect_month") },
        { "preselectDay", number("preselect_day") } };
}

/// Hands over the number of a message, and the message itself where the page before has loaded it
/// already.
std::optional<QVariantMap> message(const RouteMatch& match)
{
    // byId() returns a function, which is called here at once with the match.
    auto arguments = byId("messageId")(match);
    const auto known = match.extra.toMap().value("message");
    // The arguments are empty when the path holds no number, so they are checked before the
    // insert. Without a loaded message, "known" is left out rather than passed as an invalid
    // value.
    if (arguments && known.isValid())
        arguments->insert("known", known);
    return arguments;
}

}

// A route without a page shows the not-found page.
RouteTable appRoutes()
{
    // The frame is named here once; a route covers it by coversFrame, as the messengers' tasks do.
    RouteTable table { .frame = "Shell/BaseLayout" };
    // The paths come from the shell's own list, so a destination added there is known here too. It
    // still needs a route with a page.
    for (const auto& destination : shell::appDestinations())
        table.destinations.append(destination.path);
    // This assignment replaces the whole list, so the messengers' routes must be appended after
    // it. The path /messages/send also fits the pattern /messages/:id and is listed before it:
    // taken as an id, "send" is no number and would lead nowhere.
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
                    // A missing query item reads as an empty text, so plain /api-keys gives false
                    // and /api-keys?from=settings gives true.
                    const bool isFromSettings = match.query.queryItemValue("from") == "settings";
                    return QVariantMap { { "isFromSettings", isFromSettings } };
                } },
        { .path = "/profile",
            .name = "profile",
            .page = "Account/ProfileScreen",
            .arguments =
                [](const RouteMatch& match) {
                    // Just the exact value "1" opens the review; /profile?review=true doesn't.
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
    // This adds a page without tasks. The store's rule for hidden messengers holds for it as well,
    // since it comes from messengerPage().
    table.routes.append(messengerPage("instagram", "Messengers/InstagramWorkspace"));
    for (const auto& messenger : platform::platformConfigs())
        table.routes.append(messengerRoutes(messenger));
    return table;
}

}
