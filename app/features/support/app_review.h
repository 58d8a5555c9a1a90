#pragma once

#include "config/build_settings.h"

// Links to the places where users review this program.
namespace palindorvex::support {

/// Whether a link asks for a review of this program, on the profile page or in a store.
bool isAppReviewLink(
    const QString& link, const BuildSettings::ReviewStores& stores = BuildSettings::reviewStores());

/// Opens the user's own review on the profile page.
void openAppReview();

}
