#pragma once

#include "common/json.h"

namespace palindorvex {

class Router;

/// What happens when the user opens a notification.
struct NotificationPayload {
    /// The kind of action: "open_url", "open_screen" or "info_only".
    QString actionType = "info_only";
    /// Holds the "url", or the "screen" with its "params".
    Json actionPayload = boost::json::object();

    /// Reads the data of a push message, where the payload may itself be JSON text.
    static NotificationPayload fromMap(const Json& data);
};

namespace NotificationNavigator {

void handle(const NotificationPayload& payload, Router& router);
/// Opens a screen by the name that notifications use for it. An "id" among the parameters names the
/// record that it shows.
void navigateToScreen(Router& router, const QString& screen, const Json& params);
/// Opens a web page, and nothing else; false when that wasn't possible.
bool openUrl(const QString& address);

}

}
