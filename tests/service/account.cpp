/*
 * Builds one customer's data around the shared clock and media, seeds messages only for an
 * established account, and adds the routes last, once everything they use exists.
 */
#include "service/account.h"

namespace palindorvex::service {

Account::Account(Clock& clock, Media& media, const QString& phone, bool established)
    : clock(clock)
    , media(media)
    , phone(phone)
    , established(established)
    , sessions(clock, phone, established)
    , messengers(clock, media, established)
    , messages(clock, messengers)
{
    if (established)
        seedMessages(messages, messengers, media, clock.now());
    serveEverything(*this);
}

}
