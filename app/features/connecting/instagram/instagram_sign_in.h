#pragma once

#include "features/platform/instagram_controller.h"

namespace palindorvex::connecting {

/// Connects an Instagram page: the user signs in on Instagram's own page in the browser, comes
/// back, and the service is asked whether it has worked. Coming back asks by itself.
///
/// Shows only what came of its own requests. InstagramSetup is its view.
class InstagramSignIn : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by instagramSignInProvider")
    Q_PROPERTY(Step step READ step NOTIFY changed)
    Q_PROPERTY(bool canGoBack READ canGoBack NOTIFY changed)
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY changed)
    Q_PROPERTY(bool isOffered READ isOffered NOTIFY changed)
    Q_PROPERTY(QString error READ error NOTIFY changed)
    /// The last check has found no connection.
    Q_PROPERTY(bool isNotYet MEMBER m_isNotYet NOTIFY changed)
    /// Where the user signs in; empty until it was opened.
    Q_PROPERTY(QString address MEMBER m_address NOTIFY changed)

public:
    enum Step { Preparation, Login, Confirmation };
    Q_ENUM(Step)

    explicit InstagramSignIn(std::shared_ptr<platform::InstagramController> instagram);

    /// Again, there is nothing to prepare, and a page to go back to.
    Q_INVOKABLE void open(bool isAgain);

    Step step() const;
    bool canGoBack() const { return step() != Preparation; }
    bool isBusy() const { return m_instagram->isWorking(); }
    bool isOffered() const { return health().instagramOfficialAvailable(); }
    const QString& error() const { return m_error; }

    /// Does what the step is for.
    Q_INVOKABLE void goOn() { takeStep(); }
    QCoro::Task<bool> takeStep();
    /// Opens the sign-in page, with an address of its own each time.
    Q_INVOKABLE void openPage() { signIn(); }
    /// False when there is no step before this one. While something runs, the step stays.
    Q_INVOKABLE bool goBack();

Q_SIGNALS:
    /// The user signs in now; the connection may come about at any time.
    void started();
    void connected();
    /// Back to the page as it was.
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
    /// The user has stepped back from a sign-in that the service still waits for.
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
