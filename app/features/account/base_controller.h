#pragma once

#include "core/state/operations.h"
#include "features/account/base_state.h"

namespace palindorvex::account {

/// The signed-in user's account, for the whole session: who they are, their messengers, devices and
/// figures, how many notifications wait, and the update that is offered.
class BaseController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by baseControllerProvider")
    Q_PROPERTY(palindorvex::account::BaseState state READ state NOTIFY changed)
    /// Apart from the state, whose long lists would be copied at their next change.
    Q_PROPERTY(palindorvex::account::UpdateInfo updateInfo READ updateInfo NOTIFY changed)
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(palindorvex::LoadState sessionsLoading READ sessionsLoading NOTIFY changed)

public:
    struct UpdateCheck {
        UpdateInfo info;
        /// False when the service could not be asked; the info is then what was known before.
        bool reached = false;
    };

    explicit BaseController(Container& container);

    const BaseState& state() const { return m_state; }
    const UpdateInfo& updateInfo() const { return m_state.updateInfo; }
    const LoadState& loading() const { return m_loading.state(); }
    const LoadState& sessionsLoading() const { return m_sessionsLoading.state(); }

    /// Loads the account.
    QCoro::Task<Outcome> base();
    Q_INVOKABLE void load() { base(); }

    // The list of messengers, kept in step with what others learn of them.

    /// Asks how the accounts do that can lose their link by themselves.
    QCoro::Task<> refreshAccountConnections();
    /// Takes on or off and health from that row. A messenger that was just linked joins the list
    /// with all that the row tells.
    void updatePlatform(const platform::IndexPlatform& row);
    void syncDirectory(const QList<platform::IndexPlatform>& directory);
    void syncInstagram(const platform::Platform& detail);
    void removePlatform(const QString& name);
    /// A step of the first use is done: "platform", "chat" or "message".
    void updateIntro(const QString& step);

    // The devices on which the user is signed in. Whatever is asked for here has no outcome once
    // the user has signed out.

    QCoro::Task<Outcome> sessions();
    /// Busy with "session:" and the id.
    QCoro::Task<Outcome> deleteSession(qint64 id);
    /// All but this one. Busy with "otherSessions".
    QCoro::Task<Outcome> deleteOtherSessions();

    // Notifications. Their lists belong to the pages that show them.

    /// One that was unread. It stays read here even when the service doesn't hear of it.
    QCoro::Task<> markAsRead(qint64 id);
    QCoro::Task<> markAllAsRead();
    /// The user looks at their list.
    void seeNotifications();

    /// Busy with "profile".
    QCoro::Task<Outcome> update(Profile profile);

    /// Quietly; gives the update that is offered now.
    QCoro::Task<UpdateInfo> checkForUpdate();
    QCoro::Task<UpdateCheck> checkForUpdateNow();

private:
    void onReset() override;

    void takeSummary(const AccountSummary& summary);
    void offerUpdate(const AccountSummary& summary);
    /// As the service counted them, unless some were read since it was asked.
    void takeNotificationsCount(int count, quint64 readsBefore);
    QCoro::Task<> read(int unreadLeft, QCoro::Task<ServiceResult<Done>> telling);
    /// What the account's answer tells has changed here.
    void outdate();
    /// For an Action to look with. Quietly: an account that can't be loaded blocks the window.
    QCoro::Task<ServiceResult<std::optional<User>>> findUser(Matches<User> matches);
    /// Busy with the key until these have gone from the list.
    QCoro::Task<Outcome> endSessions(QString key, std::function<bool(const Session&)> areEnded,
        std::function<QCoro::Task<ServiceResult<PlainResponse>>()> ask);

    std::shared_ptr<BaseService> m_service;
    std::shared_ptr<Preferences> m_preferences;
    BaseState m_state;

    Loading m_loading;
    Loading m_sessionsLoading;
    bool m_refreshingConnections = false;
    /// Grows when notifications are read, and when the service has heard of it.
    quint64 m_reads = 0;
};

inline const Provider<BaseController> baseControllerProvider { "baseControllerProvider",
    Lifetime::Session,
    [](Container& container) { return std::make_shared<BaseController>(container); } };

}
