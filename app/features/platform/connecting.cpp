// Connecting bots, and signing accounts in step by step.

#include "core/text/text.h"
#include "features/platform/operation.h"

#include <QRegularExpression>

namespace palindorvex::platform {

namespace {

constexpr auto eitaaAccount = "eitaa_account";

/// The service has only these words for it, in every language.
const QString wrongCode = "کد وارد شده اشتباه است.";

QString wrongPassKey()
{
    return text(
        "رمز تأیید دو مرحله‌ای درست نیست. دوباره وارد کنید.",
        "The two-step verification password is incorrect. Enter it again.");
}

/// 98912… as 0912…
QString localPhone(const QString& phone)
{
    // The pattern is anchored, so just the 12-digit form counts: 989120000000 loses its first two
    // digits and gets a 0, which gives 09120000000. A number that is already local, or has a plus
    // sign, is passed on as it is.
    static const QRegularExpression international(
        QRegularExpression::anchoredPattern("98[0-9]{10}"));
    return international.match(phone).hasMatch() ? '0' + phone.mid(2) : phone;
}

bool asksForPassKey(const std::optional<Platform>& detail)
{
    // The phone has to be there too, because submitRubikaPlusPasskey() sends the pass key together
    // with one.
    return detail && detail->name == "rubika_plus" && detail->passKeyRequired
        && !detail->phone.isEmpty();
}

bool hasSomethingToShow(const std::optional<Platform>& detail)
{
    // One of the three is enough. With none of them, takeConnection() closes the open detail
    // instead of showing the answer.
    return detail
        && (detail->status || !detail->qrcode.isEmpty() || !detail->pairingCode.isEmpty());
}

}

QCoro::Task<Outcome> PlatformController::store(QString name, QString value)
{
    return requestConnection(name, value, {});
}

QCoro::Task<Outcome> PlatformController::submitRubikaPlusPasskey(QString phone, QString passKey)
{
    if (m_state.isLoadingStore)
        co_return {};
    co_return co_await requestConnection("rubika_plus", localPhone(phone), passKey);
}

// store() comes here with an empty pass key, submitRubikaPlusPasskey() with a filled one. The
// answer then takes one of three ways: the question for a pass key, an accepted connection or
// sign-in step, or a failure that only the outcome tells of.
QCoro::Task<Outcome> PlatformController::requestConnection(
    QString name, QString value, QString passKey)
{
    if (name == eitaaAccount && m_state.isLoadingStore)
        co_return {};
    Operation operation(this, { .loading = &PlatformState::isLoadingStore, .tickets = &m_signIns });
    const auto answer = co_await m_service->store(name, value, passKey);
    if (name == eitaaAccount && operation.isLate())
        co_return {};
    // Looked at before accepts(), since the question for the pass key may come with a failed
    // status and would then be taken for a refusal.
    if (answer && asksForPassKey(answer->data))
        takePassKeyStep(*answer, operation);
    else if (operation.accepts(answer))
        takeConnection(name, *answer, operation);
    co_return operation.outcome();
}

void PlatformController::takePassKeyStep(StoreResponse answer, Operation& operation)
{
    // Only a wrong pass key is a failure, whatever status the service gives the question for it.
    const auto& detail = *answer.data;
    // The status is rewritten before accepts() judges it. A first question has passKeyInvalid
    // false and so passes as a success; after a wrong key it is true, the status becomes false,
    // and the message below gives the reason.
    answer.status = !detail.passKeyInvalid;
    answer.message = wrongPassKey();
    operation.accepts(ServiceResult<StoreResponse>(answer));
    showDetail(detail.name, detail);
    // takeCodeStep() sets this phone while a code is awaited. The question for the pass key comes
    // in place of that step.
    m_state.rubikaPlusPhone.clear();
}

void PlatformController::takeConnection(
    const QString& name, const StoreResponse& answer, Operation& operation)
{
    const auto& detail = answer.data;
    // The order of the cases matters. The eitaa_account shows its sign-in steps in its detail, so
    // it is taken out first; next comes an answer that waits for a code. Only what is left is
    // treated as a connection, or as a sign that there is none.
    if (name == eitaaAccount && detail) {
        takeEitaaAccount(withKnownChats(*detail));
        return;
    }
    if (detail && takeCodeStep(*detail))
        return;
    operation.say(answer.message);
    if (hasSomethingToShow(detail))
        takeConnected(name, *detail);
    else if (isOnShow(name))
        m_state.platform.reset();
}

bool PlatformController::takeCodeStep(const Platform& detail)
{
    const bool isRubika = detail.name == "rubika_plus";
    // A code is awaited when one of these two messengers answers with a phone but no status yet.
    // `false` tells takeConnection() to go on with the answer.
    if ((!isRubika && detail.name != "splus") || detail.phone.isEmpty() || detail.status)
        return false;
    showDetail(detail.name, withKnownChats(detail));
    (isRubika ? m_state.rubikaPlusPhone : m_state.splusPhone) = detail.phone;
    return true;
}

void PlatformController::takeConnected(const QString& name, const Platform& detail)
{
    showDetail(name, detail);
    // Asked so that a pairing code is not written for a messenger that is not on show.
    if (isOnShow(name))
        m_state.pairingCode = detail.pairingCode;
    // A QR code or a pairing code alone is shown but links nothing yet, so the row and the intro
    // wait for a status.
    if (!detail.status)
        return;
    changeRow(m_state.platforms, detail.name, [&](IndexPlatform& row) {
        row.status = detail.status;
        // For the other messengers the row keeps the connection it had.
        if (name == "eitaa" || name == "rubika" || name == "soroush")
            row.connection = detail.connection;
    });
    m_account->updateIntro("platform");
}

void PlatformController::takeEitaaAccount(const Platform& detail)
{
    // Detail, row and account are brought up to date at each step, also while the sign-in still
    // waits for a code or password. Only the intro needs a status.
    showDetail(eitaaAccount, detail);
    patchRowFrom(detail);
    m_account->updatePlatform(eitaaAccount, detail.status, detail.connection);
    if (detail.status)
        m_account->updateIntro("platform");
}

Platform PlatformController::withKnownChats(Platform detail)
{
    // The answer to a sign-in step may leave the chats out; those of the open detail then fill the
    // gap. A list that did come is kept, even an empty one.
    if (const auto* open = shown(detail.name); open && !detail.chats)
        detail.chats = open->chats;
    return detail;
}

QCoro::Task<Outcome> PlatformController::splusVerify(QString code)
{
    return verify("splus", &PlatformService::splusVerify, code);
}

QCoro::Task<Outcome> PlatformController::rubikaPlusVerify(QString code)
{
    return verify("rubika_plus", &PlatformService::rubikaPlusVerify, code);
}

// Both messengers that sign in by a code share this; `request` points to the service method that
// checks the code of the one in `name`.
QCoro::Task<Outcome> PlatformController::verify(QString name, CodeRequest request, QString code)
{
    if (m_state.isLoadingStore)
        co_return {};
    Operation operation(this, { .loading = &PlatformState::isLoadingStore, .tickets = &m_signIns });
    const auto answer = co_await (*m_service.*request)(code);
    if (!operation.accepts(answer, wrongCode))
        co_return operation.outcome();
    // An accepted answer is not enough, the account must also be sending. If it is not, the step
    // fails with the service's words, or with wrongCode when it gave none.
    if (!answer->data || !answer->data->isSending()) {
        operation.fail(answer->message.isEmpty() ? wrongCode : answer->message);
        co_return operation.outcome();
    }
    changeRow(m_state.platforms, name, [](IndexPlatform& row) { row.status = true; });
    showDetail(name, signedIn(*answer->data));
    (name == "splus" ? m_state.splusPhone : m_state.rubikaPlusPhone).clear();
    m_account->updateIntro("platform");
    reloadSoon(name);
    co_return operation.outcome();
}

Platform PlatformController::signedIn(const Platform& detail)
{
    // The sign-in is written into a copy of the open detail, so that its chats and whatever else
    // the answer lacks are kept. Without an open detail the answer is used as it is.
    const auto* open = shown(detail.name);
    if (!open)
        return detail;
    auto account = *open;
    account.status = detail.status;
    if (!detail.fullname.isEmpty())
        account.fullname = detail.fullname;
    if (!detail.username.isEmpty())
        account.username = detail.username;
    account.phone.clear();
    // The open connection still describes the time before the sign-in, so it is set to connected
    // by hand; verify() asks for a reload right afterwards. An absent connection stays absent.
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
    // The code or password belongs to the sign-in in the open detail, so without that detail there
    // is nothing to verify.
    if (m_state.isLoadingStore || !shown(eitaaAccount))
        co_return {};
    Operation operation(this, { .loading = &PlatformState::isLoadingStore, .tickets = &m_signIns });
    const auto answer = co_await m_service->eitaaAccountVerify(value, isPassword);
    if (operation.isLate())
        co_return {};
    if (operation.accepts(answer) && answer->data) {
        m_state.isSuccessfulShow = true;
        takeEitaaAccount(*answer->data);
    }
    co_return operation.outcome();
}

void PlatformController::abandonSignIn()
{
    // An eitaa_account request on its way becomes late and returns without writing its answer. The
    // flag is lowered here so that a new sign-in can start at once, since the steps above refuse
    // while it is up.
    m_signIns.invalidate();
    m_state.isLoadingStore = false;
    for (auto& chats : m_state.eitaaAccountChatsByType)
        chats.load = 0;
    touch();
}

void PlatformController::resetEitaaAccountLogin()
{
    if (m_state.isLoadingStore)
        return;
    abandonSignIn();
    m_state.message.clear();
    auto* open = shown(eitaaAccount);
    if (!open)
        return;
    open->login.reset();
    // A locked phone stays in the detail, and the connection only goes back to asking for a
    // sign-in. Otherwise both are dropped and the user starts with an empty phone.
    if (open->health().eitaaPhoneLocked()) {
        open->connection->state = "auth_required";
        open->connection->auth = "auth_required";
    } else {
        open->phone.clear();
        open->connection.reset();
    }
}

void PlatformController::clearSplusPhone()
{
    m_state.splusPhone.clear();
    m_state.message.clear();
    touch();
}

void PlatformController::clearRubikaPlusPhone()
{
    m_state.rubikaPlusPhone.clear();
    m_state.message.clear();
    // Without this the open detail would go on asking for the pass key after the phone is gone. A
    // linked account is left alone.
    if (auto* open = shown("rubika_plus"); open && !open->status) {
        open->passKeyRequired = false;
        open->passKeyInvalid = false;
    }
    touch();
}

}
