#include "features/message/sending/outbox.h"

#include "core/design/toasts.h"
#include "core/text/text.h"
#include "features/message/sending/scheduled_search.h"
#include "features/message/sending/send_rules.h"

#include <QCoroSignal>

namespace palindorvex::message {

namespace {

constexpr auto storedKey = "outbox_v1";
constexpr auto draftKey = "send_draft_v1";

void write(Preferences& preferences, const char* key, const Json& json)
{
    preferences.setValue(key, QString::fromUtf8(toBytes(json)));
}

Json read(const Preferences& preferences, const char* key)
{
    return parseJson(preferences.value(key).toString().toUtf8());
}

QList<ClientReference> referencesFrom(const Json& stored)
{
    const auto* references = find(stored, "references");
    try {
        return references ? fromJson<QList<ClientReference>>(*references)
                          : QList<ClientReference>();
    } catch (const ParseError&) {
        return {};
    }
}

/// Those that the service has not left out.
QSet<QString> participants(const MessengerProgresses& messengers)
{
    QSet<QString> names;
    for (const auto& progress : messengers) {
        if (progress.status != Delivery::NotChosen)
            names.insert(progress.messenger);
    }
    return names;
}

/// Why it can't even be tried.
QString objectionTo(const WrittenMessage& message)
{
    if (!message.poll.isEmpty())
        return {};
    for (const auto& file : message.files) {
        // Without its file it would be another message.
        if (!file.media)
            return text(
                "بارگذاری انجام نشد. لطفاً دوباره تلاش کنید.", "Upload failed. Please try again.");
        if (message.files.size() == 1 && file.media->size > largestAttachment)
            return "حجم فایل نباید بیشتر از ۵۰ مگابایت باشد.";
    }
    return {};
}

bool has(const SendingState& state, Delivery delivery)
{
    return std::ranges::any_of(
        state.messengers, [=](const auto& messenger) { return messenger.status == delivery; });
}

/// By which its writer knows it again.
QString nameOf(const WrittenMessage& message)
{
    constexpr qsizetype longest = 40;
    auto name
        = message.poll.isEmpty() ? message.text.plainText().simplified() : message.poll.question;
    if (name.isEmpty() && !message.files.isEmpty())
        name = message.files.first().name;
    return name.size() > longest ? name.left(longest) + "…" : name;
}

/// For a user who is on another page by now; empty when all is well.
QString awayNotice(const WrittenMessage& message, const SendingState& state)
{
    if (!state.isAccepted && !state.isUnconfirmed)
        return text("پیامت ارسال نشد و توی فرمش منتظرته. ",
                   "Your message wasn't sent; it waits in its form. ")
            + state.error;
    const bool hasFailed = has(state, Delivery::Failed);
    QString news = state.error;
    if (news.isEmpty()
        && (has(state, Delivery::Some) || (hasFailed && has(state, Delivery::Success))))
        news = text("بخشی از ارسال انجام نشد", "Partly sent");
    else if (news.isEmpty() && hasFailed)
        news = text("ارسال انجام نشد", "Not sent");
    // Another one may be in sight by now.
    return news.isEmpty() ? news
                          : text("پیام «%1»: ", "Message “%1”: ").arg(nameOf(message)) + news;
}

}

Outbox::Outbox(Container& container)
    : m_service(container.read(messageServiceProvider))
    , m_immediateSend(container.read(immediateSendProvider))
    , m_sent(container.read(sentMessagesProvider))
    , m_account(container.read(account::baseControllerProvider))
    , m_preferences(container.read(preferencesProvider))
    , m_auth(container.read(authStateProvider))
{
    load();
}

void Outbox::onReset()
{
    for (const auto& outgoing : std::exchange(m_outgoing, {})) {
        outgoing->m_stream.cancel();
        outgoing->change([](auto& state) {
            state.isFinished = true;
            state.error = state.isAccepted ? QString() : unauthorised().message;
        });
    }
    load();
}

void Outbox::onDispose()
{
    for (const auto& outgoing : std::as_const(m_outgoing))
        outgoing->m_stream.cancel();
}

int Outbox::onTheirWay() const
{
    return int(std::ranges::count_if(m_outgoing, [](const auto& outgoing) {
        return !outgoing->state().isAccepted && !outgoing->state().isFinished;
    }));
}

// Sending

std::shared_ptr<Outgoing> Outbox::store(const WrittenMessage& message)
{
    const auto outgoing = std::make_shared<Outgoing>(message, m_sent);
    if (const auto objection = objectionTo(message); !objection.isEmpty()) {
        m_outgoing.append(outgoing);
        finish(outgoing, objection);
        return outgoing;
    }
    if (message.chatRoomId) {
        m_outgoing.append(outgoing);
        sendInTurn(outgoing);
        return outgoing;
    }
    outgoing->m_reference = m_references.nameOf(toJson(storeRequest(message)));
    const auto same = std::ranges::find_if(m_outgoing, [&](const auto& other) {
        return other->m_reference == outgoing->m_reference && !other->state().isFinished;
    });
    if (same != m_outgoing.end()) {
        (*same)->m_isLeft = false;
        return *same;
    }
    m_outgoing.append(outgoing);
    send(outgoing);
    return outgoing;
}

QCoro::Task<> Outbox::sendInTurn(std::shared_ptr<Outgoing> outgoing)
{
    const Call call(this);
    save();
    while (const auto earlier = predecessor(outgoing)) {
        co_await qCoro(earlier.get(), &Controller::changed);
        if (call.isOver())
            co_return;
    }
    // By now the name of an equal one before it is forgotten.
    outgoing->m_reference = m_references.nameOf(toJson(storeRequest(outgoing->written())));
    co_await send(outgoing);
}

std::shared_ptr<Outgoing> Outbox::predecessor(const std::shared_ptr<Outgoing>& outgoing) const
{
    for (const auto& other : m_outgoing) {
        if (other == outgoing)
            break;
        const auto& state = other->state();
        if (other->written().chatRoomId == outgoing->written().chatRoomId && !state.isAccepted
            && !state.isFinished)
            return other;
    }
    return nullptr;
}

QCoro::Task<> Outbox::send(std::shared_ptr<Outgoing> outgoing)
{
    const Call call(this);
    save();
    auto request = storeRequest(outgoing->written());
    auto attempt
        = request.sendAt ? plan(outgoing, std::move(request)) : post(outgoing, toJson(request));
    const auto refusal = co_await std::move(attempt);
    if (!call.isOver())
        finish(outgoing, refusal);
}

QCoro::Task<Outbox::Refusal> Outbox::post(std::shared_ptr<Outgoing> outgoing, Json body)
{
    const Call call(this);
    const bool wasOpen = isOpen(*outgoing);
    const auto token = co_await m_immediateSend->freshToken();
    if (call.isOver())
        co_return std::nullopt;
    if (!token)
        co_return token.error().message;

    setOpen(*outgoing, true);
    outgoing->change([](auto& state) { state.isPosted = true; });
    body.get_object()["client_ref"] = toJsonString(outgoing->m_reference);
    const auto outcome = co_await m_immediateSend->post(
        std::move(body), *token,
        [&](const SendProgress& progress) {
            if (!call.isOver())
                follow(*outgoing, progress);
        },
        outgoing->m_stream);
    if (call.isOver())
        co_return std::nullopt;

    if (outcome.kind == SendOutcome::Unreached)
        outgoing->change([](auto& state) { state.isPosted = false; });
    if (outcome.kind == SendOutcome::Broken && outgoing->state().messageId)
        m_sent->awaitDelivery(outgoing->state().messageId,
            participants(outgoing->state().messengers), Attempt::First);
    if (const auto queued = queuedSendMessageId(outcome.queued)) {
        accept(*outgoing, *queued);
        outgoing->change([&](auto& state) {
            state.messengers = queuedSendPlatforms(state.messengers, outcome.queued);
        });
    }
    // What did not get out of this device says nothing about an earlier attempt.
    setOpen(*outgoing,
        outcome.kind == SendOutcome::Unreached ? wasOpen : outcome.message == interruptionNotice());
    co_return outcome.isAccepted() ? Refusal() : outcome.message;
}

void Outbox::follow(Outgoing& outgoing, const SendProgress& progress)
{
    if (progress.messageId)
        accept(outgoing, *progress.messageId);
    if (!progress.on.messenger.isEmpty())
        outgoing.change([&](auto& state) { state.messengers.take(progress.on); });
}

void Outbox::accept(Outgoing& outgoing, qint64 messageId)
{
    if (outgoing.state().messageId == messageId)
        return;
    outgoing.change([&](auto& state) {
        state.isAccepted = true;
        state.messageId = messageId;
    });
    m_references.forget(outgoing.m_reference);
    save();
}

QCoro::Task<Outbox::Refusal> Outbox::plan(std::shared_ptr<Outgoing> outgoing, StoreRequest request)
{
    const Call call(this);
    if (isOpen(*outgoing)) {
        // The service would plan it a second time.
        const auto isThere = co_await isPlanned(outgoing);
        if (call.isOver() || (isThere && *isThere))
            co_return std::nullopt;
        if (!isThere)
            co_return isThere.error().message;
    }
    setOpen(*outgoing, true);
    const auto answer = co_await m_service->store(std::move(request));
    if (call.isOver())
        co_return std::nullopt;
    if (answer && answer->status) {
        takePlan(*outgoing, answer->data);
        co_return std::nullopt;
    }
    // One that can't be read may be a yes, and an error of the service may have come afterwards.
    const bool isKnown = answer || !isUnanswered(answer.error());
    const auto isThere = isKnown ? ServiceResult<bool>(false) : co_await isPlanned(outgoing);
    if (call.isOver() || (isThere && *isThere))
        co_return std::nullopt;
    const bool hasEnded = answer || (answer.error().transport && !isAnswerLost(answer.error()));
    if (!isThere || !hasEnded)
        co_return interruptionNotice();
    setOpen(*outgoing, false);
    co_return refusalOf(answer);
}

QCoro::Task<ServiceResult<bool>> Outbox::isPlanned(std::shared_ptr<Outgoing> outgoing)
{
    const Call call(this);
    const auto& written = outgoing->written();
    const auto found
        = co_await findScheduled(m_service, plannedMessage(written), written.chatRoomId);
    if (!found)
        co_return found.error();
    if (!call.isOver() && *found)
        takePlan(*outgoing, **found);
    co_return found->has_value();
}

void Outbox::takePlan(Outgoing& outgoing, const Message& planned)
{
    outgoing.change([&](auto& state) { state.message = planned; });
    accept(outgoing, planned.id);
}

void Outbox::finish(const std::shared_ptr<Outgoing>& outgoing, const Refusal& refusal)
{
    outgoing->change([&](auto& state) {
        state.isFinished = true;
        state.isAccepted |= !refusal;
        state.isUnconfirmed
            = state.messageId ? m_sent->isUnconfirmed(state.messageId) : isOpen(*outgoing);
        // It stays in the form when the notice of the last attempt has gone.
        state.error = isOpen(*outgoing) ? interruptionNotice() : refusal.value_or(QString());
    });
    tell(*outgoing, refusal);
    if (!refusal)
        m_account->updateIntro("message");
    if (outgoing->state().isAccepted) {
        m_references.forget(outgoing->m_reference);
        m_outgoing.removeOne(outgoing);
    }
    if (outgoing->m_isLeft)
        leave(outgoing);
    save();
    if (const auto id = outgoing->state().messageId; id && !outgoing->written().sendAt)
        m_sent->refreshDeliveryStatuses({ id });
}

void Outbox::tell(const Outgoing& outgoing, const Refusal& refusal)
{
    QString news;
    if (outgoing.m_isLeft)
        news = awayNotice(outgoing.written(), outgoing.state());
    else if (!outgoing.state().isAccepted)
        news = refusal.value_or(QString());
    if (!news.isEmpty())
        failedDialog(news);
}

bool Outbox::isOpen(const Outgoing& outgoing) const
{
    return m_references.isOpen(outgoing.m_reference);
}

void Outbox::setOpen(const Outgoing& outgoing, bool isOpen)
{
    m_references.setOpen(outgoing.m_reference, isOpen);
    save();
}

// What the service has not taken

void Outbox::leave(const std::shared_ptr<Outgoing>& outgoing)
{
    // The service has it, or it was another user's.
    if (!m_outgoing.contains(outgoing))
        return;
    outgoing->m_isLeft = true;
    // After a lost answer, the room's next page looks for the message.
    const bool isSought = outgoing->written().chatRoomId && outgoing->state().isUnconfirmed;
    if (outgoing->state().isFinished && !isSought) {
        m_outgoing.removeOne(outgoing);
        keep(unsent(*outgoing));
    }
}

void Outbox::dismiss(const std::shared_ptr<Outgoing>& outgoing)
{
    leave(outgoing);
    if (outgoing->state().isAccepted)
        m_outgoing.removeOne(outgoing);
}

void Outbox::takeBack(const std::shared_ptr<Outgoing>& outgoing)
{
    m_outgoing.removeOne(outgoing);
    save();
}

void Outbox::confirm(const std::shared_ptr<Outgoing>& outgoing, const Message& found)
{
    outgoing->change([&](auto& state) {
        state.message = found;
        state.isUnconfirmed = false;
        state.error.clear();
    });
    accept(*outgoing, found.id);
    m_outgoing.removeOne(outgoing);
}

void Outbox::keep(const WrittenMessage& message)
{
    m_waiting.append(message);
    save();
    touch();
}

std::shared_ptr<Outgoing> Outbox::resume(std::optional<qint64> chatRoomId)
{
    const auto left = std::ranges::find_if(m_outgoing, [&](const auto& outgoing) {
        return outgoing->m_isLeft && outgoing->written().chatRoomId == chatRoomId;
    });
    if (left == m_outgoing.end())
        return nullptr;
    (*left)->m_isLeft = false;
    return *left;
}

std::optional<WrittenMessage> Outbox::takeWaiting(std::optional<qint64> chatRoomId)
{
    const auto waiting = std::ranges::find(m_waiting, chatRoomId, &WrittenMessage::chatRoomId);
    if (waiting == m_waiting.end())
        return std::nullopt;
    const auto message = m_waiting.takeAt(waiting - m_waiting.begin());
    save();
    return message;
}

WrittenMessage Outbox::unsent(const Outgoing& outgoing) const
{
    auto message = outgoing.written();
    message.problem = isOpen(outgoing) ? interruptionNotice() : outgoing.state().error;
    return message;
}

// On this device

void Outbox::saveDraft(const void* form, const WrittenMessage& message)
{
    const auto known = std::ranges::find(m_drafts, form, &Draft::form);
    if (message.isBlank())
        m_drafts.removeIf([=](const Draft& draft) { return draft.form == form; });
    else if (known != m_drafts.end())
        known->stored = storedMessage(message);
    else
        m_drafts.append({ form, storedMessage(message) });
    saveDrafts();
}

void Outbox::saveDrafts()
{
    if (!m_auth->hasUser())
        return;
    boost::json::array drafts;
    for (const auto& draft : std::as_const(m_drafts))
        drafts.push_back(draft.stored);
    if (!drafts.empty())
        write(*m_preferences, draftKey, drafts.size() == 1 ? drafts[0] : Json(drafts));
    else if (m_preferences->value(draftKey).isValid())
        m_preferences->remove(draftKey);
}

void Outbox::save()
{
    touch();
    // From the first step of a sign-out on, nothing of the user is written any more.
    if (!m_auth->hasUser())
        return;
    boost::json::array messages;
    for (const auto& message : std::as_const(m_waiting))
        messages.push_back(storedMessage(message));
    for (const auto& outgoing : std::as_const(m_outgoing)) {
        if (!outgoing->state().isAccepted)
            messages.push_back(storedMessage(unsent(*outgoing)));
    }
    write(*m_preferences, storedKey,
        { { "messages", messages }, { "references", toJson(m_references.all()) } });
}

void Outbox::load()
{
    const auto stored = read(*m_preferences, storedKey);
    m_references = ClientReferences(referencesFrom(stored));
    boost::json::array messages;
    if (const auto* kept = find(stored, "messages"); kept && kept->is_array())
        messages = kept->get_array();
    // The program has ended over open forms.
    const auto drafts = read(*m_preferences, draftKey);
    if (drafts.is_array())
        messages.insert(messages.end(), drafts.get_array().begin(), drafts.get_array().end());
    else
        messages.push_back(drafts);
    m_waiting.clear();
    for (const auto& message : messages) {
        if (auto kept = messageFromStored(message))
            m_waiting.append(std::move(*kept));
    }
    save();
    m_drafts.clear();
    saveDrafts();
}

}
