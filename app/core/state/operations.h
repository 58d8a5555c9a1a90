#pragma once

#include "core/network/transport_error.h"
#include "core/state/controller.h"

#include <QCoroTask>

// How a controller does what the user asks for, and how it loads what it shows.
namespace palindorvex {

/// What came of something that was started, for whoever started it. Without success and without
/// words, nothing was done: the same was under way already, or something newer made it pointless.
struct Outcome {
    bool isSuccessful = false;
    /// The service's words, or the reason of a failure.
    QString message;
    bool operator==(const Outcome&) const = default;
};

/// Why the service did not do as asked. Never empty.
template <class Answer>
QString refusalOf(const ServiceResult<Answer>& answer, const QString& otherwise = {})
{
    const auto& words = answer ? answer->message : answer.error().message;
    if (!words.trimmed().isEmpty())
        return words;
    return otherwise.isEmpty() ? unexpectedFailure().message : otherwise;
}

/// One thing that the user does, from the press to its outcome. Until then its key is among the
/// controller's `busy` ones, and a second press does nothing.
///
///     Action action(this, "toggle:" + QString::number(id));
///     if (action.isRepeated())
///         co_return {};
///     action.undoWith([=, this] { setOn(id, !isOn); });
///     setOn(id, isOn);
///     const auto answer = co_await m_service->toggle(id, isOn);
///     if (action.accepts(answer))
///         …
///     co_return action.outcome();
class Action {
public:
    Action(Controller* controller, const QString& key)
        : m_call(controller)
        , m_controller(controller)
        , m_key(key)
        , m_isFirst(controller->begin(key))
    {
    }
    ~Action()
    {
        if (m_isFirst && !m_call.isOver())
            m_controller->end(m_key);
    }
    Action(const Action&) = delete;

    bool isRepeated() const { return !m_isFirst; }
    /// Takes back what was shown before the service has agreed. Change that one thing only: others
    /// may have changed meanwhile.
    void undoWith(std::function<void()> undo) { m_undo = std::move(undo); }

    /// Whether the service did as asked, and somebody is still there to show it to.
    template <class Answer>
    bool accepts(const ServiceResult<Answer>& answer, const QString& otherwise = {})
    {
        const bool isAccepted = answer && answer->status;
        m_outcome = { isAccepted, isAccepted ? answer->message : refusalOf(answer, otherwise) };
        if (!isAccepted && m_undo && !m_call.isOver())
            m_undo();
        return isAccepted && !m_call.isOver();
    }
    /// Its page has gone, or its user.
    bool isOver() const { return m_call.isOver(); }
    const Outcome& outcome() const { return m_outcome; }

private:
    const Controller::Call m_call;
    Controller* m_controller;
    const QString m_key;
    const bool m_isFirst;
    std::function<void()> m_undo;
    Outcome m_outcome;
};

/// How it stands with one thing that a controller loads.
class Loading {
public:
    bool isRunning() const { return m_isRunning; }
    /// It was there at least once, even if it was empty.
    bool isLoaded() const { return m_isLoaded; }
    /// Why the last load failed; empty when it didn't.
    const QString& error() const { return m_error; }
    /// What is being loaded has changed: an answer that was asked for before is old, and is asked
    /// for again.
    void outdate() { ++m_changes; }
    /// It is there from elsewhere: what is still being loaded comes too late.
    void supply()
    {
        m_loads.invalidate();
        m_isRunning = false;
        m_isLoaded = true;
        m_error.clear();
    }

private:
    friend class Load;
    Tickets m_loads;
    quint64 m_changes = 0;
    bool m_isRunning = false;
    bool m_isLoaded = false;
    QString m_error;
};

template <class Task> struct AnswerIn;
template <class Answer> struct AnswerIn<QCoro::Task<ServiceResult<Answer>>> {
    using Type = Answer;
};
/// What a request gives when the service answers it.
template <class Ask> using AnswerTo = typename AnswerIn<std::invoke_result_t<Ask>>::Type;

/// One load; of several at once only the newest counts.
///
///     Load load(this, m_loading);
///     const auto answer = co_await load.answer([this] { return m_service->index(); });
///     if (answer)
///         m_rooms.update(answer->data);
class Load {
public:
    Load(Controller* controller, Loading& loading)
        : m_call(controller)
        , m_controller(controller)
        , m_loading(loading)
        , m_ticket(loading.m_loads.take())
    {
        m_loading.m_isRunning = true;
        m_controller->touch();
    }
    Load(const Load&) = delete;

    /// The service's answer, or nothing when it refused, failed or came too late: then there is
    /// nothing to write.
    template <class Ask> QCoro::Task<std::optional<AnswerTo<Ask>>> answer(Ask ask)
    {
        for (;;) {
            const auto changes = m_loading.m_changes;
            const auto answer = co_await ask();
            if (isLate())
                co_return std::nullopt;
            if (changes != m_loading.m_changes)
                continue;
            const bool isAccepted = answer && answer->status;
            m_loading.m_isRunning = false;
            m_loading.m_isLoaded |= isAccepted;
            m_loading.m_error = isAccepted ? QString() : refusalOf(answer);
            m_controller->touch();
            if (!isAccepted)
                co_return std::nullopt;
            co_return *answer;
        }
    }

    bool isLate() const { return m_call.isOver() || !m_loading.m_loads.isNewest(m_ticket); }

private:
    const Controller::Call m_call;
    Controller* m_controller;
    Loading& m_loading;
    const quint64 m_ticket;
};

}
