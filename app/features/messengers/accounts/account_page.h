#pragma once

#include "features/messengers/accounts/account_state.h"
#include "features/platform_kit/workspace/messenger_page.h"

namespace palindorvex::messengers {

/// The state of the page of an account of Soroush Plus, Rubika or Eitaa.
class AccountPage : public platform_kit::MessengerPage {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by accountPageProvider")
    Q_PROPERTY(palindorvex::messengers::AccountState account READ account NOTIFY changed)
    /// Whether the account was signed out. Signing in again leaves the preparation out and shows
    /// the reason.
    Q_PROPERTY(bool isSignedOut READ isSignedOut NOTIFY changed)

public:
    using MessengerPage::MessengerPage;

    /// Loads the page again, on which the sign-in then begins at the phone number.
    void signInAgain() override;

    AccountState account() const { return accountState(detail()); }
    bool isSignedOut() const;

private:
    void follow() override;
    bool isLinked() const override { return isAccountLinked(detail()); }
    platform_kit::PlatformStatus linkedHeadline() const override
    {
        return accountHeadline(detail());
    }

    bool m_signsInAgain = false;
};

inline const Provider<AccountPage> accountPageProvider { "accountPageProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<AccountPage>(container.read(platform::platformControllerProvider));
    } };

}
