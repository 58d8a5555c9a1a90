#pragma once

#include "features/platform/platform_controller.h"

namespace palindorvex::connecting {

/// Signs in to an account of Soroush Plus, Rubika or Eitaa: the phone number, the code that was
/// sent to it, and the two-step password where the account has one.
///
/// Which step is on follows the messenger's detail, so that a sign-in which the service still waits
/// for goes on. Shows only what came of its own requests. AccountSetup is its view.
class AccountSignIn : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by accountSignInProvider")
    Q_PROPERTY(Step step READ step NOTIFY changed)
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY changed)
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(bool canGoBack READ canGoBack NOTIFY changed)
    /// The password step is among those that the user sees.
    Q_PROPERTY(bool asksForPassword READ asksForPassword NOTIFY changed)

    // What is written in the fields.
    Q_PROPERTY(QString phone READ phone WRITE setPhone NOTIFY changed)
    Q_PROPERTY(QString code READ code WRITE setCode NOTIFY changed)
    Q_PROPERTY(QString password READ password WRITE setPassword NOTIFY changed)

    /// The account's own number, where it can sign in with no other one.
    Q_PROPERTY(QString fixedPhone READ fixedPhone NOTIFY changed)
    /// Where the code went, in a sentence of styled text; empty while nobody knows.
    Q_PROPERTY(QString codeSent READ codeSent NOTIFY changed)

public:
    /// As they follow each other. Rubika asks for the password before it sends a code, Eitaa after
    /// it.
    enum Step { Preparation, Number, PassKey, Code, Password };
    Q_ENUM(Step)

    /// Where it begins.
    enum Start {
        AtPreparation,
        AtNumber,
        /// The account was signed out: it keeps its number, and there is nothing to prepare.
        Again
    };
    Q_ENUM(Start)

    explicit AccountSignIn(std::shared_ptr<platform::PlatformController> messengers);

    /// The messenger's detail is loaded. The reason tells why the account has to sign in again.
    Q_INVOKABLE void open(const QString& messenger, Start start, const QString& reason = {});

    Step step() const;
    bool isBusy() const;
    const QString& error() const { return m_error; }
    bool canGoBack() const { return m_start != Again && step() != Preparation; }
    bool asksForPassword() const { return m_hasAskedForPassword; }

    const QString& phone() const { return m_phone; }
    void setPhone(const QString& phone) { write(m_phone, phone); }
    const QString& code() const { return m_code; }
    void setCode(const QString& code) { write(m_code, code); }
    const QString& password() const { return m_password; }
    void setPassword(const QString& password) { write(m_password, password); }

    QString fixedPhone() const;
    QString codeSent() const;

    /// Whether a code can go to the number that is written. Tells the user otherwise.
    Q_INVOKABLE bool checkNumber();
    /// Does what the step is for.
    Q_INVOKABLE void goOn() { takeStep(); }
    QCoro::Task<Outcome> takeStep();
    /// False when there is no step before this one. While something runs, the step stays.
    Q_INVOKABLE bool goBack();
    /// From the code or the password back to the phone number.
    Q_INVOKABLE void changeNumber();

Q_SIGNALS:
    /// The account is signed in.
    void connected();

private:
    QCoro::Task<Outcome> sendCode();
    QCoro::Task<Outcome> verify();
    QCoro::Task<Outcome> sendPassword();
    QCoro::Task<Outcome> run(QCoro::Task<Outcome> request, QString secret = {});
    Outcome refuse(const QString& reason);
    void write(QString& field, const QString& text);

    /// The step that the service waits for.
    std::optional<Step> pendingStep() const;
    platform::Platform detail() const { return m_messengers->detail(m_messenger); }
    /// As the service knows it.
    QString lockedPhone() const;
    /// The service holds the account for connected.
    bool isSignedIn() const;
    void forgetPending();
    void follow();

    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    Start m_start = AtPreparation;
    bool m_isPrepared = false;
    /// A number was sent from here.
    bool m_hasBegun = false;
    bool m_hasAskedForPassword = false;
    QString m_error;
    QString m_phone;
    QString m_code;
    QString m_password;
};

inline const Provider<AccountSignIn> accountSignInProvider { "accountSignInProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<AccountSignIn>(
            container.read(platform::platformControllerProvider));
    } };

}
