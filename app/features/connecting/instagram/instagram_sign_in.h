#pragma once

#include "features/platform/instagram_controller.h"

namespace palindorvex::connecting {

/// Connects an Instagram page. The user signs in on Instagram's own page in the browser; when they
/// come back to this window, the service is asked whether it has worked.
///
/// Errors of other pages' requests are not shown. InstagramSetup is its view.
class InstagramSignIn : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by instagramSignInProvider")
    Q_PROPERTY(palindorvex::connecting::InstagramSignIn::Step step READ step NOTIFY changed)
    Q_PROPERTY(bool canGoBack READ canGoBack NOTIFY changed)
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY changed)
    Q_PROPERTY(bool isOffered READ isOffered NOTIFY changed)
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// Whether the last check has found that the page is not connected yet.
    Q_PROPERTY(bool isNotYet MEMBER m_isNotYet NOTIFY changed)
    /// The address of the sign-in page; empty until it was opened.
    Q_PROPERTY(QString address MEMBER m_address NOTIFY changed)

public:
    enum Step { Preparation, Login, Confirmation };
    Q_ENUM(Step)

    explicit InstagramSignIn(std::shared_ptr<platform::InstagramController> instagram);

    /// Begins a sign-in. If the page was connected before (`isAgain`), it starts without the
    /// preparation, and its first step leads back to the connected page.
    Q_INVOKABLE void open(bool isAgain);

    Step step() const;
    bool canGoBack() const { return step() != Preparation; }
    bool isBusy() const { return m_instagram->isWorking(); }
    bool isOffered() const { return health().instagramOfficialAvailable(); }
    const QString& error() const { return m_error; }

    /// Does what the current step's main button says: goes on, opens the sign-in page, or checks
    /// the connection.
    Q_INVOKABLE void goOn() { takeStep(); }
    QCoro::Task<bool> takeStep();
    /// Opens the sign-in page in the browser. The service makes a new address for it each time.
    Q_INVOKABLE void openPage() { signIn(); }
    /// Goes one step back. Returns false at the first step, and stays where it is while a request
    /// runs.
    Q_INVOKABLE bool goBack();

Q_SIGNALS:
    /// Emitted when the sign-in page was opened; from now on the page may become connected at any
    /// time.
    void started();
    void connected();
    /// Emitted when the user goes back to the page that was connected before.
    void cancelled();

private:
    const platform::Platform& page() const { return m_instagram->page(); }
    platform::WhatsappConnection health() const { return page().health(); }
    QCoro::Task<bool> signIn();
    QCoro::Task<bool> check();
    void follow();

    std::shared_ptr<platform::InstagramController> m_instagram;
    bool m_isAgain = false;
    bool m_isConnected = false;
    Step m_step = Preparation;
    /// Whether the user has gone back from a sign-in for which the service still waits.
    bool m_ignoresPending = false;
    bool m_isNotYet = false;
    QString m_address;
    QString m_error;
};

inline const Provider<InstagramSignIn> instagramSignInProvider { "instagramSignInProvider",
    Lifetime::Own, [](Container& container) {
        return std::make_shared<InstagramSignIn>(
            container.read(platform::instagramControllerProvider));
    } };

}
