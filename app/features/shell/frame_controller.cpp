/*
 * Keeps the account, its connections and the update check current while the frame is open, and
 * turns back presses into navigation or exit. Signals of the account controller arrive in
 * followAccount, which notices the end of a load and then offers an update or keeps the error. Two
 * timers and the activation of the application trigger the refreshes. The constructor starts the
 * timers but no load, so loadAccount must be called for the first one.
 */
#include "features/shell/frame_controller.h"

#include "core/design/toasts.h"
#include "core/text/digits.h"
#include "core/text/text.h"

#include <QGuiApplication>
#include <QWindow>

#include <algorithm>

namespace palindorvex::shell {

using namespace std::chrono_literals;

namespace {

bool isWindowInSight()
{
    const auto windows = QGuiApplication::topLevelWindows();
    return std::ranges::any_of(windows, [](const QWindow* window) { return window->isExposed(); });
}

}

AccountRow accountRow(const account::User& user)
{
    const auto name = user.fullname.trimmed();
    const auto phone = localizedDigits(user.phone);
    // A name of spaces or a lone "-" counts as none, and the phone number takes its place. Without
    // either, the name is "-".
    if (!name.isEmpty() && name != "-")
        return { name, phone, user.avatar };
    return { phone.isEmpty() ? "-" : phone, phone, user.avatar };
}

// m_lastUpdateCheck is initialised through m_surroundings.now(), so m_surroundings must stay
// declared before it.
FrameController::FrameController(Container& container, Surroundings surroundings)
    : m_surroundings(std::move(surroundings))
    , m_auth(container.read(auth::authControllerProvider))
    , m_account(container.read(account::baseControllerProvider))
    , m_updates(container.read(account::updatePromptsProvider))
    , m_router(container.read(goRouterProvider))
    , m_processes(container.read(processesProvider))
    , m_leaving(container.read(leavingProvider))
    , m_lastUpdateCheck(m_surroundings.now())
{
    connect(m_account.get(), &Controller::changed, this, &FrameController::followAccount);
    // A user who wanted to sign out because the account could not be
    // loaded, but has stayed, needs it after all.
    connect(m_leaving.get(), &Leaving::stayed, this, [this] {
        if (!m_account->loading().error.isEmpty())
            loadAccount();
    });
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this,
        [this](Qt::ApplicationState state) {
            if (state == Qt::ApplicationActive)
                resume();
        });
    connect(&m_updateTimer, &QTimer::timeout, this, [this] { checkForUpdate(); });
    connect(&m_connectionTimer, &QTimer::timeout, this, &FrameController::refreshConnections);
    m_updateTimer.start(m_surroundings.untilUpdateCheck);
    m_connectionTimer.start(m_surroundings.untilConnectionRefresh);
}

void FrameController::onDispose()
{
    // The application object lives on after this controller, and others can hold the account and
    // m_leaving. Without these lines their signals could still start work after disposal.
    disconnect(qGuiApp, nullptr, this, nullptr);
    disconnect(m_account.get(), nullptr, this, nullptr);
    disconnect(m_leaving.get(), nullptr, this, nullptr);
    m_updateTimer.stop();
    m_connectionTimer.stop();
}

void FrameController::loadAccount()
{
    m_failure.clear();
    touch();
    m_account->base();
}

void FrameController::signOut()
{
    m_failure.clear();
    touch();
    m_auth->logout();
}

void FrameController::followAccount()
{
    const auto& loading = m_account->loading();
    // True only for the change from running to finished: the old value is true and the new one
    // false. Other changes of the account, such as a refresh of its data, must not offer the
    // update again.
    const bool hasLoaded = std::exchange(m_wasLoading, loading.isRunning) && !loading.isRunning;
    if (hasLoaded && loading.error.isEmpty())
        m_updates->offerUpdate();
    else if (hasLoaded)
        m_failure = loading.error;
    touch();
}

void FrameController::resume()
{
    // This doesn't ask whether the window is in sight: one that was minimised
    // becomes active before it can be seen.
    m_account->refreshAccountConnections();
    if (m_surroundings.now() - m_lastUpdateCheck > 15min)
        checkForUpdate();
}

void FrameController::refreshConnections()
{
    if (m_surroundings.isWindowInSight())
        m_account->refreshAccountConnections();
}

QCoro::Task<> FrameController::checkForUpdate()
{
    const Call call(this);
    // Set before the wait, so that a resume during a slow check doesn't start a second one.
    m_lastUpdateCheck = m_surroundings.now();
    const auto update = co_await m_account->checkForUpdate();
    // Only an update that can't wait may interrupt the user's work.
    if (!call.isOver() && update.forced)
        m_updates->offerUpdate();
}

void FrameController::pressBack()
{
    // Only on "/" with nothing to go back to does a press count towards leaving.
    if (m_router->hasWayBack() || m_router->path() != "/") {
        m_router->goBack();
        return;
    }
    const auto now = m_surroundings.now();
    // Presses at 0 s and 1.5 s leave the program. With 0 s and 3 s, the second counts as a new
    // first press and shows the hint again.
    if (m_lastBackPress && now - *m_lastBackPress <= 2s) {
        m_leaving->leave(Leaving::Close, [processes = m_processes] { processes->exit(); });
        return;
    }
    m_lastBackPress = now;
    infoDialog(
        text("برای خروج، دوباره بازگشت را فشار دهید", "To exit, press the back button again."));
}

const Provider<FrameController> frameControllerProvider { "frameControllerProvider",
    Lifetime::Watched, [](Container& container) {
        return std::make_shared<FrameController>(
            container, FrameController::Surroundings { .isWindowInSight = isWindowInSight });
    } };

}
