#include "core/startup/logout.h"

#include "config/store_config.h"
#include "core/leaving/leaving.h"
#include "core/system/pictures.h"
#include "core/text/text.h"

namespace palindorvex {

namespace {

QString leftoversWarning()
{
    return text(
        "از حساب خارج شدی، ولی جاکلیدی سیستم کلیدهای ورود رو پاک نکرد. دفعه‌ی بعد که برنامه باز بشه دوباره پاک می‌شن.",
        "You are signed out, but the system's key ring did not delete the sign-in keys. They will be deleted when the application opens again.");
}

}

Logout::Logout(Container& container)
    : m_container(container)
    , m_tokens(container.read(tokenServiceProvider))
    , m_preferences(container.read(preferencesProvider))
    , m_auth(container.read(authStateProvider))
{
}

QCoro::Task<bool> Logout::run(QString message)
{
    const auto leaving = m_container.read(leavingProvider);
    // Whoever signs out by themselves has ended the session already, and was warned before. Nothing
    // is kept for a user without an id, who can't be told from the next one.
    const bool comesBack = m_auth->hasUser() && !m_auth->user().isEmpty();
    if (comesBack)
        Q_EMIT leaving->wanted();
    // The service may refuse somebody who signs in again, too. What was kept for them stays.
    if (m_auth->isSignedIn())
        leaving->setLosses(comesBack ? leaving->standing() : Leaving::Standing());
    m_auth->endSession();
    m_preferences->clear();
    const auto forgotten = co_await m_tokens->forgetSession();
    Pictures::clear();
    m_container.endSession();
    StoreConfig::setExistingTelegramPlatforms({});
    if (!forgotten)
        message = (message + "\n" + leftoversWarning()).trimmed();
    m_auth->setSignedOut(message);
    co_return bool(forgotten);
}

}
