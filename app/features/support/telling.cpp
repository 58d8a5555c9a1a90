#include "features/support/telling.h"

#include "core/design/toasts.h"

namespace palindorvex::support {

void tell(const Outcome& outcome, const QString& success)
{
    if (outcome.isSuccessful)
        successDialog(outcome.message.isEmpty() ? success : outcome.message);
    else if (!outcome.message.isEmpty())
        failedDialog(outcome.message);
}

}
