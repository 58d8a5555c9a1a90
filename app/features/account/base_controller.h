#pragma once

#include "core/state/controller.h"
#include "features/account/base_state.h"

#include <QHash>

namespace palindorvex::account {

/// One text of the profile form, for as long as somebody watches it.
class ProfileField : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by its provider")
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY changed)

public:
    const QString& text() const { return m_text; }
    void setText(const QString& text);

private:
    QString m_text;
};

/// The signed-in user's account, for the whole session: who they are, their messengers,
/// notifications, devices and figures, and the update that is offered.
///
/// Operations never fail to their caller: they write their outcome into the state.
class BaseController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by baseControllerProvider")
    Q_PROPERTY(palindorvex::account::BaseState state READ state NOTIFY changed)
    /// Apart from the state, whose long lists would be copied at their next change.
    Q_PROPERTY(palindorvex::account::UpdateInfo updateInfo READ updateInfo NOTIFY changed)

public:
    struct UpdateCheck {
        UpdateInfo info;
        /// False when the service could not be asked; the info is then what was known before.
        bool reached = false;
    };

    explicit BaseController(Container& container);

    const BaseState& state() const { return m_state; }
    const UpdateInfo& updateInfo() const { return m_state.updateInfo; }

    /// Loads the account.
    QCoro::Task<> base();

    // The list of messengers, kept in step with what others learn of them.

    /// Asks how the accounts do that can lose their link by themselves.
    QCoro::Task<> refreshAccountConnections();
    void updatePlatform(const QString& name, std::optional<bool> status,
        const std::optional<platform::WhatsappConnection>& connection = {});
    void syncDirectory(const QList<platform::IndexPlatform>& directory);
    void syncInstagram(const platform::Platform& detail);
    void removePlatform(const QString& name);
    /// A step of the first use is done: "platform", "chat" or "message".
    void updateIntro(const QString& step);

    // The devices on which the user is signed in.

    QCoro::Task<> sessions();
    QCoro::Task<> deleteSession(int id);
    /// Why the other devices are still signed in, or nothing when they no longer are.
    QCoro::Task<std::optional<QString>> deleteOtherSessions();

    // Notifications, by pages from 1.

    /// With `clear`, the old list goes at once.
    QCoro::Task<> notifications(bool clear, int page, bool unreadOnly = false);
    QCoro::Task<> markAsRead(int id);
    QCoro::Task<> markAllAsRead();

    /// Loads one chart anew: "normal", "auto" or "scheduled". Whether that worked.
    QCoro::Task<bool> stats(QString statistic, int days);

    /// Saves the profile form, with the picture that was uploaded.
    QCoro::Task<> update();
    QCoro::Task<> upload(QByteArray picture, QString fileName);

    /// Quietly; gives the update that is offered now.
    QCoro::Task<UpdateInfo> checkForUpdate();
    QCoro::Task<UpdateCheck> checkForUpdateNow();

private:
    void onReset() override;

    /// Keeps what the views read of an operation that has ended.
    void report(const auto& answer);
    void takeSummary(const AccountSummary& summary);
    void offerUpdate(const AccountSummary& summary);
    void takeNotifications(int requestedPage, const Page<IndexNotification>& page);
    /// What the user has seen, for the next start to compare with.
    void rememberNotificationsCount();
    Chart* chartOf(const QString& statistic);
    void fillProfileForm(const User& user);

    std::shared_ptr<BaseService> m_service;
    std::shared_ptr<media::MediaService> m_media;
    std::shared_ptr<Preferences> m_preferences;
    BaseState m_state;

    Tickets m_accountLoads;
    Tickets m_sessionLoads;
    Tickets m_notificationLoads;
    QHash<QString, Tickets> m_statsLoads;
    Tickets m_saves;
    Tickets m_uploads;
    bool m_refreshingConnections = false;
};

inline const Provider<BaseController> baseControllerProvider { "baseControllerProvider",
    Lifetime::Session,
    [](Container& container) { return std::make_shared<BaseController>(container); } };

inline const Provider<ProfileField> firstnameControllerProvider { "firstnameControllerProvider",
    Lifetime::Watched, [](Container&) { return std::make_shared<ProfileField>(); } };
inline const Provider<ProfileField> lastnameControllerProvider { "lastnameControllerProvider",
    Lifetime::Watched, [](Container&) { return std::make_shared<ProfileField>(); } };
inline const Provider<ProfileField> emailControllerProvider { "emailControllerProvider",
    Lifetime::Watched, [](Container&) { return std::make_shared<ProfileField>(); } };

}
