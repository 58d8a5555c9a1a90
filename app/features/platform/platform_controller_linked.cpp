// What is done to a messenger that is linked: on and off, unlinking, repair, and its events.

#include "features/platform/platform_controller.h"

namespace palindorvex::platform {

QCoro::Task<Outcome> PlatformController::update(QString name, bool isOn)
{
    Action action(this, "switch:" + name);
    if (action.isRepeated())
        co_return {};
    // A missing status equals neither true nor false, so a messenger without one doesn't count as
    // switched, whichever way was asked for.
    const auto switched = [isOn](const Platform& now) {
        return now.status == isOn ? std::optional(SwitchedPlatform { isOn }) : std::nullopt;
    };
    const auto answer = co_await action.answer(
        [=, this] { return m_service->update(name, isOn); }, look(name, switched));
    // What gets shown is the status from the answer, not the one asked for. An accepted answer
    // without a status changes nothing.
    const auto status = action.accepts(answer) ? answer->data.status : std::nullopt;
    if (!status)
        co_return action.outcome();
    // The status is held in three places, the directory's row, the open detail and the account,
    // and they have to change together.
    changeDirectoryRow(name, [&](IndexPlatform& row) { row.status = status; });
    changeDetail(name, [&](Platform& open) { open.status = status; });
    m_account->updatePlatform({ .name = name, .status = status });
    co_return action.outcome();
}

// Shows the switch in its new position before the service has answered, and hands over the way
// back along with it.
QCoro::Task<Outcome> PlatformController::compressVideos(QString name, bool isOn)
{
    Action action(this, "compress:" + name);
    if (action.isRepeated())
        co_return {};
    // Hides the method show() within this function. A row without `videoCompression` stays as it
    // is.
    const auto show = [=, this](bool isShownOn) {
        changeRow(m_state.platforms, name, [&](IndexPlatform& row) {
            if (row.videoCompression)
                row.videoCompression->enabled = isShownOn;
        });
    };
    // The way there and the way back: with `isOn` true, the first shows the switch on and the
    // second shows it off.
    action.change(m_directoryLoading, [=] { show(isOn); }, [=] { show(!isOn); });
    // The setting is part of the directory's rows, not of a messenger's detail, so it is looked up
    // through index() and not through look(). A row that is gone or has no such setting doesn't
    // count as switched.
    const auto isSwitched = [=, this] {
        const auto* row = findRow(m_state.platforms, name);
        return row && row->videoCompression && row->videoCompression->enabled == isOn;
    };
    action.accepts(
        co_await action.answer([=, this] { return m_service->compressVideos(name, isOn); },
            Load::again(this, m_directoryLoading, [this] { return index(); }, isSwitched)));
    co_return action.outcome();
}

QCoro::Task<Outcome> PlatformController::destroy(QString name)
{
    if (isChanging(name))
        co_return {};
    Action action(this, "unlink:" + name);
    // An empty name belongs to a Platform that was never filled in; it looks unlinked too, but
    // says nothing about this messenger. One with a signed-out account or a linked Eitaa account
    // is not gone yet either.
    const auto isGone = [](const Platform& now) {
        return !now.name.isEmpty() && !now.isLinked() && !now.accountSignedOut()
            && !now.hasLinkedEitaaAccount();
    };
    const auto answer = co_await action.answer(
        [=, this] { return m_service->destroy(name); }, look(name, isGone));
    if (!action.accepts(answer))
        co_return action.outcome();
    m_account->removePlatform(name);
    forget(name);
    if (known(name))
        show(name);
    co_return action.outcome();
}

// Clears what the controller holds of the messenger's link: chats, codes, logs and sign-in phone
// numbers. The row stays in the directory and loses just its status and connection.
void PlatformController::forget(const QString& name)
{
    changeDirectoryRow(name, [](IndexPlatform& row) {
        row.status.reset();
        row.connection.reset();
    });
    // The messenger's page offers to connect it at once, before the service has answered again.
    changeDetail(name, [&](Platform& open) { open = { .name = name }; });
    forgetAccountChats(name);
    if (name == "whatsapp")
        clearPairingCode();
    m_state.botLogs.remove(name);
    m_botLogsLoadings[name].forget();
    forgetSignInPhone(name);
}

QCoro::Task<Outcome> PlatformController::repairBot(QString name)
{
    if (isChanging(name))
        co_return {};
    Action action(this, "repair:" + name);
    // Stricter than the test for a new connection: a bot without a reported connection doesn't
    // count as repaired.
    const auto repaired = [](const Platform& now) {
        const bool isRepaired = now.botConnection && now.botConnection->connected;
        return isRepaired ? std::optional(std::optional(now)) : std::nullopt;
    };
    const auto answer = co_await action.answer(
        [=, this] { return m_service->repairBot(name); }, look(name, repaired));
    if (action.accepts(answer) && answer->data)
        takeDetail(*answer->data);
    co_return action.outcome();
}

QCoro::Task<Outcome> PlatformController::loadBotLogs(QString name)
{
    Load load(this, m_botLogsLoadings[name]);
    const auto answer = co_await load.answer([&] { return m_service->getBotLogs(name); });
    if (answer) {
        // An answer without data gives an empty list. The count is set to zero together with it;
        // when the load fails, both stay as they were.
        m_state.botLogs[name] = answer->data.value_or(QList<BotLog>());
        changeDetail(name, [](Platform& open) { open.botLogCount = 0; });
    }
    co_return load.outcome();
}

QCoro::Task<QList<BotLog>> PlatformController::recentRegisterErrors(
    QString name, std::chrono::milliseconds window)
{
    const Call call(this);
    const auto errors = co_await m_service->getRecentRegisterLogs(name, window);
    // The errors are returned even if the call is over by now; only the change to the open detail
    // is left out.
    if (!errors.isEmpty() && !call.isOver()) {
        changeDetail(name, [&](Platform& open) {
            // Kept from falling below zero: a count of 2 with 3 errors gives 0, not -1. The size
            // is converted because std::max needs two values of one type.
            open.botLogCount = std::max(0, open.botLogCount - int(errors.size()));
        });
    }
    co_return errors;
}

}
