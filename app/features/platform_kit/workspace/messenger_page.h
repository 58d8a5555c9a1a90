#pragma once

#include "features/platform/platform_controller.h"
#include "features/platform_kit/design/platform_status.h"

namespace palindorvex::platform_kit {

/// One messenger's page (MessengerScreen draws it): which face it has follows from what the service
/// knows of the messenger. The kinds of messengers derive from it and say when one is linked.
class MessengerPage : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Each kind of messenger has its own")
    Q_PROPERTY(Face face READ face NOTIFY changed)
    Q_PROPERTY(palindorvex::platform_kit::PlatformStatus headline READ headline NOTIFY changed)
    Q_PROPERTY(palindorvex::platform::Platform detail READ detail NOTIFY changed)
    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    /// Why the page can't be opened.
    Q_PROPERTY(QString loadError READ loadError NOTIFY changed)
    /// The account has to sign in again before it can.
    Q_PROPERTY(bool isExpired READ isExpired NOTIFY changed)

public:
    enum Face { Loading, LoadingSetup, Failed, Setup, Welcome, Workspace };
    Q_ENUM(Face)

    explicit MessengerPage(std::shared_ptr<platform::PlatformController> messengers);

    Q_INVOKABLE void open(const QString& messenger);
    Q_INVOKABLE virtual void load() { m_messengers->show(m_messenger); }
    /// The user has seen that it is connected.
    Q_INVOKABLE virtual void endWelcome();
    /// After a failure that only a new sign-in ends.
    Q_INVOKABLE virtual void signInAgain() { load(); }

    Face face() const;
    PlatformStatus headline() const;
    virtual platform::Platform detail() const { return m_messengers->detail(m_messenger); }
    bool isLoading() const { return loading().isRunning; }
    QString loadError() const;
    bool isExpired() const;

protected:
    void onDispose() override;
    /// What is known of the messenger has changed, or of any other one.
    virtual void follow() { touch(); }
    virtual LoadState loading() const { return m_messengers->loading(m_messenger); }
    virtual bool isLinked() const { return detail().isLinked(); }
    /// A bot or an account is bound to it, even if there are still steps to take.
    virtual bool hasAccount() const { return detail().isLinked(); }
    virtual bool isWelcomed() const { return m_isNew; }
    /// How a linked one is doing.
    virtual PlatformStatus linkedHeadline() const = 0;

    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    /// It was connected here just now, and nothing was done with it since.
    bool m_isNew = false;
};

}
