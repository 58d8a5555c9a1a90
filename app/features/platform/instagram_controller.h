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

    /// As the service described it last; an empty one before.
    const Platform& page() const { return m_page; }
    const LoadState& loading() const { return m_loading.state(); }
    /// It is being loaded or changed.
    bool isWorking() const { return m_loading.isRunning() || !busy().isEmpty(); }

    /// With `live`, the service asks Instagram first.
    QCoro::Task<Outcome> load(bool live = false);
    /// Switches publishing on or off.
    QCoro::Task<Outcome> toggle(bool isOn);
    QCoro::Task<Outcome> unlink();
    /// The page on which the user signs in, to be opened outside.
    QCoro::Task<OutcomeWith<QString>> officialAuthorize();

    /// Saves how a chat is published to: "enabled", "audience", "media_only_acknowledged".
    QCoro::Task<Outcome> options(qint64 chatId, Json options);
    QCoro::Task<Outcome> remove(qint64 chatId);

private:
    void onReset() override;
    QCoro::Task<Outcome> read(bool live = false);
    /// An answer that says nothing is a failure where the user is known to have a page.
    QCoro::Task<ServiceResult<Answer<Platform>>> askForPage(bool live);
    void take(const Platform& detail);
    /// Writes a change that the service accepted into the chats, then loads them anew. `find` sees
    /// whether it is done when that answer was lost.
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
