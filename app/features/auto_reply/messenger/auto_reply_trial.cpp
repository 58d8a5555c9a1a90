#include "features/auto_reply/messenger/auto_reply_trial.h"

#include "core/text/text.h"

namespace palindorvex::auto_reply {

AutoReplyTrial::AutoReplyTrial(std::shared_ptr<AutoReplyService> service)
    : m_service(std::move(service))
{
}

void AutoReplyTrial::begin(const QString& platform, const QString& trigger)
{
    m_platform = platform;
    if (m_trigger.isEmpty())
        setTrigger(trigger);
}

void AutoReplyTrial::setTrigger(const QString& trigger)
{
    if (std::exchange(m_trigger, trigger) == trigger)
        return;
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
    const auto trigger = m_trigger;
    const auto answer = co_await m_service->tryText(m_platform, trigger, text);
    const bool isAccepted = action.accepts(answer);
    // Another event was chosen meanwhile: the answer isn't about that one.
    if (action.isOver() || trigger != m_trigger)
        co_return;
    m_result = isAccepted ? std::optional(answer->data) : std::nullopt;
}

}
