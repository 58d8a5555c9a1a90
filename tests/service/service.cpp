#include "service/service.h"

#include <QSet>

namespace palindorvex::service {

namespace {

constexpr auto troubledPhone = "09121234560";
/// The phone numbers that open the shop with its history. They differ in the shop's rules; see
/// features/autosend.cpp.
const QSet<QString> establishedPhones { "09121234567", "09121234568", "09121234569",
    troubledPhone };

}

Service::Service(Pace pace, const QString& address)
    : clock(pace)
    , media(address)
{
    serveSignIn(*this);
    serveSites(*this);
}

Account& Service::account(const QString& phone)
{
    auto& account = m_accounts[phone];
    if (!account) {
        account = std::make_unique<Account>(clock, media, phone, establishedPhones.contains(phone));
        if (phone == troubledPhone)
            bringTrouble(account->messengers);
    }
    return *account;
}

Answer Service::answer(Request request)
{
    if (auto answer = open.handle(request))
        return *answer;
    const auto token = QString::fromUtf8(request.headers.value("authorization").mid(7));
    const auto phone = Sessions::phoneOf(token);
    request.session = phone.isEmpty() ? 0 : account(phone).sessions.holder(token);
    if (!request.session)
        return refused(401, "برای ادامه وارد حساب خود شوید.");
    auto answer = account(phone).router.handle(request);
    return answer ? *answer : refused(404, "این نشانی در سرویس وجود ندارد.");
}

}
