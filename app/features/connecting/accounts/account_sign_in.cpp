#include "features/connecting/accounts/account_sign_in.h"

#include "core/text/digits.h"
#include "core/text/isolation.h"
#include "core/text/phone_number.h"
#include "core/text/text.h"
#include "features/connecting/steps/step_texts.h"
#include "features/platform_kit/design/formatting.h"

namespace palindorvex::connecting {

namespace {

constexpr auto eitaa = "eitaa_account";
constexpr auto rubika = "rubika_plus";

}

AccountSignIn::AccountSignIn(std::shared_ptr<platform::PlatformController> messengers)
    : m_messengers(std::move(messengers))
{
    connect(m_messengers.get(), &Controller::changed, this, &AccountSignIn::follow);
}

void AccountSignIn::open(const QString& messenger, Start start, const QString& reason)
{
    m_messenger = messenger;
    m_start = start;
    m_isPrepared = start != AtPreparation;
    m_error = reason.isEmpty() ? QString() : stepError(reason);
    m_hasBegun = false;
    follow();
}

std::optional<AccountSignIn::Step> AccountSignIn::pendingStep() const
{
    const auto& state = m_messengers->state();
    const auto known = detail();
    // Eitaa waits for its code for days. The codes of the others soon expire, so a sign-in that was
    // begun on another page is not continued here.
    if (m_messenger != eitaa && !m_hasBegun)
        return std::nullopt;
    if (m_messenger == rubika && known.passKeyRequired)
        return PassKey;
    if ((m_messenger == rubika && !state.rubikaPlusPhone.isEmpty())
        || (m_messenger == "splus" && !state.splusPhone.isEmpty()))
        return Code;
    if (m_messenger != eitaa || known.phone.isEmpty())
        return std::nullopt;
    const bool hasState = known.login && !known.login->state.isEmpty();
    const auto waitsFor = hasState ? known.login->state : known.health().state;
    if (waitsFor == "awaiting_password")
        return Password;
    return known.login || waitsFor == "awaiting_code" ? std::optional(Code) : std::nullopt;
}

AccountSignIn::Step AccountSignIn::step() const
{
    return pendingStep().value_or(m_isPrepared ? Number : Preparation);
}

bool AccountSignIn::isBusy() const
{
    return m_messengers->busy().contains("connect:" + m_messenger);
}

void AccountSignIn::follow()
{
    if (step() == PassKey || step() == Password)
        m_hasAskedForPassword = true;
    touch();
}

QString AccountSignIn::lockedPhone() const
{
    const auto known = detail();
    const auto health = known.health();
    const bool isBound
        = m_messenger == eitaa && (health.eitaaPhoneLocked() || health.state == "auth_required");
    return m_start == Again || isBound ? known.phone : QString();
}

QString AccountSignIn::fixedPhone() const { return platform_kit::iranLocalPhone(lockedPhone()); }

QString AccountSignIn::codeSent() const
{
    const auto& state = m_messengers->state();
    const auto phone = platform_kit::iranLocalPhone(m_messenger == rubika ? state.rubikaPlusPhone
            : m_messenger == "splus"                                      ? state.splusPhone
                                                                          : detail().phone);
    const auto strong = "<b>" + isolateLtr(phone).toHtmlEscaped() + "</b>";
    return phone.isEmpty()
        ? QString()
        : text("کد تأیید به شماره %1 ارسال شد", "The code was sent to %1").arg(strong);
}

void AccountSignIn::write(QString& field, const QString& text)
{
    if (std::exchange(field, text) == text)
        return;
    m_error.clear();
    touch();
}

Outcome AccountSignIn::refuse(const QString& reason)
{
    m_error = reason;
    touch();
    return { .message = reason };
}

QCoro::Task<Outcome> AccountSignIn::takeStep()
{
    if (isBusy())
        co_return {};
    switch (step()) {
    case Preparation:
        m_isPrepared = true;
        touch();
        co_return Outcome { .isSuccessful = true };
    case Number:
        co_return co_await sendCode();
    case Code:
        co_return co_await verify();
    case PassKey:
    case Password:
        co_return co_await sendPassword();
    }
    co_return {};
}

bool AccountSignIn::checkNumber()
{
    const bool isNumber = !lockedPhone().isEmpty() || isValidPhone(plainPhone(m_phone));
    if (!isNumber)
        refuse(incompleteNumber());
    return isNumber;
}

QCoro::Task<Outcome> AccountSignIn::sendCode()
{
    if (!checkNumber())
        co_return Outcome { .message = m_error };
    const auto locked = lockedPhone();
    // Eitaa accepts the number of a known account only as the service writes it.
    const auto phone = m_messenger == eitaa && !locked.isEmpty()
        ? locked
        : plainPhone(locked.isEmpty() ? m_phone : locked);
    co_return co_await run(m_messengers->store(m_messenger, phone));
}

QCoro::Task<Outcome> AccountSignIn::verify()
{
    const auto code = latinDigits(m_code);
    if (code.isEmpty())
        co_return refuse(text("کد ورود را بنویسید.", "Enter the login code."));
    if (m_messenger == rubika)
        co_return co_await run(m_messengers->rubikaPlusVerify(code));
    if (m_messenger == "splus")
        co_return co_await run(m_messengers->splusVerify(code));
    m_code.clear();
    co_return co_await run(m_messengers->eitaaAccountVerify(code, false));
}

QCoro::Task<Outcome> AccountSignIn::sendPassword()
{
    const auto password = std::exchange(m_password, {});
    if (password.isEmpty())
        co_return refuse(text("رمز را بنویسید.", "Enter the password."));
    co_return co_await run(m_messenger == rubika
            ? m_messengers->submitRubikaPlusPasskey(detail().phone, password)
            : m_messengers->eitaaAccountVerify(password, true),
        password);
}

QCoro::Task<Outcome> AccountSignIn::run(QCoro::Task<Outcome> request, QString secret)
{
    const Call call(this);
    const bool wasVerifying = step() == Code || step() == Password;
    m_error.clear();
    touch();
    const auto outcome = co_await std::move(request);
    if (call.isOver())
        co_return outcome;
    if (!outcome.isSuccessful && !outcome.message.isEmpty())
        m_error = stepError(outcome.message, secret);
    m_hasBegun |= outcome.isSuccessful;
    follow();
    // The account is not connected yet when the service now waits for a password or a code.
    if (outcome.isSuccessful && !pendingStep() && (wasVerifying || isSignedIn()))
        Q_EMIT connected();
    co_return outcome;
}

bool AccountSignIn::isSignedIn() const
{
    const auto known = detail();
    return known.health().connected
        || (m_messenger != eitaa && known.isLinked() && !known.accountSignedOut());
}

bool AccountSignIn::goBack()
{
    if (!canGoBack())
        return false;
    if (isBusy())
        return true;
    if (step() != Number) {
        changeNumber();
        return true;
    }
    m_isPrepared = false;
    m_error.clear();
    touch();
    return true;
}

void AccountSignIn::changeNumber()
{
    if (isBusy())
        return;
    // The number may have been written on another page; then only the service's record has it.
    if (m_phone.isEmpty())
        m_phone = platform_kit::iranLocalPhone(detail().phone);
    m_code.clear();
    m_password.clear();
    m_error.clear();
    m_hasAskedForPassword = false;
    m_hasBegun = false;
    m_isPrepared = true;
    forgetPending();
    touch();
}

void AccountSignIn::forgetPending()
{
    if (m_messenger == rubika)
        m_messengers->clearRubikaPlusPhone();
    else if (m_messenger == "splus")
        m_messengers->clearSplusPhone();
    else
        m_messengers->resetEitaaAccountLogin();
}

}
