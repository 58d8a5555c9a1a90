#include "core/startup/logout.h"

#include "config/store_config.h"

namespace palindorvex {

Logout::Logout(Container& container)
    : m_storage(container.read(secureStorageProvider))
    , m_preferences(container.read(preferencesProvider))
    , m_auth(container.read(authStateProvider))
{
}

QCoro::Task<> Logout::run(QString message)
{
    m_auth->endSession();
    // A store that can't be emptied must not keep the user signed in here.
    std::ignore = co_await m_storage->removeAll();
    m_preferences->clear();
    for (const auto& reset : m_resets)
        reset();
    StoreConfig::setExistingTelegramPlatforms({});
    m_auth->setSignedOut(message);
}

}
