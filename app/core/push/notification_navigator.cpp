#include "core/push/notification_navigator.h"

#include "core/router/router.h"
#include "core/system/addresses.h"

#include <QSet>

namespace palindorvex {

namespace {

QString textIn(const Json& json, std::string_view key)
{
    const auto* value = find(json, key);
    return value && value->is_string() ? toQString(value->get_string()) : QString();
}

/// The record's id, which comes as a number or as text.
QString idIn(const Json& params)
{
    const auto* id = find(params, "id");
    if (!id || id->is_null())
        return {};
    return id->is_string() ? toQString(id->get_string()) : toQString(serialize(*id));
}

/// Whether a notification may open the route of that name: one of the names below, or a messenger's
/// page.
bool isRouteName(const QString& screen)
{
    static const QSet<QString> names { "dashboard", "tickets", "messages", "send",
        "scheduled-messages", "chat-rooms", "notifications", "profile", "setting", "autosend",
        "news", "platforms" };
    return names.contains(screen)
        || std::ranges::any_of(
            Container::current().read(routeTableProvider)->routes, [&](const Route& route) {
                return route.name == screen && route.parent == "/platforms";
            });
}

}

NotificationPayload NotificationPayload::fromMap(const Json& data)
{
    NotificationPayload payload;
    if (const auto type = textIn(data, "action_type"); !type.isEmpty())
        payload.actionType = type;
    if (const auto* action = find(data, "action_payload")) {
        const auto json
            = action->is_string() ? parseJson(toQString(action->get_string()).toUtf8()) : *action;
        if (json.is_object())
            payload.actionPayload = json;
    }
    return payload;
}

void NotificationNavigator::handle(const NotificationPayload& payload, Router& router)
{
    const auto& action = payload.actionPayload;
    if (payload.actionType == "open_url") {
        openUrl(textIn(action, "url"));
    } else if (payload.actionType == "open_screen") {
        if (const auto screen = textIn(action, "screen"); !screen.isEmpty())
            navigateToScreen(router, screen, valueOf(action, "params"));
    } else {
        router.goNamed("notifications");
    }
}

void NotificationNavigator::navigateToScreen(
    Router& router, const QString& screen, const Json& params)
{
    if (screen == "ticket" || screen == "message") {
        const auto id = idIn(params);
        if (id.isEmpty())
            router.goNamed(screen + "s");
        else
            // A pushed page leads back to the one that the user was on.
            router.pushNamed(screen, { { "id", id } });
    } else if (screen == "api-keys") {
        router.goNamed("apiKeys");
    } else {
        router.goNamed(isRouteName(screen) ? screen : "dashboard");
    }
}

bool NotificationNavigator::openUrl(const QString& address)
{
    return openWebPage(QUrl(address.trimmed()));
}

}
