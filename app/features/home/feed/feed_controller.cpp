/*
 * Loads the feed and keeps the last good one: a failed load leaves m_feed untouched.
 */
#include "features/home/feed/feed_controller.h"

namespace palindorvex::home {

QCoro::Task<> FeedController::load()
{
    Load load(this, m_loading);
    if (const auto answer = co_await load.answer([this] { return m_service->fetch(); }))
        m_feed = answer->data;
}

void FeedController::onReset()
{
    m_feed.reset();
    m_loading.forget();
}

}
