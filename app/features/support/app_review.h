#pragma once

#include "config/build_settings.h"

// Where users say what they think of this program.
namespace palindorvex::support {

/// Whether a link asks for a review: the one in the application, or a store's.
bool isAppReviewLink(
    const QString& link, const BuildSettings::ReviewStores& stores = BuildSettings::reviewStores());

/// Leads to the user's review on the profile page.
void openAppReview();

}
