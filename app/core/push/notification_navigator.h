#pragma once

#include "common/json.h"

namespace palindorvex {

class Router;

/// What opening a notification does.
struct NotificationPayload {
    /// "open_url", "open_screen" or "info_only".
    QString actionType = "info_only";
    /// "url", or "screen" with its "params".
    Json actionPayload = boost::json::object();

    /// From the data of a push message, where the payload may itself be JSON text.
    static NotificationPayload fromMap(const Json& data);
};

namespace NotificationNavigator {

void handle(const NotificationPayload& payload, Router& router);
/// The screen's name as notifications use it; "id" among the parameters names the record.
void navigateToScreen(Router& router, const QString& screen, const Json& params);
/// Whether a program took the address; only web pages are opened.
bool openUrl(const QString& address);

}

}
