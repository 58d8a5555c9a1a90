#include "features/message/sending/outbox.h"

#include "core/design/toasts.h"
#include "core/state/next_signal.h"
#include "features/message/sending/outbox_notices.h"

namespace palindorvex::message {

Outbox::Outbox(Container& container)
    : m_sent(container.read(sentMessagesProvider))
    , m_account(container.read(account::baseControllerProvider))
    , m_auth(container.read(authStateProvider))
    , m_leaving(container.read(leavingProvider))
    , m_sender(std::make_shared<Sender>(container))
    , m_storage(container.read(preferencesProvider))
{
    connect(m_sender.get(), &Sender::moved, this, &Outbox::follow);
    connect(m_auth.get(), &Controller::changed, this, &Outbox::begin);
    QMetaObject::invokeMethod(this, &Outbox::begin, Qt::QueuedConnection);
}

void Outbox::onReset()
{
    // Somebody whose session the service has ended gets everything back by signing in again.
    if (std::exchange(m_hasBegun, false)) {
        m_kept = {};
        if (!m_leaving->losses().isEmpty())
            m_kept = { m_auth->user(), unsent() + m_drafts.all() };
    }
    m_sender->reset();
    for (const auto& outgoing : std::exchange(m_outgoing, {}))
        outgoing->abandon();
    m_drafts = {};
    m_newest = 0;
}

void Outbox::onDispose()
{
    m_sender->dispose();
    for (const auto& outgoing : std::as_const(m_outgoing))
        outgoing->m_answer.cancel();
}

void Outbox::begin()
{
    if (isDisposed() || !m_auth->hasUser() || std::exchange(m_hasBegun, true))
        return;
    auto [messages, newest] = m_storage.read();
    const auto kept = std::exchange(m_kept, {});
    if (kept.user == m_auth->user())
        messages += kept.messages;
    m_newest = std::max(m_newest, newest);
    QStringList unsent;
    QStringList lostFiles;
    for (auto& message : messages) {
        lostFiles += std::exchange(message.lostFiles, {});
        if (message.isUnchanged() && !message.reference->mayHaveArrived
            && message.problem.isEmpty()) {
            message.problem = endedNotice();
            unsent.append(nameOf(message));
        }
        takeIn(message);
    }
    saveOutgoing();
    saveDrafts();
    if (!lostFiles.isEmpty())
        warningDialog(lostFilesNotice(lostFiles));
    if (!unsent.isEmpty())
        failedDialog(unsentNotice(unsent));
}

void Outbox::takeIn(const WrittenMessage& message)
{
    if (!message.isUnchanged()) {
        m_drafts.add(message);
        return;
    }
    const auto outgoing = std::make_shared<Outgoing>(message, m_sent);
    outgoing->m_isLeft = true;
    m_outgoing.append(outgoing);
    if (message.reference->mayHaveArrived) {
        outgoing->setStep(SendStep::Posted);
        m_sender->look(outgoing);
    } else {
        outgoing->setStep(SendStep::Refused, message.problem);
    }
}

// Sending messages

std::shared_ptr<Outgoing> Outbox::store(WrittenMessage message, qint64 newestThere)
{
    const auto outgoing = std::make_shared<Outgoing>(std::move(message), m_sent);
    outgoing->reference().postedAt = QDateTime::currentDateTime();
    m_outgoing.append(outgoing);
    saveOutgoing();
    send(outgoing, newestThere);
    return outgoing;
}

QCoro::Task<> Outbox::send(std::shared_ptr<Outgoing> outgoing, qint64 newestThere)
{
    const Call call(this);
    while (const auto earlier = predecessor(outgoing)) {
        co_await NextSignal { earlier.get(), &Controller::changed };
        if (call.isOver())
            co_return;
    }
    auto& reference = outgoing->reference();
    if (!reference.mayHaveArrived)
        reference.newestBefore = std::max(newestThere, m_newest);
    m_sender->send(outgoing);
}

std::shared_ptr<Outgoing> Outbox::predecessor(const std::shared_ptr<Outgoing>& outgoing) const
{
    const auto& message = outgoing->written();
    for (const auto& other : m_outgoing) {
        if (other == outgoing)
            break;
        const auto step = other->state().step;
        const bool isSameRoom
            = message.chatRoomId && other->written().chatRoomId == message.chatRoomId;
        const bool isEqual = other->written().reference->digest == message.reference->digest;
        if ((isSameRoom && (step == SendStep::Waiting || step == SendStep::Posted))
            || (isEqual && other->state().isOnItsWay()))
            return other;
    }
    return nullptr;
}

void Outbox::follow(const std::shared_ptr<Outgoing>& outgoing)
{
    const auto& state = outgoing->state();
    if (state.step == SendStep::Taken) {
        m_newest = std::max(m_newest, state.messageId);
        Q_EMIT accepted(outgoing->written());
    } else if (state.isAccepted()) {
        m_outgoing.removeOne(outgoing);
        if (state.error.isEmpty())
            m_account->updateIntro("message");
        if (state.messageId && !outgoing->written().sendAt)
            m_sent->refreshDeliveryStatuses({ state.messageId });
    }
    saveOutgoing();
    if (!state.isBeingSent())
        tell(outgoing);
}

void Outbox::tell(const std::shared_ptr<Outgoing>& outgoing)
{
    const auto& state = outgoing->state();
    QString news;
    // While the outbox still looks for the message, the user hears nothing: they hear how that has
    // ended.
    if (outgoing->m_isLeft)
        news = state.step == SendStep::LookedFor ? QString() : awayNotice(*outgoing);
    // The page of this message is open. A room shows the error by itself, and so does the sending
    // form once the service has the message, or once the form has taken it back.
    else if (!state.isAccepted() && !outgoing->written().chatRoomId
        && m_outgoing.contains(outgoing))
        news = state.error;
    if (!news.isEmpty())
        failedDialog(news);
}

// When pages open and close

void Outbox::leave(const std::shared_ptr<Outgoing>& outgoing)
{
    outgoing->m_isLeft = true;
    touch();
}

void Outbox::dismiss(const std::shared_ptr<Outgoing>& outgoing)
{
    leave(outgoing);
    if (outgoing->state().isAccepted())
        m_outgoing.removeOne(outgoing);
}

void Outbox::takeBack(const std::shared_ptr<Outgoing>& outgoing)
{
    // A page may outlive its user for a moment.
    if (!m_auth->hasUser())
        return;
    m_outgoing.removeOne(outgoing);
    saveOutgoing();
}

void Outbox::keep(const WrittenMessage& message)
{
    // A page may outlive its user for a moment.
    if (!m_auth->hasUser())
        return;
    takeIn(message);
    saveOutgoing();
    saveDrafts();
}

void Outbox::saveDrafts(const void* form, const QList<WrittenMessage>& messages)
{
    if (m_drafts.setOpen(form, messages))
        saveDrafts();
}

std::shared_ptr<Outgoing> Outbox::resume(std::optional<qint64> chatRoomId)
{
    std::shared_ptr<Outgoing> oldest;
    for (const auto& outgoing : std::as_const(m_outgoing)) {
        if (outgoing->m_isLeft && outgoing->written().chatRoomId == chatRoomId
            && (!oldest || outgoing->reference().since < oldest->reference().since))
            oldest = outgoing;
    }
    if (oldest)
        oldest->m_isLeft = false;
    return oldest;
}

std::optional<WrittenMessage> Outbox::takeWaiting(std::optional<qint64> chatRoomId)
{
    const auto message = m_drafts.take(chatRoomId);
    // Until the next turn the message stays stored: by then its page has saved it as its own.
    if (message)
        QMetaObject::invokeMethod(this, [this] { saveDrafts(); }, Qt::QueuedConnection);
    return message;
}

Leaving::Watch Outbox::watch() const
{
    int refused = 0;
    QList<std::shared_ptr<Outgoing>> watched;
    for (const auto& outgoing : m_outgoing) {
        if (outgoing->state().isOnItsWay())
            watched.append(outgoing);
        else if (!outgoing->state().isAccepted())
            ++refused;
    }
    // A page may take one of these messages back into its form meanwhile. It is watched all the
    // same.
    return [this, refused, watched]() mutable {
        for (const auto& outgoing : m_outgoing) {
            if (outgoing->state().isOnItsWay() && !watched.contains(outgoing))
                watched.append(outgoing);
        }
        Leaving::Standing standing { .refused = refused, .hasDrafts = m_drafts.hasContent() };
        for (const auto& outgoing : std::as_const(watched)) {
            if (outgoing->state().isOnItsWay())
                ++standing.onTheirWay;
            else if (!outgoing->state().isAccepted())
                ++standing.failed;
        }
        return standing;
    };
}

// What is stored on this device

QList<WrittenMessage> Outbox::unsent() const
{
    QList<WrittenMessage> unsent;
    for (const auto& outgoing : m_outgoing) {
        if (!outgoing->state().isAccepted())
            unsent.append(outgoing->unsent());
    }
    return unsent;
}

bool Outbox::isKeeping() const
{
    // Before `begin`, the outbox would write over what the last run has left. From the first step
    // of a sign-out on, nothing of the user is written any more.
    return m_hasBegun && m_auth->hasUser() && !isDisposed();
}

void Outbox::saveOutgoing()
{
    touch();
    if (isKeeping())
        m_storage.keepOutgoing(unsent(), m_newest);
}

void Outbox::saveDrafts()
{
    touch();
    if (isKeeping())
        m_storage.keepDrafts(m_drafts.all());
}

}
