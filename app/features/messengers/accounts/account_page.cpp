#include "features/messengers/accounts/account_page.h"

namespace palindorvex::messengers {

void AccountPage::follow()
{
    // Whoever sees the steps is welcomed at their end.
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
