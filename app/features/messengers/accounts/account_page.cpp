#include "features/messengers/accounts/account_page.h"

namespace palindorvex::messengers {

void AccountPage::follow()
{
    // A user who is shown the steps is greeted once the account is connected.
    if (face() == Setup)
        m_isNew = true;
    touch();
}

void AccountPage::signInAgain()
{
    m_signsInAgain = true;
    load();
}

bool AccountPage::isSignedOut() const
{
    return m_signsInAgain || detail().health().state == "auth_required";
}

}
