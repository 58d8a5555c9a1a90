#include "features/home/feed/dash_links.h"

#include "core/router/router.h"
#include "core/system/addresses.h"
#include "features/support/app_review.h"

#include <QRegularExpression>

namespace palindorvex::home {

namespace {

/// Whether the target is a single message or ticket. It opens over the current page, so that "back"
/// leads there again.
bool isOneThing(const QString& target)
{
    static const QRegularExpression thing("^/(messages|tickets)/[0-9]");
    return thing.match(target).hasMatch();
}

}

void openDashLink(const QString& link)
{
    const auto target = link.trimmed();
    if (support::isAppReviewLink(target))
        support::openAppReview();
    else if (isOneThing(target))
        Container::current().read(goRouterProvider)->push(target);
    else if (target.startsWith('/'))
        Container::current().read(goRouterProvider)->go(target);
    else
        openWebPage(QUrl(target));
}

}
