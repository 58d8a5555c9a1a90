#include "features/account/push.h"

#include "core/push/fcm_service.h"
#include "core/router/router.h"
#include "features/account/base_service.h"

namespace palindorvex::account {

void startPush(Container& container)
{
    const auto open
        = [router = container.read(goRouterProvider)](const NotificationPayload& payload) {
              NotificationNavigator::handle(payload, *router);
          };
    const auto tellService = [service = container.read(baseServiceProvider)](
                                 QString token) { return service->updateFcmToken(token); };
    container.read(fcmServiceProvider)->initialize(open, tellService);
}

}
