#pragma once

#include "core/state/row_model.h"
#include "features/messengers/instagram/instagram_state.h"
#include "features/platform/instagram_controller.h"
#include "features/platform_kit/workspace/messenger_page.h"

namespace palindorvex::messengers {

/// The state of Instagram's page. It shows the steps to sign in while no Instagram page is linked,
/// while a sign-in waits for the user, and when the user opens them.
class InstagramPage : public platform_kit::MessengerPage {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by instagramPageProvider")
    Q_PROPERTY(palindorvex::messengers::AccountState account READ account NOTIFY changed)
    Q_PROPERTY(bool hasAccount READ hasAccount NOTIFY changed)
    /// Whether the service offers Instagram.
    Q_PROPERTY(bool isOffered READ isOffered NOTIFY changed)

    /// The places on the Instagram page: `required property publication row`.
    Q_PROPERTY(QAbstractItemModel* publications READ publications CONSTANT)
    Q_PROPERTY(bool hasConversations READ hasConversations NOTIFY changed)
    /// The number of all chats; empty when there is none.
    Q_PROPERTY(QString chatCount READ chatCount NOTIFY changed)
    Q_PROPERTY(bool canSign READ canSign NOTIFY changed)

public:
    InstagramPage(std::shared_ptr<platform::PlatformController> messengers,
        std::shared_ptr<platform::InstagramController> instagram);

    void load() override { m_instagram->load(); }
    /// Shows the steps to sign in, although a page is linked.
    void signInAgain() override { showSteps(true); }
    /// Goes from the steps back to the linked page.
    Q_INVOKABLE void keepAccount() { showSteps(false); }
    /// Greets the user once the sign-in that begins now has worked, unless a page was linked
    /// before.
    Q_INVOKABLE void expectAccount() { m_isNew = !hasAccount(); }

    platform::Platform detail() const override { return m_instagram->page(); }
    AccountState account() const { return instagramState(detail()); }
    bool hasAccount() const override { return isInstagramLinked(detail()); }
    bool isOffered() const { return !m_instagram->loading().isGone; }

    QAbstractItemModel* publications() { return &m_publications; }
    bool hasConversations() const { return messengers::hasConversations(detail()); }
    QString chatCount() const;
    bool canSign() const;

private:
    void onDispose() override;
    void follow() override;
    LoadState loading() const override;
    bool isLinked() const override;
    bool isWelcomed() const override { return m_isNew && detail().health().connected; }
    platform_kit::PlatformStatus linkedHeadline() const override
    {
        return instagramHeadline(detail());
    }
    void showSteps(bool isShown);

    std::shared_ptr<platform::InstagramController> m_instagram;
    RowModel<Publication> m_publications { &Publication::id };
    /// Whether the user has opened or closed the steps; empty when the state of the connection
    /// decides.
    std::optional<bool> m_showsSteps;
    bool m_wasConnected = false;
};

inline const Provider<InstagramPage> instagramPageProvider { "instagramPageProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<InstagramPage>(container.read(platform::platformControllerProvider),
            container.read(platform::instagramControllerProvider));
    } };

}
