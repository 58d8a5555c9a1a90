#include "features/message/sending/sender.h"

#include "core/state/next_signal.h"
#include "core/text/text.h"
#include "features/message/sending/lost_message.h"
#include "features/message/sending/send_rules.h"

namespace palindorvex::message {

namespace {

using namespace std::chrono_literals;

/// How long the answer to a message may take before the sender also looks for the message.
constexpr std::chrono::milliseconds patience = 20s;
constexpr std::chrono::milliseconds pauseWhilePosted = 5s;
/// How long a message whose answer was lost waits to be looked for again. It starts with a second
/// and doubles, since the service may be overloaded.
constexpr std::chrono::milliseconds longestPause = 60s;
/// The service may take a while to take a message in, but no longer than this.
constexpr int secondsUntilArrival = 60;

bool isOverdue(const ClientReference& reference)
{
    const auto waited = reference.postedAt.secsTo(QDateTime::currentDateTime());
    // Somebody may have set the clock back.
    return waited < 0 || waited >= secondsUntilArrival;
}

/// Why the message can't be sent at all; empty when it can.
QString objectionTo(const WrittenMessage& message)
{
    if (!message.poll.isEmpty())
        return {};
    for (const auto& file : message.files) {
        // A message without its file would be another message.
        if (!file.media)
            return text(
                "بارگذاری انجام نشد. لطفاً دوباره تلاش کنید.", "Upload failed. Please try again.");
        if (message.files.size() == 1 && file.media->size > largestAttachment)
            return "حجم فایل نباید بیشتر از ۵۰ مگابایت باشد.";
    }
    return {};
}

QString missingNotice()
{
    return text(
        "پیامت به سرویس نرسیده؛ می‌تونی دوباره بفرستیش.",
        "The service doesn't have your message; you can send it again.");
}

/// The messengers to which the service delivers the message.
QSet<QString> participants(const MessengerProgresses& messengers)
{
    QSet<QString> names;
    for (const auto& progress : messengers) {
        if (progress.status != Delivery::NotChosen)
            names.insert(progress.messenger);
    }
    return names;
}

}

Sender::Sender(Container& container)
    : m_service(container.read(messageServiceProvider))
    , m_immediateSend(container.read(immediateSendProvider))
    , m_sent(container.read(sentMessagesProvider))
    , m_outage(container.read(outageProvider))
{
}

QCoro::Task<> Sender::send(std::shared_ptr<Outgoing> outgoing)
{
    if (const auto objection = objectionTo(outgoing->written()); !objection.isEmpty()) {
        refuse(outgoing, objection);
        co_return;
    }
    const Call call(this);
    auto attempt = outgoing->written().sendAt ? plan(outgoing) : post(outgoing);
    const auto outcome = co_await std::move(attempt);
    if (call.isOver())
        co_return;
    if (outgoing->state().isAccepted() || outcome.isAccepted())
        finish(outgoing, outcome.message);
    else if (!outgoing->reference().mayHaveArrived)
        refuse(outgoing, outcome.message);
    else
        co_await look(outgoing, outcome.kind == SendOutcome::Refused ? outcome.message : QString());
}

QCoro::Task<SendOutcome> Sender::post(std::shared_ptr<Outgoing> outgoing)
{
    const Call call(this);
    const auto token = co_await m_immediateSend->freshToken();
    if (call.isOver())
        co_return {};
    if (!token)
        co_return { SendOutcome::NeverLeft, token.error().message };

    auto& reference = outgoing->reference();
    const bool mayHaveArrivedBefore = reference.mayHaveArrived;
    notePosted(outgoing);
    auto body = toJson(storeRequest(outgoing->written()));
    body.get_object()["client_ref"] = toJsonString(reference.name);
    const auto follow = [&](const SendProgress& progress) {
        if (call.isOver())
            return;
        if (progress.messageId)
            take(outgoing, *progress.messageId);
        if (!progress.on.messenger.isEmpty())
            outgoing->change([&](auto& state) { state.messengers.take(progress.on); });
    };
    const auto outcome
        = co_await m_immediateSend->post(std::move(body), *token, follow, outgoing->m_answer);
    if (call.isOver())
        co_return {};
    const auto& state = outgoing->state();
    // The message was found while its answer was late, and its record tells how it fares.
    if (state.isAccepted() && !state.isBeingSent())
        co_return outcome.kind == SendOutcome::AnswerLost ? SendOutcome() : outcome;
    if (const auto id = queuedSendMessageId(outcome.queued)) {
        take(outgoing, *id);
        outgoing->change([&](auto& state) {
            state.messengers = queuedSendPlatforms(state.messengers, outcome.queued);
        });
    }
    if (outcome.kind == SendOutcome::AnswerLost && state.isAccepted())
        m_sent->awaitDelivery(state.messageId, participants(state.messengers), Attempt::First);
    // The end of this attempt says nothing about an earlier one whose answer was lost.
    if (!state.isAccepted())
        reference.mayHaveArrived = mayHaveArrivedBefore || outcome.kind == SendOutcome::AnswerLost;
    co_return outcome;
}

QCoro::Task<SendOutcome> Sender::plan(std::shared_ptr<Outgoing> outgoing)
{
    const Call call(this);
    auto& reference = outgoing->reference();
    // The service doesn't know a planned message by its name, and would plan it a second time.
    if (reference.mayHaveArrived) {
        const auto isPlanned = co_await takeIfThere(outgoing);
        if (call.isOver() || (isPlanned && *isPlanned))
            co_return {};
        if (!isPlanned)
            co_return { SendOutcome::AnswerLost, lostAnswerNotice() };
    }
    notePosted(outgoing);
    const auto answer = co_await m_service->store(storeRequest(outgoing->written()));
    // The message may have been found while its answer was late.
    if (call.isOver() || outgoing->state().isAccepted())
        co_return {};
    if (answer && answer->status) {
        take(outgoing, answer->data);
        co_return {};
    }
    // An error of the service may have come after it had planned the message.
    reference.mayHaveArrived = !answer && isUnanswered(answer.error());
    const bool isLost
        = reference.mayHaveArrived && (!answer.error().transport || isAnswerLost(answer.error()));
    co_return isLost ? SendOutcome { SendOutcome::AnswerLost, lostAnswerNotice() }
                     : SendOutcome { SendOutcome::Refused, refusalOf(answer) };
}

QCoro::Task<> Sender::look(std::shared_ptr<Outgoing> outgoing, QString refusal)
{
    const Call call(this);
    for (std::chrono::milliseconds pause = 1s;; pause = std::min(2 * pause, longestPause)) {
        const auto hasArrived = co_await takeIfThere(outgoing);
        if (call.isOver() || !outgoing->state().isOnItsWay())
            co_return;
        if (hasArrived && (!refusal.isEmpty() || isOverdue(outgoing->reference()))) {
            refuse(outgoing, refusal.isEmpty() ? missingNotice() : refusal);
            co_return;
        }
        if (outgoing->state().step != SendStep::LookedFor)
            moveTo(SendStep::LookedFor, outgoing, lostAnswerNotice());
        co_await NextSignal { m_outage.get(), &Outage::ended, pause };
        if (call.isOver())
            co_return;
    }
}

QCoro::Task<> Sender::lookWhilePosted(std::shared_ptr<Outgoing> outgoing)
{
    const Call call(this);
    const auto& state = outgoing->state();
    while (!call.isOver() && state.isBeingSent()) {
        if (state.step == SendStep::Posted) {
            const auto hasArrived = co_await takeIfThere(outgoing);
            // The connection has died before the service had the message. post() then ends, and
            // the message comes back to the user.
            if (hasArrived && !*hasArrived && !call.isOver() && isOverdue(outgoing->reference()))
                outgoing->m_answer.cancel();
        } else {
            // The answer may fall silent after its first lines, while the service goes on.
            const auto now = co_await m_sent->show(state.messageId);
            const bool isServed = now && now->status && !now->data.hasPendingDelivery();
            if (isServed && !call.isOver() && state.isBeingSent()) {
                outgoing->setStep(SendStep::Finished);
                // post() then ends, and tells whoever waits for the message.
                outgoing->m_answer.cancel();
            }
        }
        co_await NextSignal { this, &Controller::changed, pauseWhilePosted };
    }
}

QCoro::Task<ServiceResult<bool>> Sender::takeIfThere(std::shared_ptr<Outgoing> outgoing)
{
    const Call call(this);
    const auto found = co_await findLost(m_service, outgoing->written());
    if (!found)
        co_return found.error();
    // The answer to the message itself may have come meanwhile, or another search has found it.
    if (*found && !call.isOver() && outgoing->state().isOnItsWay()) {
        take(outgoing, **found);
        finish(outgoing);
    }
    co_return found->has_value();
}

void Sender::moveTo(SendStep step, const std::shared_ptr<Outgoing>& outgoing, const QString& error)
{
    outgoing->setStep(step, error);
    Q_EMIT moved(outgoing);
}

void Sender::notePosted(const std::shared_ptr<Outgoing>& outgoing)
{
    auto& reference = outgoing->reference();
    reference.postedAt = QDateTime::currentDateTime();
    // This holds until the answer says otherwise, since the program may end before the answer
    // comes.
    reference.mayHaveArrived = true;
    moveTo(SendStep::Posted, outgoing);
    // A coroutine that waits would keep the sender alive for as long.
    QTimer::singleShot(patience, this, [this, outgoing] {
        if (!isDisposed())
            lookWhilePosted(outgoing);
    });
}

void Sender::take(const std::shared_ptr<Outgoing>& outgoing, qint64 id)
{
    if (outgoing->state().messageId == id)
        return;
    outgoing->reference().mayHaveArrived = false;
    outgoing->change([id](auto& state) {
        state.messageId = id;
        state.message.reset();
    });
    moveTo(SendStep::Taken, outgoing);
}

void Sender::take(const std::shared_ptr<Outgoing>& outgoing, const Message& found)
{
    take(outgoing, found.id);
    outgoing->change([&](auto& state) {
        state.message = found;
        state.messengers.take(found);
    });
}

void Sender::finish(const std::shared_ptr<Outgoing>& outgoing, const QString& error)
{
    const bool isUnclear = m_sent->isDeliveryUnclear(outgoing->state().messageId);
    moveTo(isUnclear ? SendStep::DeliveryUnclear : SendStep::Finished, outgoing, error);
}

void Sender::refuse(const std::shared_ptr<Outgoing>& outgoing, const QString& reason)
{
    outgoing->reference().mayHaveArrived = false;
    moveTo(SendStep::Refused, outgoing, reason);
}

}
