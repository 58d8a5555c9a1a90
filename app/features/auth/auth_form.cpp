/*
 * Drives the sign-in screen on top of AuthController, which holds the number, the code and the
 * issue, while the form holds the step and two countdowns. User actions go through a guarded
 * method to a coroutine that awaits the controller, then reads its issue and moves the step or
 * starts a countdown. The resend countdown delays only a new code, whereas the lock also blocks
 * verifying. Changes in the controller come back through `follow`, which passes them on to the
 * page.
 */
#include "features/auth/auth_form.h"

#include "core/design/toasts.h"
#include "core/text/digits.h"
#include "core/text/phone_number.h"
#include "core/text/text.h"

namespace palindorvex::auth {

namespace {

// Used after a repeated request, and when an issue names no time to wait.
constexpr int resendPause = 60;
constexpr int backHintSeconds = 2;

/// The seconds as "۰۱:۰۵", or as "۱:۰۵" with one digit for the minutes.
QString clock(int seconds, int minuteDigits = 2)
{
    return localizedDigits(QString("%1:%2")
            .arg(seconds / 60, minuteDigits, 10, QChar('0'))
            .arg(seconds % 60, 2, 10, QChar('0')));
}

}

AuthForm::AuthForm(Container& container, std::chrono::milliseconds second)
    : m_auth(container.read(authControllerProvider))
    , m_session(container.read(authStateProvider))
    , m_second(second)
{
    connect(m_auth.get(), &Controller::changed, this, &AuthForm::follow);
    connect(&m_resendTimer, &QTimer::timeout, this, &AuthForm::tickResend);
    connect(&m_lockTimer, &QTimer::timeout, this, &AuthForm::tickLock);
    connect(m_session.get(), &palindorvex::AuthState::logoutMessageArrived, this,
        &AuthForm::showLogoutMessage);
    // A message may have arrived before this form existed and could be connected to the signal.
    showLogoutMessage();
}

void AuthForm::follow()
{
    if (m_session->isSignedIn()) {
        // The page keeps showing the code until the next page is there, although the controller has
        // cleared it.
        m_resendTimer.stop();
        return;
    }
    Q_EMIT changed();
}

void AuthForm::onDispose()
{
    m_resendTimer.stop();
    m_lockTimer.stop();
}

NoticeRow AuthForm::notice() const
{
    const auto& issue = m_auth->state().issue;
    // The notice shows the countdown that blocks the user: the lock if there is one, otherwise the
    // wait for a new code.
    return issue
        ? noticeOf(*issue, clock(isLocked() ? m_lockSeconds : m_resendSeconds), m_isCodeStep)
        : NoticeRow {};
}

QString AuthForm::waitLabel() const
{
    if (!isLocked())
        return {};
    return text(clock(m_lockSeconds) + " صبر کن", "Wait " + clock(m_lockSeconds));
}

QString AuthForm::phone() const { return visiblePhone(plainPhone(m_auth->phoneNumber())); }

void AuthForm::setPhone(const QString& phone)
{
    const auto dashed = dashedPhone(plainPhone(phone));
    // Both sides are in dashed form, so writing back the same number in another grouping doesn't
    // count as input and keeps the notice.
    if (dashed == m_auth->phoneNumber())
        return;
    m_auth->setPhoneNumber(dashed);
    onUserInput();
}

bool AuthForm::isPhoneValid() const { return isValidPhone(phone()); }

QString AuthForm::phoneError() const
{
    if (hasIssue(AuthIssueKind::InvalidPhone))
        return m_auth->state().issue->message;
    const bool isUnfinished = m_isPhoneSubmitted && !isPhoneValid();
    if (!isUnfinished && !hasWrongBeginning(phone()))
        return {};
    return text("شماره باید با ۰۹ شروع بشه و ۱۱ رقم باشه.",
        "The number should start with 09 and have 11 digits.");
}

bool AuthForm::canSendCode() const
{
    constexpr int dashedLength = 14;
    return m_auth->phoneNumber().size() == dashedLength && !isLocked();
}

void AuthForm::setCode(const QString& code)
{
    // Without this, setting the same full code again would start another verification.
    if (code == m_auth->code())
        return;
    m_auth->setCode(code);
    // The controller empties the code after a wrong one. If the field writes that back, the notice
    // about the wrong code has to stay.
    if (!code.isEmpty())
        onUserInput();
    if (code.size() == CodeFormatter::length)
        verifyCode();
}

bool AuthForm::isCodeWrong() const { return hasIssue(AuthIssueKind::WrongCode); }

bool AuthForm::canVerifyCode() const
{
    return code().size() == CodeFormatter::length && !isLocked();
}

bool AuthForm::offersResend() const
{
    // When the code has expired, the notice has the button for a new one.
    return m_isCodeStep && !hasIssue(AuthIssueKind::ExpiredCode);
}

QString AuthForm::resendWait() const
{
    if (m_resendSeconds == 0)
        return {};
    const auto left = clock(m_resendSeconds, 1);
    return text("ارسال دوباره تا " + left, "Resend in " + left);
}

void AuthForm::submitPhone()
{
    m_isPhoneSubmitted = true;
    touch();
    sendCode();
}

void AuthForm::sendCode()
{
    // After too many wrong codes, no code can be entered for a while, but the user may still ask
    // for a new one.
    if (isPhoneValid() && (m_isCodeStep || !isLocked()))
        requestCode();
}

void AuthForm::verifyCode()
{
    if (canVerifyCode())
        requestVerification();
}

void AuthForm::runNoticeAction()
{
    const auto& issue = m_auth->state().issue;
    // Repeats the step that failed. An expired code can't succeed a second time, so a new one is
    // requested instead.
    if (issue && issue->duringVerify && issue->kind != AuthIssueKind::ExpiredCode)
        verifyCode();
    else
        sendCode();
}

void AuthForm::editNumber()
{
    m_auth->clearIssue();
    m_auth->setCode({});
    m_isCodeStep = false;
    m_lockTimer.stop();
    m_lockSeconds = 0;
    m_resendTimer.stop();
    touch();
}

void AuthForm::refuseBack()
{
    const auto now = QDateTime::currentDateTimeUtc();
    // The time counts from the last press that showed the hint, as silent presses don't renew it.
    // With normal seconds, after a hint at 0 ms a press at 1500 ms is silent, and one at 2500 ms
    // shows it again.
    if (m_lastBackAt && m_lastBackAt->msecsTo(now) <= backHintSeconds * m_second.count())
        return;
    m_lastBackAt = now;
    warningDialog(
        text("برای خروج، دوباره بازگشت را فشار دهید", "To exit, press the back button again."));
}

QCoro::Task<> AuthForm::requestCode()
{
    if (isSendingCode())
        co_return;
    const Call call(this);
    co_await m_auth->sendCode();
    if (call.isOver())
        co_return;
    // A copy, because handling the issue notifies listeners, and the controller's own issue may be
    // reset meanwhile.
    if (const auto issue = m_auth->state().issue)
        onIssue(*issue);
    else
        onCodeSent();
}

QCoro::Task<> AuthForm::requestVerification()
{
    if (isVerifyingCode())
        co_return;
    const Call call(this);
    co_await m_auth->verifyCode();
    if (call.isOver())
        co_return;
    const auto issue = m_auth->state().issue;
    if (issue && m_isCodeStep)
        onIssue(*issue);
    else // The user is entering another number: a failure of the old code no longer matters.
        m_auth->clearIssue();
}

void AuthForm::enterCodeStep()
{
    m_isCodeStep = true;
    m_sentTo = localizedDigits(phone());
}

void AuthForm::onCodeSent()
{
    // Read before `enterCodeStep` sets the flag, which would make a first code look like a
    // repeated one.
    const bool isAgain = m_isCodeStep;
    if (isAgain)
        m_auth->setCode({});
    enterCodeStep();
    countResendDown(isAgain ? resendPause : m_resendSeconds);
    Q_EMIT codeFocusNeeded();
}

void AuthForm::onIssue(const AuthIssue& issue)
{
    const int wait = issue.waitSeconds.value_or(resendPause);
    switch (issue.kind) {
    // A code from an earlier request is already on its way, so the user can go on to enter it.
    case AuthIssueKind::CodeAlreadySent:
        enterCodeStep();
        countResendDown(wait);
        break;
    case AuthIssueKind::TooManyAttempts:
        // If the service refuses another code during the code step, only resending has to wait,
        // and the code at hand can still be verified. Otherwise the form locks: a wait of 90
        // seconds then disables both sending from the phone step and verifying.
        if (m_isCodeStep && !issue.duringVerify)
            countResendDown(wait);
        else
            lock(wait);
        break;
    case AuthIssueKind::ExpiredCode:
        // Zero makes `resendWait` empty at once, and the next tick stops the timer.
        countResendDown(0);
        break;
    default:
        break;
    }
    if (m_isCodeStep && !isLocked())
        Q_EMIT codeFocusNeeded();
}

void AuthForm::onUserInput()
{
    // The notice about too many attempts stays while the user types, since its countdown still
    // runs. Other notices go with the first input.
    if (!hasIssue(AuthIssueKind::TooManyAttempts))
        m_auth->clearIssue();
}

void AuthForm::showLogoutMessage()
{
    const auto message = m_session->takeLogoutMessage();
    if (!message.isEmpty())
        warningDialog(message);
}

bool AuthForm::hasIssue(AuthIssueKind kind) const
{
    const auto& issue = m_auth->state().issue;
    return issue && issue->kind == kind;
}

void AuthForm::countResendDown(int from)
{
    m_resendSeconds = from;
    // Starting a running timer restarts it, so the first second of the new countdown has its full
    // length.
    m_resendTimer.start(m_second);
    touch();
}

void AuthForm::tickResend()
{
    // The countdown may start at zero and must not go below it.
    if (m_resendSeconds > 0)
        --m_resendSeconds;
    if (m_resendSeconds == 0) {
        m_resendTimer.stop();
        // The notice about too many attempts shows this countdown, and goes when it has ended.
        if (hasIssue(AuthIssueKind::TooManyAttempts) && !isLocked())
            m_auth->clearIssue();
    }
    touch();
}

void AuthForm::lock(int seconds)
{
    m_lockSeconds = seconds;
    m_lockTimer.start(m_second);
    touch();
}

void AuthForm::tickLock()
{
    --m_lockSeconds;
    // A wait of 0 seconds gets here as -1, so the check covers negative values and sets the count
    // back to zero.
    if (m_lockSeconds <= 0) {
        m_lockSeconds = 0;
        m_lockTimer.stop();
        // The notice about the lock has nothing left to count, so it goes together with the lock.
        m_auth->clearIssue();
    }
    touch();
}

}
