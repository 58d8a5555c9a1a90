#include "features/news/page/agency_request.h"

#include "core/text/text.h"

namespace palindorvex::news {

AgencyRequest::AgencyRequest(std::shared_ptr<support::TicketController> tickets)
    : m_tickets(std::move(tickets))
{
}

QCoro::Task<> AgencyRequest::file(QString agency)
{
    Action action(this, "send");
    if (action.isRepeated())
        co_return;
    const auto wish = agency.trimmed();
    m_error = wish.isEmpty()
        ? text("اسم یا آدرس خبرگزاری رو بنویس.", "Write the agency's name or website.")
        : QString();
    touch();
    if (wish.isEmpty())
        co_return;
    const auto subject
        = text("درخواست افزودن خبرگزاری به کوروان", "Request: add a news agency to News alerts");
    const auto outcome = co_await m_tickets->store(
        { subject, support::TicketCategory::featureRequest, subject + "\n\n" + wish });
    if (action.isOver())
        co_return;
    m_isSent = outcome.isSuccessful;
    m_error = m_isSent ? QString()
                       : failureOf(outcome,
                             text("ثبت نشد؛ متنت سر جاشه، دوباره امتحان کن.",
                                 "Couldn't send; your text is kept, try again."));
}

}
