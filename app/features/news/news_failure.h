#pragma once

#include "common/failure.h"

namespace palindorvex::news {

/// The service's reason in one word, such as "news_template_unknown"; empty when it gave none.
QString newsFailureCode(const Failure& failure);
/// Whether news monitoring isn't switched on for this user, so that trying again is no use.
bool isNotAvailable(const Failure& failure);
/// Whether the service refused because the user has to accept newer terms first.
bool haveTermsChanged(const Failure& failure);
/// The message for the user: the service's own if it sent one.
QString newsFailureText(const Failure& failure);
/// The message for a failure of which nothing is known.
QString newsFailureText();

}
