#pragma once

#include "core/state/operations.h"
#include "features/home/feed/dashboard_service.h"

namespace palindorvex::home {

/// The feed that the service sent last. It outlives the home page, which shows it at once when it
/// opens again.
class FeedController : public Controller {
    Q_OBJECT

public:
    explicit FeedController(std::shared_ptr<DashboardService> service)
        : m_service(std::move(service))
    {
    }

    /// The last feed, also while a new one is being loaded. Without a value until the service has
    /// answered once.
    const std::optional<DashboardFeed>& feed() const { return m_feed; }
    const Loading& loading() const { return m_loading; }
    QCoro::Task<> load();

private:
    void onReset() override;

    std::shared_ptr<DashboardService> m_service;
    std::optional<DashboardFeed> m_feed;
    Loading m_loading;
};

inline const Provider<FeedController> dashboardFeedProvider { "dashboardFeedProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<FeedController>(container.read(dashboardServiceProvider));
    } };

}
