#pragma once

#include "core/network/http.h"

namespace palindorvex {

/// What the user reads when a request failed: the service's own words where it has some.
Failure mapTransportErrorToFailure(TransportError error);

/// An answer that makes no sense, or an error of this program.
Failure unexpectedFailure();

/// The service may have done what was asked, and only its answer is missing. Look before asking
/// again for something that must not be there twice.
bool isUnanswered(const Failure& failure);
/// The failure after a lost answer when looking for what the service did fails too. Switches and
/// lists look again by themselves once the service is back, and the words promise that.
Failure lostAnswer();
/// The same for a form, which shows nothing new by itself: the words say to try again. What the
/// form sends again is looked for first, and so never made twice.
Failure lostAnswerToForm();

/// The service has no such thing, or not any more.
bool isMissing(const Failure& failure);

/// The service's words in the body of an answer.
std::optional<QString> serviceMessage(const Json& body);

}
