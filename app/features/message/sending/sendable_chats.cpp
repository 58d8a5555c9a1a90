#include "features/message/sending/sendable_chats.h"

#include "config/store_config.h"

namespace palindorvex::message {

QCoro::Task<> SendableChats::load()
{
    Load load(this, m_loading);
    const auto answer = co_await load.answer([this] { return m_service->indexChat(); });
    if (!answer)
        co_return;
    m_platforms = answer->data;
    m_platforms.removeIf(
        [](const auto& platform) { return StoreConfig::hidesPlatform(platform.name); });
}

void SendableChats::onReset()
{
    m_platforms.clear();
    m_loading.forget();
}

}
