/*
 * Copies the form's messages that aren't blank to the outbox once the changes pause, and at once
 * when Leaving asks for it. pause() empties the stored copy and stops further saves until
 * resume(), while leave() hands the drafts over for good.
 */
#include "features/message/sending/draft_keeper.h"

#include "core/text/text.h"

namespace palindorvex::message {

using namespace std::chrono_literals;

namespace {

constexpr std::chrono::milliseconds pauseInWriting = 600ms;
/// The longest wait before a draft is saved. While an upload tells how far it is, the form changes
/// without a pause.
constexpr std::chrono::milliseconds longestDelay = 3s;

}

QString lateNotice()
{
    return text(
        "زمان ارسالش گذشته؛ زمان تازه‌ای انتخاب کن یا همین حالا بفرستش.",
        "The time it was to go out has passed. Choose a new one, or send it now.");
}

DraftKeeper::DraftKeeper(Container& container, std::function<QList<WrittenMessage>()> current)
    : m_outbox(container.read(outboxProvider))
    , m_auth(container.read(authStateProvider))
    , m_current(std::move(current))
    , m_session(m_auth->session())
{
    m_timer.setSingleShot(true);
    m_timer.callOnTimeout([this] { save(); });
    const auto leaving = container.read(leavingProvider);
    // The keeper is no QObject, so its timer serves as the context: the connection ends when the
    // timer is destroyed with the keeper.
    QObject::connect(leaving.get(), &Leaving::wanted, &m_timer, [this] { save(); });
}

QList<WrittenMessage> DraftKeeper::drafts() const
{
    auto drafts = m_current();
    drafts.removeIf(std::mem_fn(&WrittenMessage::isBlank));
    return drafts;
}

void DraftKeeper::noteChange()
{
    if (!isKeeping())
        return;
    // An idle timer means that this is the first change since the last save, so the three seconds
    // start here.
    if (!m_timer.isActive())
        m_latest.setRemainingTime(longestDelay);
    // Each change restarts the timer. 1 s after the first change the wait is 600 ms; after 2.8 s
    // only 200 ms are left, so steady writing can't put the save off further.
    m_timer.start(std::min<std::chrono::milliseconds>(
        pauseInWriting, std::chrono::milliseconds(m_latest.remainingTime())));
}

void DraftKeeper::save()
{
    m_timer.stop();
    if (!isKeeping())
        return;
    // Notes the new drafts and compares them with the old in one step; unchanged drafts aren't
    // written again.
    if (const auto drafts = this->drafts(); std::exchange(m_saved, drafts) != drafts)
        m_outbox->saveDrafts(this, drafts);
}

void DraftKeeper::pause()
{
    m_timer.stop();
    // The stored list is about to be empty. Without this, the same text after resume() would count
    // as saved already.
    m_saved.clear();
    m_outbox->saveDrafts(this, {});
    m_isPaused = true;
}

void DraftKeeper::leave()
{
    m_timer.stop();
    if (!isKeeping())
        return;
    for (const auto& draft : drafts())
        m_outbox->keep(draft);
    m_outbox->saveDrafts(this, {});
}

}
