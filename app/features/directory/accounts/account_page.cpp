#include "features/directory/accounts/account_page.h"

#include "core/text/text.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::directory {

AccountPage::AccountPage(std::shared_ptr<platform::PlatformController> messengers)
    : m_messengers(std::move(messengers))
{
    connect(m_messengers.get(), &Controller::changed, this, &AccountPage::follow);
}

void AccountPage::onDispose() { disconnect(m_messengers.get(), nullptr, this, nullptr); }

void AccountPage::open(const QString& messenger)
{
    m_messenger = messenger;
    load();
    follow();
}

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

void AccountPage::endWelcome()
{
    m_isNew = false;
    touch();
}

AccountPage::Face AccountPage::face() const
{
    const auto detail = this->detail();
    if (isAccountLinked(detail))
        return m_isNew ? Welcome : Workspace;
    if (!detail.name.isEmpty())
        return Setup;
    const auto loading = m_messengers->loading(m_messenger);
    if (!loading.isRunning && !loading.error.isEmpty())
        return Failed;
    return platform_kit::platformKnownConfigured(m_messenger, m_messengers->state().platforms)
        ? Loading
        : LoadingSetup;
}

platform_kit::PlatformStatus AccountPage::headline() const
{
    const auto detail = this->detail();
    if (isAccountLinked(detail))
        return accountHeadline(detail);
    return face() == Setup
        ? platform_kit::PlatformStatus { text("هنوز وصل نشده", "Not connected yet") }
        : platform_kit::PlatformStatus();
}

QString AccountPage::error() const
{
    const auto error = m_messengers->loading(m_messenger).error;
    return error.isEmpty() ? QString() : platform_kit::platformSetupError(error);
}

bool AccountPage::isSignedOut() const
{
    return m_signsInAgain || detail().health().state == "auth_required";
}

}
