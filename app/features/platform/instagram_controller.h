#pragma once

#include "features/account/base_controller.h"
#include "features/platform/instagram_service.h"

namespace palindorvex::platform {

struct InstagramState {
    Q_GADGET
    QML_VALUE_TYPE(instagramState)
    Q_PROPERTY(bool hasPlatform READ hasPlatform)
    Q_PROPERTY(palindorvex::platform::Platform platform READ shownPlatform)
    Q_PROPERTY(bool loading MEMBER loading)
    Q_PROPERTY(bool busy MEMBER busy)
    Q_PROPERTY(QString error MEMBER error)
public:
    /// The page as the service described it last.
    std::optional<Platform> platform;
    bool loading = false;
    /// Something is being changed.
    bool busy = false;
    /// The code of what failed last; see `instagramErrorLabel`.
    QString error;

    bool hasPlatform() const { return platform.has_value(); }
    Platform shownPlatform() const { return platform.value_or(Platform()); }
    bool operator==(const InstagramState&) const = default;
};

/// The user's Instagram page and its destinations.
///
/// One operation runs at a time; another one that is asked for meanwhile does nothing. The
/// operations tell whether they did as asked. Loads by itself, and anew for another user.
class InstagramController : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by instagramControllerProvider")
    Q_PROPERTY(palindorvex::platform::InstagramState state READ state NOTIFY changed)

public:
    explicit InstagramController(Container& container);

    const InstagramState& state() const { return m_state; }

    /// With `live`, the service asks Instagram first.
    QCoro::Task<bool> load(bool live = false);
    /// Switches publishing on or off.
    QCoro::Task<bool> toggle(bool isOn);
    QCoro::Task<bool> unlink();
    /// The page on which the user signs in, to be opened outside; empty when there is none.
    QCoro::Task<QString> officialAuthorize();

    /// Saves how a chat is published to: "enabled", "audience", "media_only_acknowledged".
    QCoro::Task<bool> options(qint64 chatId, Json options);
    QCoro::Task<bool> remove(qint64 chatId);

private:
    void onReset() override;
    void loadSoon();

    bool isWorking() const { return m_state.loading || m_state.busy; }
    void begin(bool InstagramState::*flag);
    void fail(const QString& code);
    void accept(const Platform& detail);
    /// Writes a change that the service accepted into the chats, then loads them anew.
    template <class Answer>
    QCoro::Task<bool> changeChats(QCoro::Task<InstagramResult<Answer>> request,
        std::function<void(QList<Chat>&, const Answer&)> change);
    /// Shows what the service has now. The change before it has succeeded, whatever comes of this.
    QCoro::Task<> reload();
    void followUser();
    void syncDirectory(const IndexPlatform& row);

    Container& m_container;
    std::shared_ptr<InstagramService> m_service;
    std::shared_ptr<account::BaseController> m_account;
    qint64 m_user = 0;
    InstagramState m_state;
};

inline const Provider<InstagramController> instagramControllerProvider {
    "instagramControllerProvider", Lifetime::Watched,
    [](Container& container) { return std::make_shared<InstagramController>(container); }
};

}
