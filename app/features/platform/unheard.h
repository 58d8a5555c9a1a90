#pragma once

#include "features/platform/platform_controller.h"

namespace palindorvex::platform {

/// Whether the service did as asked although its answer was lost: the messenger itself tells. What
/// was asked has to be awaited by the operation whose action and answer these are.
template <class Answer>
QCoro::Task<bool> isDoneUnheard(PlatformController* messengers, QString name, const Action* action,
    const ServiceResult<Answer>* answer, std::function<bool(const Platform&)> isDone)
{
    if (*answer || !isUnanswered(answer->error()) || action->isOver())
        co_return false;
    co_await messengers->show(name);
    co_return !action->isOver() && isDone(messengers->detail(name));
}

}
