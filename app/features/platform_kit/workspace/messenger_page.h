#pragma once

#include "features/platform/platform_controller.h"
#include "features/platform_kit/design/platform_status.h"

namespace palindorvex::platform_kit {

/// The state of one messenger's page, which MessengerScreen draws. What the service knows of the
/// messenger decides which face the page has. Each kind of messenger has a class that derives from
/// this one, and says when such a messenger is linked.
class MessengerPage : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Each kind of messenger has its own")
    Q_PROPERTY(palindorvex::platform_kit::MessengerPage::Face face READ face NOTIFY changed)
    Q_PROPERTY(palindorvex::platform_kit::PlatformStatus headline READ headline NOTIFY changed)
    Q_PROPERTY(palindorvex::platform::Platform detail READ detail NOTIFY changed)
    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    /// Why the page can't be opened.
    Q_PROPERTY(QString loadError READ loadError NOTIFY changed)
    /// Whether the page can't be opened until the account signs in again.
    Q_PROPERTY(bool isExpired READ isExpired NOTIFY changed)

public:
    enum Face { Loading, LoadingSetup, Failed, Setup, Welcome, Workspace };
    Q_ENUM(Face)

    explicit MessengerPage(std::shared_ptr<platform::PlatformController> messengers);

    Q_INVOKABLE void open(const QString& messenger);
    Q_INVOKABLE virtual void load() { m_messengers->show(m_messenger); }
    /// Goes on from the welcome, which tells that the messenger is connected, to the workspace.
    Q_INVOKABLE virtual void endWelcome();
    /// Begins a new sign-in, after a failure that nothing else ends.
    Q_INVOKABLE virtual void signInAgain() { load(); }

    Face face() const;
    PlatformStatus headline() const;
    virtual platform::Platform detail() const { return m_messengers->detail(m_messenger); }
    bool isLoading() const { return loading().isRunning; }
    QString loadError() const;
    bool isExpired() const;

protected:
    void onDispose() override;
    /// Runs whenever something has changed about this messenger or any other.
    virtual void follow() { touch(); }
    virtual LoadState loading() const { return m_messengers->loading(m_messenger); }
    virtual bool isLinked() const { return detail().isLinked(); }
    /// Whether a bot or an account is bound to the messenger, even if its sign-in isn't complete.
    virtual bool hasAccount() const { return detail().isLinked(); }
    virtual bool isWelcomed() const { return m_isNew; }
    /// How the messenger is doing, once it is linked.
    virtual PlatformStatus linkedHeadline() const = 0;

    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    /// Whether the user is connecting the messenger on this page, or just has. The page then shows
    /// its welcome once the messenger is linked.
    bool m_isNew = false;
};

}
