#pragma once

#include "core/state/operations.h"
#include "features/account/base_state.h"

namespace palindorvex::account {

/// The signed-in user's account, for the whole session: who they are, their messengers, devices and
/// statistics, how many notifications are unread, and the update that is offered.
class BaseController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by baseControllerProvider")
    Q_PROPERTY(palindorvex::account::BaseState state READ state NOTIFY changed)
    /// The update that is offered. QML reads it here: while it holds a copy of `state`, the next
    /// change has to copy the long lists in there.
    Q_PROPERTY(palindorvex::account::UpdateInfo updateInfo READ updateInfo NOTIFY changed)
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(palindorvex::LoadState sessionsLoading READ sessionsLoading NOTIFY changed)

public:
    struct UpdateCheck {
        UpdateInfo info;
        /// Whether the service answered. If it didn't, `info` is what was known before.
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

    // The user's list of messengers, which other controllers keep up to date.

    /// Asks the service whether the accounts that can lose their link by themselves still have it.
    QCoro::Task<> refreshAccountConnections();
    /// Takes the status, the connection and the numbers of chats from that row. A messenger that
    /// isn't in the list yet, but linked, joins it with the whole row.
    void updatePlatform(const platform::IndexPlatform& row);
    void syncDirectory(const QList<platform::IndexPlatform>& directory);
    void syncInstagram(const platform::Platform& detail);
    void removePlatform(const QString& name);
    /// Marks a step of the first use as done: "platform", "chat" or "message".
    void updateIntro(const QString& step);

    // The devices on which the user is signed in. After a sign-out, the outcomes are empty.

    QCoro::Task<Outcome> sessions();
    /// Signs one device out; busy with "session:ID".
    QCoro::Task<Outcome> deleteSession(qint64 id);
    /// Signs out all devices but this one; busy with "otherSessions".
    QCoro::Task<Outcome> deleteOtherSessions();

    // Notifications. The pages that show them have their lists.

    /// Marks an unread notification as read. It stays read here even if the service can't be told.
    QCoro::Task<> markAsRead(qint64 id);
    QCoro::Task<> markAllAsRead();
    /// Ends `hasNewNotification`, as the user is looking at the list.
    void seeNotifications();

    /// Saves the profile; busy with "profile".
    QCoro::Task<Outcome> update(Profile profile);

    /// Asks the service for an update, unseen by the user, and gives the one that is offered now.
    QCoro::Task<UpdateInfo> checkForUpdate();
    QCoro::Task<UpdateCheck> checkForUpdateNow();

private:
    void onReset() override;

    void takeSummary(const AccountSummary& summary);
    void offerUpdate(const AccountSummary& summary);
    /// Takes the service's count of unread notifications, unless the user has read some since the
    /// service was asked: `m_reads` was `readsBefore` then.
    void takeNotificationsCount(int count, quint64 readsBefore);
    QCoro::Task<> read(int unreadLeft, QCoro::Task<ServiceResult<Done>> telling);
    /// Has an account that is still loading asked for again, as it has changed here.
    void outdate();
    /// The `look` of an Action. It leaves `loading` alone, as an account that can't be loaded
    /// blocks the whole window.
    QCoro::Task<ServiceResult<std::optional<User>>> findUser(Matches<User> matches);
    /// Signs devices out by `ask`; busy with the key until the list is without them.
    QCoro::Task<Outcome> endSessions(QString key, std::function<bool(const Session&)> areEnded,
        std::function<QCoro::Task<ServiceResult<PlainResponse>>()> ask);

    std::shared_ptr<BaseService> m_service;
    std::shared_ptr<Preferences> m_preferences;
    BaseState m_state;

    Loading m_loading;
    Loading m_sessionsLoading;
    bool m_refreshingConnections = false;
    /// Grows when the user reads notifications, and again when the service has been told.
    quint64 m_reads = 0;
};

inline const Provider<BaseController> baseControllerProvider { "baseControllerProvider",
    Lifetime::Session,
    [](Container& container) { return std::make_shared<BaseController>(container); } };

}
