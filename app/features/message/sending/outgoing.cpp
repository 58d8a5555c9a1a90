#include "features/message/sending/outgoing.h"

#include "features/message/sending/lost_message.h"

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
    connect(m_sent.get(), &SentMessages::messageShown, this, &Outgoing::remember);
    connect(m_sent.get(), &Controller::changed, this, &Outgoing::follow);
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

void Outgoing::follow()
{
    // Without an id, only the next attempt tells what became of it.
    if (!m_state.messageId)
        return;
    change([this](auto& state) {
        const bool wasUnconfirmed = state.isUnconfirmed;
        state.isUnconfirmed = m_sent->isUnconfirmed(state.messageId);
        if (wasUnconfirmed && !state.isUnconfirmed)
            state.error.clear();
    });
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

void Outgoing::remember(const Message& shown)
{
    auto& known = reference().shown;
    if (reference().isOpen && shown.id > reference().newestBefore && !known.contains(shown.id)
        && SentLikeness(m_written).isLike(shown))
        known.append(shown.id);
}

}
