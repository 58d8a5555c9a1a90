#pragma once

#include "core/state/operations.h"
#include "features/platform/instagram_service.h"
#include "features/platform/platform_controller.h"

namespace palindorvex::platform {

/// The user's Instagram page and its destinations.
///
/// One operation runs at a time; another one that is asked for meanwhile does nothing.
class InstagramController : public Controller {
    Q_OBJECT

public:
    explicit InstagramController(Container& container);

    /// The page as the service last described it; empty until it is loaded.
    const Platform& page() const { return m_page; }
    const LoadState& loading() const { return m_loading.state(); }
    /// Whether the page is being loaded or changed.
    bool isWorking() const { return m_loading.isRunning() || !busy().isEmpty(); }

    /// Loads the page. With `live`, the service first asks Instagram how the page is doing.
    QCoro::Task<Outcome> load(bool live = false);
    /// Switches publishing on or off.
    QCoro::Task<Outcome> toggle(bool isOn);
    QCoro::Task<Outcome> unlink();
    /// Gives the address at which the user signs in to Instagram, in their browser.
    QCoro::Task<OutcomeWith<QString>> officialAuthorize();

    /// Saves how a chat is published to; Chat::destinationOptions names the keys.
    QCoro::Task<Outcome> options(qint64 chatId, Json options);
    QCoro::Task<Outcome> remove(qint64 chatId);

private:
    void onReset() override;
    QCoro::Task<Outcome> read(bool live = false);
    /// Asks the service for the page. An empty answer is a failure when the account lists a page.
    QCoro::Task<ServiceResult<Answer<Platform>>> askForPage(bool live);
    void take(const Platform& detail);
    /// Asks for a change to a chat, writes it into the page's chats, and loads them anew. When the
    /// answer was lost, `find` tells whether the loaded chats have the change.
    template <class Ask, class Find, class Change>
    QCoro::Task<Outcome> changeChats(Ask ask, Find find, Change change);
    QList<Chat> chats() const { return m_page.chats.value_or(QList<Chat>()); }

    std::shared_ptr<InstagramService> m_service;
    std::shared_ptr<account::BaseController> m_account;
    std::shared_ptr<PlatformController> m_messengers;
    Platform m_page;
    Loading m_loading;
};

inline const Provider<InstagramController> instagramControllerProvider {
    "instagramControllerProvider", Lifetime::Session,
    [](Container& container) { return std::make_shared<InstagramController>(container); }
};

}
