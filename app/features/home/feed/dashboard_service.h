/*
 * Asks the service for the home page's feed with a single request and passes the outcome on as a
 * ServiceResult, whether it succeeded or not; it keeps no feed itself, which is left to its
 * caller.
 */
#pragma once

#include "core/network/network_service.h"
#include "features/home/feed/dashboard_feed.h"

namespace palindorvex::home {

class DashboardService {
public:
    explicit DashboardService(std::shared_ptr<NetworkService> network)
        : m_network(std::move(network))
    {
    }

    QCoro::Task<ServiceResult<FeedAnswer>> fetch()
    {
        return m_network->fetch<FeedAnswer>({ .path = "/api/v1/me/dashboard" });
    }

private:
    std::shared_ptr<NetworkService> m_network;
};

inline const Provider<DashboardService> dashboardServiceProvider { "dashboardServiceProvider",
    Lifetime::Run, [](Container& container) {
        return std::make_shared<DashboardService>(container.read(networkServiceProvider));
    } };

}
