// What is done to a messenger that is linked: on and off, unlinking, repair, and its events.

#include "features/platform/operation.h"

namespace palindorvex::platform {

QCoro::Task<Outcome> PlatformController::update(QString name, bool isOn)
{
    Operation operation(this, { .loading = &PlatformState::isLoadingUpdate });
    // Tells which messenger is being switched, where the loading flag only tells that one is. The
    // name goes as soon as the wait is over, before the answer is judged, so that a refusal does
    // not leave it behind.
    m_state.updatingNames.insert(name);
    const auto answer = co_await m_service->update(name, isOn);
    m_state.updatingNames.remove(name);
    if (!operation.accepts(answer))
        co_return operation.outcome();
    operation.say(answer->message);
    // The status the service gives is used, not `isOn`. The row, the open detail and the account
    // get the same one; an answer without a status changes none of them.
    if (const auto status = answer->data.status) {
        changeRow(m_state.platforms, name, [&](IndexPlatform& row) { row.status = status; });
        if (auto* open = shown(name))
            open->status = status;
        m_account->updatePlatform(name, status);
    }
    co_return operation.outcome();
}

QCoro::Task<Outcome> PlatformController::destroy(QString name)
{
    // Given up before the request, so that an answer from the time when the messenger was linked
    // does not come in after the unlinking.
    m_profileLoads.invalidate();
    if (name == "eitaa_account")
        abandonSignIn();
    Operation operation(this, { .loading = &PlatformState::isLoadingDestroy });
    const auto answer = co_await m_service->destroy(name);
    if (!operation.accepts(answer))
        co_return operation.outcome();
    operation.say(answer->message);
    // Nothing is forgotten before the service has accepted; after a refusal the messenger is still
    // shown as linked.
    m_account->removePlatform(name);
    forget(name);
    reloadSoon(name);
    co_return operation.outcome();
}

void PlatformController::forget(const QString& name)
{
    changeRow(m_state.platforms, name, [](IndexPlatform& row) {
        // The row itself stays in the list. Its status is taken away rather than set to false,
        // which would read as linked but switched off.
        row.status.reset();
        row.connection.reset();
    });
    if (isOnShow(name)) {
        m_state.platform.reset();
        // What is still on its way knows the messenger as linked.
        m_chatRefreshes.invalidate();
        m_state.isLoadingChatRefresh = false;
    }
    if (name == "whatsapp")
        forgetWhatsappLink();
    if (name == "telegram" || name == "bale" || name == "soroush")
        clearPreview();
    if (auto* chats = m_state.accountChats(name))
        chats->clear();
    // A phone left here would stand for a sign-in that still waits for its code.
    if (name == "rubika_plus")
        m_state.rubikaPlusPhone.clear();
    if (name == "splus")
        m_state.splusPhone.clear();
}

QCoro::Task<Outcome> PlatformController::repairBot(QString name)
{
    // Repair shares its flag and tickets with signing in, so it does not start during a sign-in
    // step, and abandonSignIn() makes it late as well.
    if (m_state.isLoadingStore)
        co_return {};
    // The repaired detail is newer than one that is still loading.
    m_shows.invalidate();
    m_state.isLoadingShow = false;
    Operation operation(this, { .loading = &PlatformState::isLoadingStore, .tickets = &m_signIns });
    const auto answer = co_await m_service->repairBot(name);
    if (operation.isLate())
        co_return {};
    if (operation.accepts(answer) && answer->data)
        showDetail(name, *answer->data);
    co_return operation.outcome();
}

QCoro::Task<Outcome> PlatformController::loadBotLogs(QString name)
{
    // Compared before the name is overwritten below. A second call for the same bot is dropped
    // while its logs load; one for another bot goes ahead, and the old logs are cleared so that
    // they do not appear under the new name.
    const bool isSameBot = m_state.botLogsPlatform == name;
    if (m_state.isLoadingBotLogs && isSameBot)
        co_return {};
    if (!isSameBot)
        m_state.botLogs.clear();
    m_state.botLogsPlatform = name;

    // Errors go to a field of their own and the message is kept, so logs that fail to load do not
    // disturb what the page says.
    Operation operation(this,
        { .loading = &PlatformState::isLoadingBotLogs,
            .successful = nullptr,
            .error = &PlatformState::botLogsError,
            .tickets = &m_logLoads,
            .keepsMessage = true });
    const auto answer = co_await m_service->getBotLogs(name);
    if (operation.isLate() || !operation.accepts(answer))
        co_return operation.outcome();
    m_state.botLogs = answer->data.value_or(QList<BotLog>());
    if (auto* open = shown(name))
        open->botLogCount = 0;
    co_return operation.outcome();
}

QCoro::Task<QList<BotLog>> PlatformController::recentRegisterErrors(
    QString name, std::chrono::milliseconds window)
{
    const Call call(this);
    const auto errors = co_await m_service->getRecentRegisterLogs(name, window);
    // Looked up after the wait, because the open detail may have been closed or replaced
    // meanwhile.
    auto* open = shown(name);
    if (open && !errors.isEmpty() && !call.isOver()) {
        // The errors handed to the caller no longer count as unseen: 5 less 3 leaves 2. The count
        // may be lower than the number of errors, for loadBotLogs() sets it to 0, so it is kept
        // from going below that.
        open->botLogCount = std::max(0, open->botLogCount - int(errors.size()));
        touch();
    }
    co_return errors;
}

}
