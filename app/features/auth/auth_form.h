#pragma once

#include "features/auth/auth_controller.h"
#include "features/auth/notice_row.h"

#include <QDateTime>
#include <QTimer>

namespace palindorvex::auth {

/// The two steps of the sign-in screen, phone and code, with their waits and notices.
class AuthForm : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by authFormProvider")
    Q_PROPERTY(bool isCodeStep READ isCodeStep NOTIFY changed)
    Q_PROPERTY(bool isLocked READ isLocked NOTIFY changed)
    Q_PROPERTY(palindorvex::auth::NoticeRow notice READ notice NOTIFY changed)
    /// The text of the main button while the user has to wait; empty otherwise.
    Q_PROPERTY(QString waitLabel READ waitLabel NOTIFY changed)

    Q_PROPERTY(QString phone READ phone WRITE setPhone NOTIFY changed)
    Q_PROPERTY(bool isPhoneValid READ isPhoneValid NOTIFY changed)
    Q_PROPERTY(QString phoneError READ phoneError NOTIFY changed)
    Q_PROPERTY(bool canSendCode READ canSendCode NOTIFY changed)
    Q_PROPERTY(bool isSendingCode READ isSendingCode NOTIFY changed)

    Q_PROPERTY(QString sentTo READ sentTo NOTIFY changed)
    Q_PROPERTY(QString code READ code WRITE setCode NOTIFY changed)
    Q_PROPERTY(bool isCodeWrong READ isCodeWrong NOTIFY changed)
    Q_PROPERTY(bool canVerifyCode READ canVerifyCode NOTIFY changed)
    Q_PROPERTY(bool isVerifyingCode READ isVerifyingCode NOTIFY changed)
    Q_PROPERTY(bool offersResend READ offersResend NOTIFY changed)
    /// How long it takes until the code can be sent again; empty once it can.
    Q_PROPERTY(QString resendWait READ resendWait NOTIFY changed)

public:
    /// `second` is the length of a second in the countdowns. Tests make it shorter.
    explicit AuthForm(
        Container& container, std::chrono::milliseconds second = std::chrono::seconds(1));

    bool isCodeStep() const { return m_isCodeStep; }
    bool isLocked() const { return m_lockSeconds > 0; }
    NoticeRow notice() const;
    QString waitLabel() const;

    /// The phone number in groups: "0912 345 6789".
    QString phone() const;
    void setPhone(const QString& phone);
    bool isPhoneValid() const;
    QString phoneError() const;
    bool canSendCode() const;
    bool isSendingCode() const { return m_auth->state().isSendCodeLoading; }

    /// The number to which the code went.
    const QString& sentTo() const { return m_sentTo; }
    QString code() const { return m_auth->code(); }
    /// Takes what was typed. The last digit of a code starts its verification.
    void setCode(const QString& code);
    bool isCodeWrong() const;
    bool canVerifyCode() const;
    bool isVerifyingCode() const { return m_auth->state().isVerifyCodeLoading; }
    bool offersResend() const;
    QString resendWait() const;

    /// Called by the enter key in the phone field. From then on, an incomplete number shows what it
    /// lacks.
    Q_INVOKABLE void submitPhone();
    Q_INVOKABLE void sendCode();
    Q_INVOKABLE void verifyCode();
    Q_INVOKABLE void runNoticeAction();
    /// Goes back to the phone step, which still has the number.
    Q_INVOKABLE void editNumber();
    /// Called when the user wants to go back, although no page is behind this one. Tells how to
    /// leave, but not at every press.
    Q_INVOKABLE void refuseBack();

Q_SIGNALS:
    void codeFocusNeeded();

private:
    void onDispose() override;
    void follow();

    QCoro::Task<> requestCode();
    QCoro::Task<> requestVerification();
    void enterCodeStep();
    void onCodeSent();
    void onIssue(const AuthIssue& issue);
    void onUserInput();
    void showLogoutMessage();
    bool hasIssue(AuthIssueKind kind) const;

    void countResendDown(int from);
    void tickResend();
    void lock(int seconds);
    void tickLock();

    std::shared_ptr<AuthController> m_auth;
    std::shared_ptr<palindorvex::AuthState> m_session;
    std::chrono::milliseconds m_second;
    bool m_isCodeStep = false;
    bool m_isPhoneSubmitted = false;
    QString m_sentTo;
    int m_resendSeconds = 60;
    int m_lockSeconds = 0;
    QTimer m_resendTimer;
    QTimer m_lockTimer;
    std::optional<QDateTime> m_lastBackAt;
};

inline const Provider<AuthForm> authFormProvider { "authFormProvider", Lifetime::Watched,
    [](Container& container) { return std::make_shared<AuthForm>(container); } };

}
