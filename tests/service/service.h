#pragma once

#include "service/account.h"

#include <map>

namespace palindorvex::service {

/// The whole hosted service: its customers, and the routes that are open to everybody.
class Service {
public:
    Service(Pace pace, const QString& address);

    Answer answer(Request request);

    /// The customer with this phone number. A new one is created if there is none.
    Account& account(const QString& phone);
    std::map<QString, std::unique_ptr<Account>>& accounts() { return m_accounts; }

    Clock clock;
    Media media;
    /// The routes that need no sign-in.
    Router open;

private:
    std::map<QString, std::unique_ptr<Account>> m_accounts;
};

void serveSignIn(Service& service);
void serveSites(Service& service);

}
