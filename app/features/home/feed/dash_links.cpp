#include "features/home/feed/dash_links.h"

#include "core/router/router.h"
#include "core/system/addresses.h"
#include "features/support/app_review.h"

namespace palindorvex::home {

void openDashLink(const QString& link)
{
    const auto target = link.trimmed();
    if (support::isAppReviewLink(target))
        support::openAppReview();
    else if (target.startsWith('/'))
        Container::current().read(goRouterProvider)->go(target);
    else
        openWebPage(QUrl(target));
}

}
