#pragma once

#include "core/leaving/leaving.h"
#include "core/router/router.h"
#include "core/state/controller.h"
#include "core/updates/processes.h"
#include "features/account/base_controller.h"
#include "features/account/updates/update_prompts.h"
#include "features/auth/auth_controller.h"

#include <QTimer>

#include <chrono>
#include <optional>

namespace palindorvex::shell {

/// The signed-in user as the header and the account menu name them.
struct AccountRow {
    Q_GADGET
    QML_VALUE_TYPE(accountRow)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString phone MEMBER phone)
    Q_PROPERTY(QString avatar MEMBER avatar)
public:
    /// The user's name, or the phone number of a user without one.
    QString name;
    /// The phone number; empty until the account is loaded.
    QString phone;
    QString avatar;
    bool operator==(const AccountRow&) const = default;
};

AccountRow accountRow(const account::User& user);

/// The state of the frame around the signed-in pages. While it is open, this loads the account,
/// keeps connections and updates fresh, and handles the system's back key.
class FrameController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by frameControllerProvider")
    Q_PROPERTY(palindorvex::shell::AccountRow account READ account NOTIFY changed)
    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    /// Why the account could not be loaded; the user tries again or signs out.
    Q_PROPERTY(QString failure READ failure NOTIFY changed)

public:
    using Clock = std::chrono::system_clock;
    struct Surroundings {
        std::function<Clock::time_point()> now = Clock::now;
        /// Whether the window can be seen, also while the user works in another one.
        std::function<bool()> isWindowInSight;
        std::chrono::milliseconds untilUpdateCheck = std::chrono::minutes(30);
        std::chrono::milliseconds untilConnectionRefresh = std::chrono::minutes(1);
    };

    FrameController(Container& container, Surroundings surroundings);

    AccountRow account() const { return accountRow(m_account->state().user); }
    bool isLoading() const { return m_account->loading().isRunning; }
    const QString& failure() const { return m_failure; }

    Q_INVOKABLE void loadAccount();
    Q_INVOKABLE void signOut();

    /// Follows a press on the system's back key. Unlike a page's own button, pressed twice on the
    /// home page it ends the program.
    Q_INVOKABLE void pressBack();

private:
    void onDispose() override;
    void followAccount();
    /// Refreshes what may be out of date when the window comes to the front again.
    void resume();
    void refreshConnections();
    QCoro::Task<> checkForUpdate();

    Surroundings m_surroundings;
    std::shared_ptr<auth::AuthController> m_auth;
    std::shared_ptr<account::BaseController> m_account;
    std::shared_ptr<account::UpdatePrompts> m_updates;
    std::shared_ptr<Router> m_router;
    std::shared_ptr<Processes> m_processes;
    std::shared_ptr<Leaving> m_leaving;

    QTimer m_updateTimer;
    QTimer m_connectionTimer;
    Clock::time_point m_lastUpdateCheck;
    std::optional<Clock::time_point> m_lastBackPress;
    bool m_wasLoading = false;
    QString m_failure;
};

extern const Provider<FrameController> frameControllerProvider;

}
