#include "features/messengers/instagram/instagram_page.h"

#include "core/text/digits.h"
#include "features/platform_data/instagram_presentation.h"

namespace palindorvex::messengers {

InstagramPage::InstagramPage(std::shared_ptr<platform::PlatformController> messengers,
    std::shared_ptr<platform::InstagramController> instagram)
    : MessengerPage(std::move(messengers))
    , m_instagram(std::move(instagram))
{
    connect(m_instagram.get(), &Controller::changed, this, &InstagramPage::follow);
}

void InstagramPage::onDispose()
{
    disconnect(m_instagram.get(), nullptr, this, nullptr);
    MessengerPage::onDispose();
}

void InstagramPage::follow()
{
    // The steps that the user has opened end when the page is signed in again or unlinked.
    const bool isConnected = detail().health().connected;
    if ((!std::exchange(m_wasConnected, isConnected) && isConnected) || !hasAccount())
        m_showsSteps.reset();
    m_publications.update(publicationsOf(detail()));
    touch();
}

void InstagramPage::showSteps(bool isShown)
{
    m_showsSteps = isShown;
    touch();
}

bool InstagramPage::isLinked() const
{
    return hasAccount()
        && !m_showsSteps.value_or(platform::instagramAwaitingApproval(detail().connection));
}

LoadState InstagramPage::loading() const
{
    auto loading = m_instagram->loading();
    loading.isRunning = m_instagram->isWorking();
    return loading;
}

QString InstagramPage::chatCount() const
{
    const auto count = detail().chats.value_or(QList<platform::Chat>()).size();
    return count ? localizedDigits(count) : QString();
}

bool InstagramPage::canSign() const
{
    return std::ranges::any_of(
        detail().chats.value_or(QList<platform::Chat>()), &platform::Chat::canSend);
}

}
