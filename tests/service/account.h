#pragma once

#include "service/clock.h"
#include "service/data/media.h"
#include "service/data/messages.h"
#include "service/data/messengers.h"
#include "service/data/sessions.h"
#include "service/router.h"

namespace palindorvex::service {

/// One customer of the service: what it holds for them, and the routes by which they reach it.
///
/// What several subjects share stands here; what only one needs stays in that subject's file, in
/// what its handlers capture.
struct Account {
    /// `established`: a shop with months of history; otherwise somebody who has just signed up.
    Account(Clock& clock, Media& media, const QString& phone, bool established);

    Clock& clock;
    Media& media;
    const QString phone;
    const bool established;
    Sessions sessions;
    Messengers messengers;
    Messages messages;
    Router router;
    /// Told by the notifications, shown with the account.
    std::function<int()> unreadNotifications;
};

/// Gives the account the routes of every file in features/.
void serveEverything(Account& account);

}
