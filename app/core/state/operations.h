#pragma once

#include "core/leaving/leaving.h"
#include "core/network/outage.h"
#include "core/network/transport_error.h"
#include "core/state/controller.h"
#include "core/state/next_signal.h"

#include <QCoroTask>
#include <QtQml/qqmlregistration.h>

#include <algorithm>

// How a controller does what the user asks for, and how it loads what it shows.
namespace palindorvex {

/// What came of an operation, for whoever started it. Without success and without words, nothing
/// was done: the same operation was under way already, or something newer made it pointless.
struct Outcome {
    Q_GADGET
    QML_VALUE_TYPE(outcome)
    Q_PROPERTY(bool isSuccessful MEMBER isSuccessful)
    Q_PROPERTY(QString message MEMBER message)
public:
    bool isSuccessful = false;
    /// The service's words, or the reason of a failure.
    QString message;
    /// Whether the operation may have been carried out although it counts as failed, since the
    /// service's answer was lost.
    bool mayBeDone = false;
    bool operator==(const Outcome&) const = default;
};

/// An outcome that brings the record as the service has saved it.
template <class Value> struct OutcomeWith : Outcome {
    std::optional<Value> value;
};

/// The words that tell why the service did not do as asked. They are never empty.
template <class Answer>
QString refusalOf(const ServiceResult<Answer>& answer, const QString& otherwise = {})
{
    const auto& words = answer ? answer->message : answer.error().message;
    if (!words.trimmed().isEmpty())
        return words;
    return otherwise.isEmpty() ? unexpectedFailure().message : otherwise;
}

/// The service's answer as an outcome.
template <class Answer>
Outcome outcomeOf(const ServiceResult<Answer>& answer, const QString& otherwise = {})
{
    if (answer && answer->status)
        return { true, answer->message };
    return { false, refusalOf(answer, otherwise), !answer && answer.error().mayBeDone };
}

/// The words with which a page tells a failure: its own, unless the answer was lost. Then nothing
/// may be called failed, and the outcome's words say so.
inline QString failureOf(const Outcome& outcome, const QString& words)
{
    return outcome.mayBeDone ? outcome.message : words;
}

/// How it stands with something that is loaded, for the page that shows it.
struct LoadState {
    Q_GADGET
    QML_VALUE_TYPE(loadState)
    Q_PROPERTY(bool isRunning MEMBER isRunning)
    Q_PROPERTY(bool isLoaded MEMBER isLoaded)
    Q_PROPERTY(QString error MEMBER error)
    Q_PROPERTY(bool isGone MEMBER isGone)
public:
    bool isRunning = false;
    /// Whether the service has answered at least once, even if it had nothing to show.
    bool isLoaded = false;
    /// Why the last load failed; empty when it didn't.
    QString error;
    /// Whether the last load failed because the service has no such thing.
    bool isGone = false;
    bool operator==(const LoadState&) const = default;
};

/// One thing that a controller loads: how it stands, and which changes are shown before the service
/// has agreed.
class Loading {
public:
    const LoadState& state() const { return m_state; }
    bool isRunning() const { return m_state.isRunning; }
    bool isLoaded() const { return m_state.isLoaded; }
    const QString& error() const { return m_state.error; }

    /// The thing has changed at the service. An answer that was asked for before the change is
    /// dropped, and asked for again.
    void outdate() { ++m_outdated; }
    /// The controller has got the thing in another way: answers that are still on their way are
    /// dropped.
    void supply()
    {
        m_loads.invalidate();
        m_state = { .isLoaded = true };
    }
    /// The controller shows another thing from here on, which isn't loaded yet. Answers that are
    /// still on their way are dropped.
    void forget()
    {
        m_loads.invalidate();
        m_state = {};
    }

private:
    friend class Action;
    friend class Load;
    using Change = std::shared_ptr<std::function<void()>>;

