#include "features/platform_kit/workspace/messenger_page.h"

#include "core/text/text.h"
#include "features/platform_kit/design/setup_texts.h"
#include "features/platform_kit/workspace/load_errors.h"

namespace palindorvex::platform_kit {

MessengerPage::MessengerPage(std::shared_ptr<platform::PlatformController> messengers)
    : m_messengers(std::move(messengers))
{
    connect(m_messengers.get(), &Controller::changed, this, [this] { follow(); });
}

void MessengerPage::onDispose() { disconnect(m_messengers.get(), nullptr, this, nullptr); }

void MessengerPage::open(const QString& messenger)
{
    m_messenger = messenger;
    load();
    follow();
}

void MessengerPage::endWelcome()
{
    if (std::exchange(m_isNew, false))
        touch();
}

MessengerPage::Face MessengerPage::face() const
{
    if (isLinked())
        return isWelcomed() ? Welcome : Workspace;
    if (!detail().name.isEmpty())
        return Setup;
    if (!isLoading() && !loading().error.isEmpty())
        return Failed;
    return platformKnownConfigured(m_messenger, m_messengers->state().platforms) ? Loading
                                                                                 : LoadingSetup;
}

PlatformStatus MessengerPage::headline() const
{
    if (isLinked())
        return linkedHeadline();
    return face() == Setup && !hasAccount()
        ? PlatformStatus { text("هنوز وصل نشده", "Not connected yet") }
        : PlatformStatus();
}

QString MessengerPage::loadError() const
{
    const auto error = loading().error;
    return error.isEmpty() ? QString() : platformSetupError(error);
}

bool MessengerPage::isExpired() const
{
    return LoadErrors::isExpired(m_messengers->loading(m_messenger).error);
}

}
