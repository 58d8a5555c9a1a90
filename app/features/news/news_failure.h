#pragma once

#include "common/failure.h"

namespace palindorvex::news {

/// The service's reason in one word, such as "news_template_unknown"; empty when it gave none.
QString newsFailureCode(const Failure& failure);
/// News monitoring isn't switched on for this user: trying again is no use.
bool isNotAvailable(const Failure& failure);
/// The user has to accept newer terms first.
bool haveTermsChanged(const Failure& failure);
/// What the user reads: the service's own words where it has some.
QString newsFailureText(const Failure& failure);
/// For a failure of which nothing is known.
QString newsFailureText();

}
