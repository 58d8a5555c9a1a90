#pragma once

#include "core/network/http.h"

namespace palindorvex {

/// The failure as the user reads it: in the service's own words where it has some.
Failure mapTransportErrorToFailure(TransportError error);

/// The failure for an answer that makes no sense, or for an error of this program.
Failure unexpectedFailure();

/// Whether the service may have done what was asked, and only its answer is missing. Look before
/// asking again for something that must not be there twice.
bool isUnanswered(const Failure& failure);
/// The failure after a lost answer when looking for what the service did fails too. Switches and
/// lists look again by themselves once the service is back, and the words promise that.
Failure lostAnswer();
/// The failure after a lost answer in a form. A form shows nothing new by itself, so the words say
/// to try again. What the form sends again is looked for first, and so never made twice.
Failure lostAnswerToForm();

/// Whether the service has no such thing, or not any more.
bool isMissing(const Failure& failure);

/// The words for the user in the body of an answer, if it has any.
std::optional<QString> serviceMessage(const Json& body);

}
