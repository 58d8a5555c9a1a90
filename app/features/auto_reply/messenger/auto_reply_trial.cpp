#include "features/auto_reply/messenger/auto_reply_trial.h"

#include "core/text/text.h"

namespace palindorvex::auto_reply {

AutoReplyTrial::AutoReplyTrial(std::shared_ptr<AutoReplyService> service)
    : m_service(std::move(service))
{
}

void AutoReplyTrial::begin(const AutoReplyPlatform& platform)
{
    m_platform = platform;
    if (!platform.hasTrigger(m_trigger))
        setTrigger(platform.triggers.value(0).key);
    touch();
}

void AutoReplyTrial::setTrigger(const QString& trigger)
{
    if (std::exchange(m_trigger, trigger) != trigger)
        forget();
}

void AutoReplyTrial::forget()
{
    m_answers.invalidate();
    m_result.reset();
    touch();
}

QString AutoReplyTrial::title() const
{
    if (!isMatch())
        return text("هیچ پاسخی به این پیام جواب نمی‌ده.",
            "No auto reply answers this.");
    return text("«%1» جواب می‌ده:", "“%1” answers:").arg(*m_result->name);
}

QCoro::Task<> AutoReplyTrial::tryText(QString text)
{
    Action action(this, "try");
    if (action.isRepeated())
        co_return;
    const auto ticket = m_answers.take();
    const auto answer = co_await m_service->tryText(m_platform.key, m_trigger, text);
    const bool isAccepted = action.accepts(answer);
    if (!action.isOver() && m_answers.isNewest(ticket))
        m_result = isAccepted ? std::optional(answer->data) : std::nullopt;
}

}
