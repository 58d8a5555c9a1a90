#include "features/message/sending/outgoing.h"

#include "features/message/sending/immediate_send.h"

namespace palindorvex::message {

Outgoing::Outgoing(WrittenMessage written, std::shared_ptr<SentMessages> sent)
    : m_written(std::move(written))
    , m_sent(std::move(sent))
{
    m_written.reference = referenceOf(m_written);
    m_state.kind = m_written.kind();
    for (const auto& platform : m_written.recipients)
        m_state.messengers.append({ platform.name });
    connect(m_sent.get(), &SentMessages::messageChanged, this, &Outgoing::take);
    connect(m_sent.get(), &Controller::changed, this, &Outgoing::followDelivery);
}

WrittenMessage Outgoing::unsent() const
{
    auto message = m_written;
    message.problem = m_state.error;
    return message;
}

void Outgoing::change(const std::function<void(SendingState&)>& change)
{
    const auto before = m_state;
    change(m_state);
    if (m_state != before)
        touch();
}

void Outgoing::setStep(SendStep step, const QString& error)
{
    change([&](auto& state) {
        state.step = step;
        state.error = error;
    });
}

void Outgoing::abandon()
{
    m_answer.cancel();
    if (m_state.isAccepted())
        setStep(SendStep::Finished);
    else
        setStep(SendStep::Refused, unauthorised().message);
}

void Outgoing::followDelivery()
{
    const bool isUnclear = m_sent->isDeliveryUnclear(m_state.messageId);
    if (m_state.step == SendStep::DeliveryUnclear && !isUnclear)
        setStep(SendStep::Finished);
    // The user has sent the message again to a messenger, and that answer was lost.
    else if (m_state.step == SendStep::Finished && isUnclear)
        setStep(SendStep::DeliveryUnclear, m_state.error);
}

void Outgoing::take(const MessageChange& news)
{
    if (news.fresh.id != m_state.messageId)
        return;
    change([&](auto& state) {
        if (state.message)
            takeParts(*state.message, news.fresh, news.made | news.seen);
        else
            state.message = news.fresh;
        state.messengers.take(*state.message);
    });
}

}