    Tickets m_loads;
    quint64 m_outdated = 0;
    /// What running Actions show before the service has agreed; see Action::change().
    QList<Change> m_changes;
    LoadState m_state;
};

template <class Task> struct AnswerIn;
template <class Answer> struct AnswerIn<QCoro::Task<ServiceResult<Answer>>> {
    using Type = Answer;
};
/// The type of what a request gives when the service answers it.
template <class Ask, class... Arguments>
using AnswerTo = typename AnswerIn<std::invoke_result_t<Ask, Arguments...>>::Type;

/// The first item for which `matches` is true, if any.
template <class Item, class Matches>
std::optional<Item> firstOf(const QList<Item>& items, const Matches& matches)
{
    const auto found = std::ranges::find_if(items, matches);
    return found == items.end() ? std::nullopt : std::optional(*found);
}

template <class Item> using Matches = std::function<bool(const Item&)>;

/// A new record whose answer was lost: the service may have made it. The form that may send it
/// again keeps this; see Action::store().
template <class Item> struct UnconfirmedRecord {
    /// Finds that record among the others; empty when no answer was lost.
    Matches<Item> matches;
};

/// One thing that the user does, from the press to its outcome. Until then its key is among the
/// controller's `busy` ones, a second press does nothing, and whoever closes the window waits for
/// it.
///
///     Action action(this, "toggle:" + QString::number(id));
///     if (action.isRepeated())
///         co_return {};
///     action.change(m_loading, [=, this] { setOn(id, isOn); }, [=, this] { setOn(id, !isOn); });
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
        m_leaving->beginAction();
    }
    ~Action()
    {
        endChange();
        if (m_isFirst && !m_call.isOver())
            m_controller->end(m_key);
        m_leaving->endAction();
    }
    Action(const Action&) = delete;

    bool isRepeated() const { return !m_isFirst; }

    /// Asks the service and gives its answer. When the answer is lost, or the service has no such
    /// thing any more, `look` reads again what the pages show. It gives whether the change is
    /// there, or the data that the service would have answered, and this counts as the answer. When
    /// `look` fails too, the failure is `whenLost`, and `look` is called again once the service is
    /// back: it must hold what it needs by value.
    ///
    ///     const auto answer = co_await action.answer([=, this] { return m_service->remove(id); },
    ///         Load::again(
    ///             this, m_loading, [this] { return load(); }, [=, this] { return !has(id); }));
    template <class Ask, class Look>
    QCoro::Task<ServiceResult<AnswerTo<Ask>>> answer(
        Ask ask, Look look, Failure whenLost = lostAnswer())
    {
        const auto answer = co_await ask();
        const bool isLost = !answer && isUnanswered(answer.error());
        if (!isLost && (answer || !isMissing(answer.error())))
            co_return answer;
        if (isOver())
            co_return isLost ? whenLost : answer;
        endChange();
        const auto found = co_await look();
        if (found) {
            // `look` has read what is true, so `undo` must not change it.
            m_undo = nullptr;
            co_return *found ? answerFrom<AnswerTo<Ask>>(*found) : answer;
        }
        if (!isLost || isOver())
            co_return answer;
        lookWhenBack(look, m_controller->weak_from_this(), m_controller->m_session);
        co_return whenLost;
    }
    /// Makes a new record, or changes the one with that id. A record is made once, however often
    /// its answer is lost: before it is sent again, it is looked for, and changed if it is there.
    /// So the user reads after a lost answer that they may simply try again. `save` gets the id,
    /// and `look` finds the first record for which its argument is true.
    template <class Item, class Save, class Look>
    QCoro::Task<ServiceResult<AnswerTo<Save, qint64>>> store(qint64 id,
        std::shared_ptr<UnconfirmedRecord<Item>> unconfirmed, Matches<Item> isNew,
        Matches<Item> isSaved, Save save, Look look)
    {
        if (!id && unconfirmed->matches) {
            const auto found = co_await look(unconfirmed->matches);
            if (!found || isOver())
                co_return lostAnswerToForm();
            id = *found ? (*found)->id : 0;
        }
        const auto hasId = [id](const Item& item) { return item.id == id; };
        const auto matches = id
            ? Matches<Item>([=](const Item& item) { return hasId(item) && isSaved(item); })
            : isNew;
        unconfirmed->matches = id ? Matches<Item>(hasId) : isNew;
        const auto answer = co_await this->answer(
            [=] { return save(id); }, [=] { return look(matches); }, lostAnswerToForm());
        // Nothing is unconfirmed once the record is saved, or when a new one was refused.
        if (answer ? answer->status || !id : !id && !isUnanswered(answer.error()))
            unconfirmed->matches = nullptr;
        co_return answer;
    }
    /// Shows a change before the service has agreed, whatever is loaded meanwhile. When the service
    /// refuses, `undo` takes it back.
    void change(Loading& loading, std::function<void()> make, std::function<void()> undo)
    {
        change(QList { &loading }, std::move(make), std::move(undo));
    }
    /// Shows a change of a thing that is loaded in several ways.
    void change(
        const QList<Loading*>& loadings, std::function<void()> make, std::function<void()> undo)
    {
        make();
        m_changed = loadings;
        m_change = std::make_shared<std::function<void()>>(std::move(make));
        for (auto* loading : m_changed)
            loading->m_changes.append(m_change);
        m_undo = std::move(undo);
        m_controller->touch();
    }

    /// Takes the service's answer. True when the service did as asked, and somebody is still there
    /// to show it to.
    template <class Answer>
    bool accepts(const ServiceResult<Answer>& answer, const QString& otherwise = {})
    {
        m_outcome = outcomeOf(answer, otherwise);
        endChange();
        if (!m_outcome.isSuccessful && m_undo && !m_call.isOver())
            m_undo();
        return m_outcome.isSuccessful && !m_call.isOver();
    }
    /// Whether the page of this action has gone, or the user has signed out.
    bool isOver() const { return m_call.isOver(); }
    /// What came of the action, for whoever started it, also when the page has gone. Empty after a
    /// sign-out, since the next user must not read of it.
    const Outcome& outcome() const
    {
        static const Outcome none;
        return isOver() && !m_controller->isDisposed() ? none : m_outcome;
    }

