#pragma once

#include "features/directory/accounts/account_state.h"
#include "features/platform/platform_controller.h"

namespace palindorvex::directory {

/// The page of an account of Soroush Plus, Rubika or Eitaa: what it shows follows from what the
/// service knows of it.
class AccountPage : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by accountPageProvider")
    Q_PROPERTY(Face face READ face NOTIFY changed)
    Q_PROPERTY(palindorvex::platform_kit::PlatformStatus headline READ headline NOTIFY changed)
    Q_PROPERTY(palindorvex::platform::Platform detail READ detail NOTIFY changed)
    Q_PROPERTY(palindorvex::directory::AccountState account READ account NOTIFY changed)
    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    /// Why the page can't be opened.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// The account was signed out before: there is nothing to prepare, and a reason.
    Q_PROPERTY(bool isSignedOut READ isSignedOut NOTIFY changed)

public:
    enum Face { Loading, LoadingSetup, Failed, Setup, Welcome, Workspace };
    Q_ENUM(Face)

    explicit AccountPage(std::shared_ptr<platform::PlatformController> messengers);

    Q_INVOKABLE void open(const QString& messenger);
    Q_INVOKABLE void load() { m_messengers->show(m_messenger); }
    /// After a failure, to the account's phone number.
    Q_INVOKABLE void signInAgain();
    /// The user has seen that it is connected.
    Q_INVOKABLE void endWelcome();

    Face face() const;
    platform_kit::PlatformStatus headline() const;
    platform::Platform detail() const { return m_messengers->detail(m_messenger); }
    AccountState account() const { return accountState(detail()); }
    bool isLoading() const { return m_messengers->loading(m_messenger).isRunning; }
    QString error() const;
    bool isSignedOut() const;

private:
    void onDispose() override;
    void follow();

    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    bool m_signsInAgain = false;
    /// It was connected here, and not before.
    bool m_isNew = false;
};

inline const Provider<AccountPage> accountPageProvider { "accountPageProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<AccountPage>(container.read(platform::platformControllerProvider));
    } };

}
