// Linking WhatsApp, by a QR code or by a code for a phone number.

#include "features/platform/operation.h"

namespace palindorvex::platform {

namespace {

constexpr auto whatsapp = "whatsapp";

WhatsappAccount accountOf(const Platform& detail)
{
    return detail.health().account.value_or(WhatsappAccount());
}

/// The name of the linked account; empty while only made-up ones are known.
QString profileName(const Platform& detail)
{
    // The account's display name comes first; the messenger's full name counts only when that one
    // is empty or made up.
    const auto name = whatsappAccountDisplayName(accountOf(detail).displayName);
    return name.isEmpty() ? whatsappAccountDisplayName(detail.fullname) : name;
}

bool isSamePhone(const QString& one, const QString& other)
{
    // An unknown number contradicts nothing, so only two known, different numbers tell accounts
    // apart.
    return one.isEmpty() || other.isEmpty() || one == other;
}

}

QCoro::Task<Outcome> PlatformController::connectWhatsapp(QString method, QString phone)
{
    // Connecting and checking exclude each other; a second call ends at once with an empty
    // outcome.
    if (m_state.isLoadingWhatsappConnect || m_state.isCheckingWhatsapp)
        co_return {};
    // A profile still loading belongs to the link before this one, so its answer must not be
    // applied.
    m_profileLoads.invalidate();
    Operation operation(
        this, { .loading = &PlatformState::isLoadingWhatsappConnect, .tickets = &m_whatsappLinks });
    // The old codes have to go before the request: applyWhatsappPlatform would otherwise carry
    // them over into an answer that has none.
    m_state.pairingCode.clear();
    if (auto* open = shown(whatsapp)) {
        open->qrcode.clear();
        open->pairingCode.clear();
    }
    const auto answer = co_await m_service->connectWhatsapp(method, phone);
    if (operation.isLate())
        co_return {};
    if (operation.accepts(answer) && answer->data) {
        applyWhatsappPlatform(*answer->data);
        co_await hydrateWhatsappProfile();
    }
    co_return operation.outcome();
}

QCoro::Task<Outcome> PlatformController::checkWhatsappConnection()
{
    if (m_state.isLoadingWhatsappConnect || m_state.isCheckingWhatsapp)
        co_return {};
    m_profileLoads.invalidate();
    Operation operation(
        this, { .loading = &PlatformState::isCheckingWhatsapp, .tickets = &m_whatsappLinks });
    const auto answer = co_await m_service->checkWhatsappConnection();
    if (operation.isLate())
        co_return {};
    if (!operation.accepts(answer))
        co_return operation.outcome();
    if (answer->data)
        applyWhatsappPlatform(*answer->data);
    // The answer is applied first, so the screen shows the link's present state even though a link
    // that isn't connected counts as a failed check.
    if (!answer->data || !answer->data->health().connected) {
        operation.fail({});
        co_return operation.outcome();
    }
    // The name belongs to the check.
    m_state.isCheckingWhatsapp = true;
    co_await hydrateWhatsappProfile();
    // After the second wait this check may be late, and the flag may then belong to a newer one.
    if (!operation.isLate())
        m_state.isCheckingWhatsapp = false;
    touch();
    co_return operation.outcome();
}

void PlatformController::forgetWhatsappLink()
{
    // Makes running operations late, so that their answers are dropped; the flags are reset here
    // because either one would keep a new connect or check from starting.
    m_whatsappLinks.invalidate();
    m_state.isLoadingWhatsappConnect = false;
    m_state.isCheckingWhatsapp = false;
    clearPairingCode();
}

void PlatformController::clearPairingCode()
{
    m_state.pairingCode.clear();
    touch();
}

void PlatformController::applyWhatsappPlatform(Platform detail)
{
    const auto* open = shown(whatsapp);
    // A copy, as the shown detail is replaced below while its old values are still needed.
    const auto known = open ? *open : Platform();
    const auto state = detail.health().state;
    detail.name = whatsapp;
    const bool isPairing = state == "awaiting_pairing" || state == "checking";

    // While the pairing goes on, answers leave out the code that is on the screen.
    if (isPairing && detail.qrcode.isEmpty())
        detail.qrcode = known.qrcode;
    // This has to read the state's code before it is overwritten below. Outside pairing an empty
    // code stays empty, which takes the old one off the screen.
    if (isPairing && detail.pairingCode.isEmpty())
        detail.pairingCode = m_state.pairingCode;
    if (!detail.chats)
        detail.chats = known.chats;
    // A made-up name never replaces a real one: with "wa_u12" in the answer and "Sara" known,
    // "Sara" stays.
    const auto name = profileName(detail);
    detail.fullname = name.isEmpty() ? whatsappAccountDisplayName(known.fullname) : name;

    m_state.pairingCode = detail.pairingCode;
    patchRowFrom(detail);
    showDetail(whatsapp, detail);
    if (detail.health().connected)
        m_account->updateIntro("platform");
    touch();
}

QCoro::Task<> PlatformController::hydrateWhatsappProfile()
{
    const auto* open = shown(whatsapp);
    // Loads the profile only for a connected link that still has no real name.
    if (!open || !open->health().connected || !profileName(*open).isEmpty())
        co_return;
    const Call call(this);
    const auto ticket = m_profileLoads.take();
    // Copied before the wait, since the shown detail can change or go away meanwhile; afterwards
    // it is looked up anew.
    const auto link = open->value;
    const auto answer = co_await m_service->show(whatsapp);
    if (call.isOver() || !m_profileLoads.isNewest(ticket) || !answer || !answer->status
        || !answer->data)
        co_return;

    const auto& profile = *answer->data;
    const auto name = profileName(profile);
    auto* current = shown(whatsapp);
    // The name is taken only if the same link is still shown and connected, and the profile is
    // that of the same messenger and doesn't contradict its phone number.
    if (!current || !current->health().connected || current->value != link || name.isEmpty()
        || profile.name != whatsapp || !profile.health().connected
        || !isSamePhone(accountOf(profile).phone, accountOf(*current).phone))
        co_return;
    current->fullname = name;
    if (!profile.avatarUrl.isEmpty())
        current->avatarUrl = profile.avatarUrl;
    // accountOf gives a copy, or an empty account where there is none, so the changed account has
    // to be written back.
    auto account = accountOf(*current);
    account.displayName = name;
    current->connection->account = account;
    touch();
}

}
