#pragma once

#include "core/state/operations.h"

namespace palindorvex::support {

/// Tells the user what came of it, in the service's words where it has some. Nothing, when nothing
/// was done.
void tell(const Outcome& outcome, const QString& success);

/// Of something that turned out to be done although its answer was lost.
inline const Outcome doneUnheard { .isSuccessful = true };

/// The service may have done as asked, and nobody knows.
template <class Answer> bool isLost(const ServiceResult<Answer>& answer)
{
    return !answer && isUnanswered(answer.error());
}

}
