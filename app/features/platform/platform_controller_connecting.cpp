// Connecting bots, and signing accounts in step by step.

#include "core/text/text.h"
#include "features/platform/platform_controller.h"
#include "features/platform_data/platform_config.h"

#include <QRegularExpression>

namespace palindorvex::platform {

namespace {

constexpr auto eitaaAccount = "eitaa_account";

/// What the user is told of a wrong code: Persian in every language, as the service's messages are.
const QString wrongCode = "کد وارد شده اشتباه است.";

QString wrongPassKey()
{
    return text(
        "رمز تأیید دو مرحله‌ای درست نیست. دوباره وارد کنید.",
        "The two-step verification password is incorrect. Enter it again.");
}

/// The phone number as people write it: 0912… in place of 98912….
QString localPhone(const QString& phone)
{
    // Anchored, so the whole text has to match: 98 and exactly ten more digits.
    static const QRegularExpression international(
        QRegularExpression::anchoredPattern("98[0-9]{10}"));
    // "989120000000" becomes "09120000000": the first two characters go and a 0 takes their place.
    // A number that is already local, or has another length, comes back unchanged.
    return international.match(phone).hasMatch() ? '0' + phone.mid(2) : phone;
}

// The question needs a phone number beside it: submitRubikaPlusPasskey() sends the number again
// together with the pass key.
bool asksForPassKey(const std::optional<Platform>& detail)
{
    return detail && detail->name == "rubika_plus" && detail->passKeyRequired
        && !detail->phone.isEmpty();
}

bool answers(const Platform& bot)
{
    // A linked bot without a reported connection counts as answering; one whose connection says it
    // is not connected doesn't.
    return bot.isLinked() && (!bot.botConnection || bot.botConnection->connected);
}

/// Whether the sign-in waits for a code or a pass key. An account that signs in again may still
/// have its status while Rubika asks for the pass key.
bool isSignInStep(const Platform& detail)
{
    // `status` is an optional, so `!detail.status` asks whether there is none at all. A status of
    // false, which means switched off, counts as having one.
    return asksForPassKey(detail)
        || (platformConfig(detail.name).accountLogin && !detail.phone.isEmpty() && !detail.status);
}

/// Whether the sign-in with that phone number has got further than `before`.
bool isNextStep(const Platform& now, const Platform& before, const QString& phone)
{
    // Both numbers are compared in their local form, since one side may say 98912… and the other
    // 0912…. Being a sign-in step is not enough: the number, the wish for a pass key or the
    // presence of a login must differ from `before`, or else an old step that was left open would
    // pass for the result of this request.
    return isSignInStep(now) && localPhone(now.phone) == localPhone(phone)
        && (now.phone != before.phone || now.passKeyRequired != before.passKeyRequired
            || now.login.has_value() != before.login.has_value());
}

/// The account once its code was accepted; the outer optional is empty until then.
std::optional<std::optional<Platform>> signedInAccount(const Platform& now)
{
    if (!now.isLinked() || now.accountSignedOut() || now.eitaaNeedsReconnect())
        return std::nullopt;
    return now;
}

/// The answer to a code, which counts as right only if the account can send from then on.
QCoro::Task<ServiceResult<ShowResponse>> checked(QCoro::Task<ServiceResult<ShowResponse>> verifying)
{
    auto answer = co_await std::move(verifying);
    if (answer)
        answer->status &= answer->data && answer->data->isSending();
    co_return answer;
}
}

QCoro::Task<Outcome> PlatformController::store(QString name, QString value)
{
    // With an empty pass key, the service leaves `pass_key` out of the request.
    return requestConnection(name, value, {});
}

QCoro::Task<Outcome> PlatformController::submitRubikaPlusPasskey(QString phone, QString passKey)
{
    // The pass key goes out through the same request as the phone number did, so the sign-in is
    // asked for once more, this time with both.
    return requestConnection("rubika_plus", localPhone(phone), passKey);
}

// Sends the token or phone number, puts the pass key question into the form of a success or a
// failure, and hands the result to takeConnection(). Nothing is sent while the messenger is
// already changing.
QCoro::Task<Outcome> PlatformController::requestConnection(
    QString name, QString value, QString passKey)
{
    if (isChanging(name))
        co_return {};
    Action action(this, "connect:" + name);
    // Copied before the request is sent, because `connected` compares against it. Read any later,
    // it could already hold the new state, and no change would be seen.
    const auto before = detail(name);
    // An account has to reach a further step. A bot has to be newly linked or, if it was linked
    // before, answer now when it didn't then. A bot that was linked and answering all along proves
    // nothing about the new token.
    const auto connected = [=](const Platform& now) {
        // Only a bot is connected in one step.
        const bool isTaken = platformConfig(name).accountLogin
            ? isNextStep(now, before, value)
            : now.isLinked() && (!before.isLinked() || (answers(now) && !answers(before)));
        return isTaken ? std::optional(std::optional(now)) : std::nullopt;
    };
    auto answer = co_await action.answer(
        [=, this] { return m_service->store(name, value, passKey); }, look(name, connected));
    const bool isQuestion = answer && asksForPassKey(answer->data);
    if (isQuestion) {
        // The service asks for the pass key. That is a failure only when a wrong one was given,
        // whatever the status of the answer.
        answer->status = !answer->data->passKeyInvalid;
        answer->message = answer->status ? QString() : wrongPassKey();
    }
    // A wrong pass key has a false status by now, but its step is still taken, so that
    // `passKeyInvalid` reaches the open detail and the question stays there. Once the action is
    // over, nothing more is taken from it.
    if (action.accepts(answer) || (isQuestion && !action.isOver()))
        takeConnection(name, answer->data);
    co_return action.outcome();
}

// Sorts an answer into one of three ways: a step of a sign-in, a messenger with a status, or
// neither, in which case a known messenger is shown anew. The step is tested first, because an
// account that signs in again can have a status while its pass key is still asked for, and would
// otherwise be announced too early.
void PlatformController::takeConnection(const QString& name, const std::optional<Platform>& detail)
{
    if (detail && isSignInStep(*detail)) {
        takeSignInStep(*detail);
    } else if (detail && detail->status) {
        takeDetail(*detail);
        announce(*detail);
        m_account->updateIntro("platform");
    } else if (known(name)) {
        show(name);
    }
}

void PlatformController::takeSignInStep(const Platform& step)
{
    if (step.name == "splus")
        m_state.splusPhone = step.phone;
    // Once the pass key is asked for, the code step is over, and the number kept for it is
    // emptied.
    if (step.name == "rubika_plus")
        m_state.rubikaPlusPhone = step.passKeyRequired ? QString() : step.phone;
    changeDetail(step.name, [&](Platform& open) {
        // Kept from the first step alone. A sign-in that goes from the code to the pass key comes
        // through here twice, and a second copy would make leaveSignIn() go back to the
        // half-finished sign-in.
        if (!m_beforeSignIn.contains(step.name))
            m_beforeSignIn[step.name] = open;
        open.phone = step.phone;
        open.login = step.login;
        open.passKeyRequired = step.passKeyRequired;
        open.passKeyInvalid = step.passKeyInvalid;
    });
    touch();
}

// Puts back the fields that the sign-in changed, from the copy that takeSignInStep() kept. Without
// such a copy, or while a request for the messenger is running, it does nothing.
void PlatformController::leaveSignIn(const QString& name)
{
    if (isChanging(name) || !m_beforeSignIn.contains(name))
        return;
    // Taken out, not just read, so that the next sign-in keeps a fresh copy.
    const auto before = m_beforeSignIn.take(name);
    changeDetail(name, [&](Platform& open) {
        open.phone = before.phone;
        open.login = before.login;
        open.passKeyRequired = before.passKeyRequired;
        open.passKeyInvalid = before.passKeyInvalid;
        open.connection = before.connection;
    });
}

void PlatformController::resetEitaaAccountLogin() { leaveSignIn(eitaaAccount); }

void PlatformController::clearSplusPhone()
{
    m_state.splusPhone.clear();
    leaveSignIn("splus");
    touch();
}

void PlatformController::clearRubikaPlusPhone()
{
    m_state.rubikaPlusPhone.clear();
    leaveSignIn("rubika_plus");
    touch();
}

QCoro::Task<Outcome> PlatformController::splusVerify(QString code)
{
    return verify("splus", &PlatformService::splusVerify, code);
}

QCoro::Task<Outcome> PlatformController::rubikaPlusVerify(QString code)
{
    return verify("rubika_plus", &PlatformService::rubikaPlusVerify, code);
}

// Shared by the messengers whose code is the last step. The code counts as right when checked()
// lets the answer pass or when signedInAccount() finds the account signed in.
QCoro::Task<Outcome> PlatformController::verify(QString name, CodeRequest request, QString code)
{
    if (isChanging(name))
        co_return {};
    Action action(this, "connect:" + name);
    // The inner parentheses are needed: a call binds tighter than `.*`, so the member function has
    // to be picked from the service first.
    const auto answer = co_await action.answer(
        [=, this] { return checked((*m_service.*request)(code)); }, look(name, signedInAccount));
    if (!action.accepts(answer, wrongCode))
        co_return action.outcome();
    forgetSignInPhone(name);
    // For a known messenger, signedIn() has emptied the phone number, so takeConnection() can't
    // mistake the account for one more sign-in step.
    takeConnection(name, signedIn(*answer->data));
    show(name);
    co_return action.outcome();
}

void PlatformController::forgetSignInPhone(const QString& name)
{
    if (name == "splus")
        m_state.splusPhone.clear();
    if (name == "rubika_plus")
        m_state.rubikaPlusPhone.clear();
}

// Builds the account from the detail before the sign-in, or from the open one if none was kept,
// and lays the answer's status and names over it. A messenger that isn't known has nothing to
// build on, and the answer is used as it is.
Platform PlatformController::signedIn(const Platform& detail)
{
    const auto* open = known(detail.name);
    if (!open)
        return detail;
    auto account = m_beforeSignIn.value(detail.name, *open);
    account.status = detail.status;
    // An empty name in the answer doesn't wipe out the one known before.
    if (!detail.fullname.isEmpty())
        account.fullname = detail.fullname;
    if (!detail.username.isEmpty())
        account.username = detail.username;
    account.phone.clear();
    // A reference, so the changes land in `account`. The old connection may still carry the reason
    // for which the account had to sign in again; one that is missing is not made up.
    if (auto& connection = account.connection) {
        connection->state = "connected";
        connection->connected = true;
        connection->nextAction = "none";
        connection->reasonCode.clear();
        connection->reason.clear();
    }
    return account;
}

QCoro::Task<Outcome> PlatformController::eitaaAccountVerify(QString value, bool isPassword)
{
    if (isChanging(eitaaAccount))
        co_return {};
    // The constant is a plain character pointer, so one side has to be a QString before `+` can
    // join them.
    Action action(this, QString("connect:") + eitaaAccount);
    // A right code may lead to the password instead of to a signed-in account, so that state
    // counts as success for a code. For a password it doesn't: the account was waiting for one
    // before it was sent, and only being signed in shows that it was right.
    const auto taken = [isPassword](const Platform& now) {
        const bool asksForPassword = now.login && now.login->state == "awaiting_password";
        return asksForPassword && !isPassword ? std::optional(std::optional(now))
                                              : signedInAccount(now);
    };
    // Not wrapped in checked(), which would turn the step from the code to the password into a
    // failure.
    const auto answer = co_await action.answer(
        [=, this] { return m_service->eitaaAccountVerify(value, isPassword); },
        look(eitaaAccount, taken));
    if (action.accepts(answer))
        takeConnection(eitaaAccount, answer->data);
    co_return action.outcome();
}

}