private:
    template <class Answer, class Found> static Answer answerFrom(const Found& found)
    {
        Answer answer;
        if constexpr (requires { answer.data = *found; })
            answer.data = *found;
        return answer;
    }
    /// Looks again and again until the service answers, or until the page has gone.
    template <class Look>
    static QCoro::Task<> lookWhenBack(Look look, std::weak_ptr<Controller> page, quint64 session)
    {
        for (int tries = 0;; ++tries) {
            auto* outage = Container::current().read(outageProvider).get();
            co_await NextSignal { outage, &Outage::ended, outage->patience(tries) };
            const auto controller = page.lock();
            if (!controller || session != controller->m_session)
                co_return;
            if (const auto found = co_await look())
                co_return;
        }
    }
    /// Ends the change that is shown, since the service has decided on it: answers that were asked
    /// for before are old.
    void endChange()
    {
        for (auto* loading : std::exchange(m_changed, {})) {
            loading->m_changes.removeOne(m_change);
            loading->outdate();
        }
    }

    const std::shared_ptr<Leaving> m_leaving = Container::current().read(leavingProvider);
    const Controller::Call m_call;
    Controller* m_controller;
    const QString m_key;
    const bool m_isFirst;
    QList<Loading*> m_changed;
    Loading::Change m_change;
    std::function<void()> m_undo;
    Outcome m_outcome;
};

/// One load of a thing. When several run at once, only the newest counts.
///
///     Load load(this, m_loading);
///     const auto answer = co_await load.answer([this] { return m_service->index(); });
///     if (answer)
///         m_rooms.update(answer->data);
///     co_return load.outcome();
class Load {
public:
    Load(Controller* controller, Loading& loading)
        : m_call(controller)
        , m_controller(controller)
        , m_loading(loading)
        , m_ticket(loading.m_loads.take())
    {
        m_loading.m_state.isRunning = true;
        m_controller->touch();
    }
    /// The controller has written the answer by now. What running Actions show before the service
    /// has agreed is put over it again.
    ~Load()
    {
        if (!m_outcome.isSuccessful || m_call.isOver())
            return;
        for (const auto& change : m_loading.m_changes)
            (*change)();
    }
    Load(const Load&) = delete;

    /// The service's answer, or nothing when it refused, failed or came too late: then there is
    /// nothing to write.
    template <class Ask> QCoro::Task<std::optional<AnswerTo<Ask>>> answer(Ask ask)
    {
        for (;;) {
            const auto outdated = m_loading.m_outdated;
            const auto answer = co_await ask();
            if (isLate())
                co_return std::nullopt;
            if (outdated != m_loading.m_outdated)
                continue;
            m_outcome = outcomeOf(answer);
            const bool isAccepted = m_outcome.isSuccessful;
            m_loading.m_state = { .isLoaded = isAccepted || m_loading.isLoaded(),
                .error = isAccepted ? QString() : m_outcome.message,
                .isGone = !answer && isMissing(answer.error()) };
            m_controller->touch();
            if (!isAccepted)
                co_return std::nullopt;
            co_return *answer;
        }
    }

    bool isLate() const { return m_call.isOver() || !m_loading.m_loads.isNewest(m_ticket); }
    /// What came of the load, for whoever started it. Empty when the answer came too late.
    const Outcome& outcome() const { return m_outcome; }

    /// Gives an Action its `look`: loads the thing again, and gives what `find` sees in it then.
    template <class Reload, class Find>
    static auto again(Controller* controller, Loading& loading, Reload reload, Find find)
    {
        return [=, &loading] { return look(controller, &loading, reload, find); };
    }

private:
    template <class Reload, class Find>
    static QCoro::Task<ServiceResult<std::invoke_result_t<Find>>> look(
        Controller* controller, Loading* loading, Reload reload, Find find)
    {
        const Controller::Call call(controller);
        co_await reload();
        // A newer load counts in place of this one, so wait for it. Its end is looked for each
        // second too, since a controller without a page announces no change.
        while (loading->isRunning() && !call.isOver())
            co_await NextSignal { controller, &Controller::changed, 1s };
        if (call.isOver() || !loading->error().isEmpty())
            co_return Failure { loading->error(), nullptr };
        co_return find();
    }

    const Controller::Call m_call;
    Controller* m_controller;
    Loading& m_loading;
    const quint64 m_ticket;
    Outcome m_outcome;
};

}
