#include "features/messengers/list/messenger_request.h"

#include "core/text/text.h"

namespace palindorvex::messengers {

MessengerRequest::MessengerRequest(std::shared_ptr<support::TicketController> tickets)
    : m_tickets(std::move(tickets))
{
}

void MessengerRequest::setWish(const QString& wish)
{
    m_wish = wish;
    touch();
}

QString MessengerRequest::wishError() const
{
    if (!m_wasTried || !m_wish.trimmed().isEmpty())
        return {};
    return text("لطفاً نام پلتفرم و کاربرد موردنظرتان را وارد کنید.",
        "Please enter the platform name and how you would use it.");
}

void MessengerRequest::cancel()
{
    m_wasTried = false;
    m_error.clear();
    touch();
}

QCoro::Task<Outcome> MessengerRequest::send()
{
    Action action(this, "send");
    if (action.isRepeated() || m_isSent)
        co_return {};
    m_wasTried = true;
    m_error.clear();
    if (!wishError().isEmpty())
        co_return {};
    const auto subject = text("درخواست افزودن پلتفرم جدید", "Request to add a messaging platform");
    const auto outcome = co_await m_tickets->store(
        { subject, "feature_request", subject + "\n\n" + m_wish.trimmed() });
    if (action.isOver())
        co_return {};
    m_isSent = outcome.isSuccessful;
    if (!m_isSent) {
        m_error = failureOf(outcome,
            text("درخواست ثبت نشد. متن شما حفظ شده است؛ دوباره تلاش کنید.",
                "Your request could not be submitted. Your text is saved; please try again."));
    }
    co_return outcome;
}

}
