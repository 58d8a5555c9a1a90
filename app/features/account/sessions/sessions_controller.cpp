#include "features/account/sessions/sessions_controller.h"

#include "core/design/toasts.h"
#include "core/text/text.h"

#include <algorithm>

namespace palindorvex::account {

SessionsController::SessionsController(std::shared_ptr<BaseController> account)
    : m_account(std::move(account))
{
    connect(m_account.get(), &Controller::changed, this, &SessionsController::follow);
    follow();
    load();
}

void SessionsController::follow()
{
    QList<SessionRow> rows;
    for (const auto& session : m_account->state().sessions) {
        auto row = sessionRow(session, QDateTime::currentDateTime());
        row.isEnding = m_account->busy().contains("session:" + QString::number(session.id));
        rows.append(row);
    }
    m_rows.update(rows);
    touch();
}

bool SessionsController::isEnding() const
{
    return std::ranges::any_of(m_rows.rows(), &SessionRow::isEnding);
}

// The outcomes are told in toasts, which the user sees on whatever page they are by then.

QCoro::Task<> SessionsController::endOne(qint64 id)
{
    const Call call(this);
    if (isEnding())
        co_return;
    const auto outcome = co_await m_account->deleteSession(id);
    if (outcome.isSuccessful)
        successDialog(outcome.message.isEmpty()
                ? text("از اون دستگاه خارج شدی.", "Signed out of that device.")
                : outcome.message);
    else if (!outcome.message.isEmpty())
        failedDialog(outcome.message);
}

QCoro::Task<> SessionsController::endAllOthers()
{
    const Call call(this);
    const auto outcome = co_await m_account->deleteOtherSessions();
    if (outcome.isSuccessful)
        successDialog(text("از بقیه‌ی دستگاه‌ها خارج شدی.",
            "Signed out of your other devices."));
    else if (!outcome.message.isEmpty())
        failedDialog(outcome.message);
}

}
