#pragma once

#include "core/network/transport_error.h"
#include "features/platform/platform_controller.h"

namespace palindorvex::platform {

/// One request on its way: its loading flag, and how it went, in the state and for its caller.
///
///     Operation operation(this, { .loading = &PlatformState::isLoadingDestroy });
///     const auto answer = co_await m_service->destroy(name);
///     if (!operation.accepts(answer))
///         co_return operation.outcome();
///     …
class PlatformController::Operation {
public:
    struct Fields {
        bool PlatformState::*loading;
        bool PlatformState::*successful = &PlatformState::isSuccessful;
        /// A reason that stays beside what failed, and not only in the message.
        QString PlatformState::*error = nullptr;
        /// Of all operations with the same tickets, only the newest writes how it went.
        Tickets* tickets = nullptr;
        /// What was said before stays until there is something new to say.
        bool keepsMessage = false;
    };

    Operation(PlatformController* controller, Fields fields)
        : m_call(controller)
        , m_controller(controller)
        , m_fields(fields)
        , m_ticket(fields.tickets ? fields.tickets->take() : 0)
    {
        state().*m_fields.loading = true;
        if (!m_fields.keepsMessage)
            state().message.clear();
        if (m_fields.error)
            (state().*m_fields.error).clear();
        controller->touch();
    }

    /// Nobody waits for the answer any more, or only for that of a newer operation.
    bool isLate() const
    {
        return m_call.isOver() || (m_fields.tickets && !m_fields.tickets->isNewest(m_ticket));
    }

    /// Ends the loading; false when there is nothing to take from the answer. A refusal without
    /// words gets the other ones.
    template <class Answer>
    bool accepts(const ServiceResult<Answer>& answer, const QString& otherwise = {})
    {
        m_controller->touch();
        conclude(answer && answer->status);
        if (!answer)
            fail(answer.error().message);
        else if (!answer->status)
            refuse(answer->message.isEmpty() ? otherwise : answer->message);
        return m_outcome.isSuccessful && !m_call.isOver();
    }

    /// What the service said of its success.
    void say(const QString& message)
    {
        m_outcome.message = message;
        if (!isLate())
            state().message = message;
    }

    /// The service answered, but not with what was asked for.
    void fail(const QString& message)
    {
        conclude(false);
        say(message);
        writeError();
    }

    const Outcome& outcome() const { return m_outcome; }

private:
    PlatformState& state() { return m_controller->m_state; }

    void conclude(bool isSuccessful)
    {
        m_outcome.isSuccessful = isSuccessful;
        if (isLate())
            return;
        state().*m_fields.loading = false;
        if (m_fields.successful)
            state().*m_fields.successful = isSuccessful;
    }

    void refuse(const QString& reason)
    {
        m_outcome.message = reason.isEmpty() ? unexpectedFailure().message : reason;
        if (m_fields.error)
            writeError();
        else
            say(m_outcome.message);
    }

    void writeError()
    {
        if (m_fields.error && !isLate())
            state().*m_fields.error = m_outcome.message;
    }

    const Call m_call;
    PlatformController* m_controller;
    const Fields m_fields;
    const quint64 m_ticket;
    Outcome m_outcome;
};

}
