/*
 * Recognises links that ask for a review, either the program's own profile link or a page of a
 * known store, and opens the profile one.
 */
#include "features/support/app_review.h"

#include "core/router/router.h"

#include <QUrlQuery>

namespace palindorvex::support {

namespace {

constexpr auto reviewLocation = "/profile?review=1";

// Must accept reviewLocation: both hold the same path and query, and a change to one needs the
// other. Only links without scheme and host qualify.
bool isOwnReview(const QUrl& link)
{
    return link.scheme().isEmpty() && link.authority().isEmpty() && link.path() == "/profile"
        && QUrlQuery(link).queryItemValue("review") == "1";
}

/// Whether the link leads to this store. `store` is empty in a build that names none: no link leads
/// there.
bool isOn(const QUrl& link, const QString& store, const QString& prefix = {})
{
    return !store.isEmpty() && link.host() == prefix + store;
}

}

bool isAppReviewLink(const QString& text, const BuildSettings::ReviewStores& stores)
{
    const QUrl link(text.trimmed(), QUrl::StrictMode);
    if (!link.isValid())
        return false;
    if (isOwnReview(link))
        return true;
    const bool isBazaar = isOn(link, stores.bazaarHost) || isOn(link, stores.bazaarHost, "www.");
    if (link.scheme() != "https" || (!isBazaar && !isOn(link, stores.myketHost)))
        return false;
    // "/app/x/" and "/app/x" count as the same page.
    auto path = link.path();
    if (path.endsWith('/'))
        path.chop(1);
    // Only the Bazaar host is accepted without a program's path, and then without a query.
    const bool isFrontPage = isBazaar && path.isEmpty() && !link.hasQuery();
    return isFrontPage || (!stores.programId.isEmpty() && path == "/app/" + stores.programId);
}

void openAppReview() { Container::current().read(goRouterProvider)->go(reviewLocation); }

}
