#pragma once

#include "service/clock.h"
#include "service/data/media.h"
#include "service/data/messages.h"
#include "service/data/messengers.h"
#include "service/data/sessions.h"
#include "service/router.h"

namespace palindorvex::service {

/// One customer of the service, with their data and the routes by which they reach it.
///
/// Data that several files in features/ use stands here. What only one of them needs is captured by
/// its handlers.
struct Account {
    /// `established` makes a shop with months of history; otherwise the customer has just signed
    /// up.
    Account(Clock& clock, Media& media, const QString& phone, bool established);

    Clock& clock;
    Media& media;
    const QString phone;
    const bool established;
    Sessions sessions;
    Messengers messengers;
    Messages messages;
    Router router;
    /// The number of unread notifications. features/notifications.cpp sets this function, and
    /// features/account.cpp calls it.
    std::function<int()> unreadNotifications;
};

/// Gives the account the routes of every file in features/.
void serveEverything(Account& account);

}
