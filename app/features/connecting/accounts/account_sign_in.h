#pragma once

#include "features/platform/platform_controller.h"

namespace palindorvex::connecting {

/// Signs in to an account of Soroush Plus, Rubika or Eitaa: the phone number, the code that was
/// sent to it, and the two-step password where the account has one.
///
/// The current step follows from the messenger's detail, so a sign-in for which the service still
/// waits goes on where it was. Errors of other pages' requests are not shown. AccountSetup is its
/// view.
class AccountSignIn : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by accountSignInProvider")
    Q_PROPERTY(palindorvex::connecting::AccountSignIn::Step step READ step NOTIFY changed)
    Q_PROPERTY(bool isBusy READ isBusy NOTIFY changed)
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(bool canGoBack READ canGoBack NOTIFY changed)
    /// Whether the row of steps includes the one for the password.
    Q_PROPERTY(bool asksForPassword READ asksForPassword NOTIFY changed)

    // The texts of the input fields.
    Q_PROPERTY(QString phone READ phone WRITE setPhone NOTIFY changed)
    Q_PROPERTY(QString code READ code WRITE setCode NOTIFY changed)
    Q_PROPERTY(QString password READ password WRITE setPassword NOTIFY changed)

    /// The account's phone number if it can't sign in with another one; empty if the user writes
    /// the number.
    Q_PROPERTY(QString fixedPhone READ fixedPhone NOTIFY changed)
    /// A sentence of styled text that names the number to which the code was sent; empty while that
    /// is unknown.
    Q_PROPERTY(QString codeSent READ codeSent NOTIFY changed)

public:
    /// The steps of all messengers. Rubika asks for a password (PassKey) before it sends the code,
    /// Eitaa (Password) after it.
    enum Step { Preparation, Number, PassKey, Code, Password };
    Q_ENUM(Step)

    /// The step with which a sign-in begins.
    enum Start {
        AtPreparation,
        AtNumber,
        /// The account was signed out: it keeps its number, and the preparation is left out.
        Again
    };
    Q_ENUM(Start)

    explicit AccountSignIn(std::shared_ptr<platform::PlatformController> messengers);

    /// Begins a sign-in to the messenger, whose detail has to be loaded. The reason says why the
    /// account has to sign in again.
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

    /// Whether the written phone number is a valid one. Shows an error otherwise.
    Q_INVOKABLE bool checkNumber();
    /// Does what the current step's main button says: goes on, sends the number, the code or the
    /// password.
    Q_INVOKABLE void goOn() { takeStep(); }
    QCoro::Task<Outcome> takeStep();
    /// Goes one step back. Returns false at the first step, and stays where it is while a request
    /// runs.
    Q_INVOKABLE bool goBack();
    /// Goes back from the code or the password to the phone number.
    Q_INVOKABLE void changeNumber();

Q_SIGNALS:
    /// Emitted when the account has signed in.
    void connected();

private:
    QCoro::Task<Outcome> sendCode();
    QCoro::Task<Outcome> verify();
    QCoro::Task<Outcome> sendPassword();
    QCoro::Task<Outcome> run(QCoro::Task<Outcome> request, QString secret = {});
    Outcome refuse(const QString& reason);
    void write(QString& field, const QString& text);

    /// The step for which the service waits; empty when no sign-in is under way.
    std::optional<Step> pendingStep() const;
    platform::Platform detail() const { return m_messengers->detail(m_messenger); }
    /// The phone number that the account has to keep, as the service writes it; empty when the user
    /// may write another one.
    QString lockedPhone() const;
    /// Whether the service says that the account is connected.
    bool isSignedIn() const;
    void forgetPending();
    void follow();

    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    Start m_start = AtPreparation;
    bool m_isPrepared = false;
    /// Whether a request of this sign-in has succeeded, so that the service waits for its next
    /// step.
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
