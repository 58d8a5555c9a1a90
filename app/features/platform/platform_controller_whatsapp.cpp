// Linking WhatsApp, by a QR code or by a code for a phone number.

#include "features/platform/platform_controller.h"

namespace palindorvex::platform {

namespace {

constexpr auto whatsapp = "whatsapp";

/// The name of the linked account; empty while only made-up ones are known.
QString profileName(const Platform& detail)
{
    // The connected account's own name comes first, then the detail's `fullname`. Both pass
    // through the same filter, so a made-up name in the first doesn't hide a real one in the
    // second.
    const auto account = detail.health().account.value_or(WhatsappAccount());
    const auto name = whatsappAccountDisplayName(account.displayName);
    return name.isEmpty() ? whatsappAccountDisplayName(detail.fullname) : name;
}

}

QCoro::Task<Outcome> PlatformController::connectWhatsapp(QString method, QString phone)
{
    if (isChanging(whatsapp))
        co_return {};
    Action action(this, "connect:whatsapp");
    // The codes of an earlier pairing have to go before the request. applyWhatsappPlatform() fills
    // gaps in the answer from these very fields, and would carry an old code into the new pairing.
    clearPairingCode();
    changeDetail(whatsapp, [](Platform& open) {
        open.qrcode.clear();
        open.pairingCode.clear();
    });
    const auto answer = co_await m_service->connectWhatsapp(method, phone);
    if (action.accepts(answer) && answer->data) {
        applyWhatsappPlatform(*answer->data);
        co_await findWhatsappName();
    }
    co_return action.outcome();
}

QCoro::Task<Outcome> PlatformController::checkWhatsappConnection()
{
    if (isChanging(whatsapp))
        co_return {};
    Action action(this, "check:whatsapp");
    const auto answer = co_await m_service->checkWhatsappConnection();
    if (!action.accepts(answer))
        co_return action.outcome();
    // An accepted answer without data is applied as an empty Platform, which
    // applyWhatsappPlatform() then gives its name.
    const auto detail = answer->data.value_or(Platform());
    applyWhatsappPlatform(detail);
    // The answer has been applied by now, so a code or a new state is shown even though the
    // account isn't connected yet.
    if (!detail.health().connected)
        co_return {};
    co_await findWhatsappName();
    co_return action.outcome();
}

// Shows the new setting at once, with the way back at hand. Unlike the compression of videos, it
// lives in the messenger's detail, so the detail's loading and look() are used. Without a
// connection there is nothing to show or to find set.
QCoro::Task<Outcome> PlatformController::replyInChannels(bool isOn)
{
    Action action(this, "replies:whatsapp");
    if (action.isRepeated())
        co_return {};
    const auto show = [this](bool isShownOn) {
        changeDetail(whatsapp, [&](Platform& open) {
            if (open.connection)
                open.connection->channelReplies = isShownOn;
        });
    };
    action.change(m_detailLoadings[whatsapp], [=] { show(isOn); }, [=] { show(!isOn); });
    const auto isSet = [isOn](const Platform& now) {
        return now.connection && now.connection->channelReplies == isOn;
    };
    const auto answer = co_await action.answer(
        [=, this] { return m_service->replyInChannels(isOn); }, look(whatsapp, isSet));
    // Set once more, as the detail may have been replaced while the request was running.
    if (action.accepts(answer))
        show(isOn);
    co_return action.outcome();
}

// Empties the state's copy alone; the code in the open detail is cleared by connectWhatsapp()
// itself.
void PlatformController::clearPairingCode()
{
    m_state.pairingCode.clear();
    touch();
}

// Completes an answer with what is already known, then makes it the messenger's detail. The codes
// and the name have to be filled in before takeDetail(), which gets the finished detail.
void PlatformController::applyWhatsappPlatform(Platform detail)
{
    // Written with `this->` because the parameter hides the method of the same name.
    const auto known = this->detail(whatsapp);
    const auto state = detail.health().state;
    detail.name = whatsapp;
    // In any other state, missing codes stay missing, so the code leaves the screen once the
    // pairing has ended.
    const bool isPairing = state == "awaiting_pairing" || state == "checking";

    // While the pairing goes on, answers leave out the code that is on the screen.
    if (isPairing && detail.qrcode.isEmpty())
        detail.qrcode = known.qrcode;
    if (isPairing && detail.pairingCode.isEmpty())
        detail.pairingCode = m_state.pairingCode;
    // If the answer has no real name, the one known before is kept, provided that it isn't made up
    // either.
    const auto name = profileName(detail);
    detail.fullname = name.isEmpty() ? whatsappAccountDisplayName(known.fullname) : name;

    // The state's copy follows the detail, also when that is empty; the next answer of the same
    // pairing is completed from it.
    m_state.pairingCode = detail.pairingCode;
    takeDetail(detail);
    announce(detail);
    if (detail.health().connected)
        m_account->updateIntro("platform");
}

// Loads the detail once more when the account is connected but still has no real name. It reads
// the detail that applyWhatsappPlatform() has just taken, so it has to run after it.
QCoro::Task<> PlatformController::findWhatsappName()
{
    const auto known = this->detail(whatsapp);
    if (known.health().connected && profileName(known).isEmpty())
        co_await loadDetail(whatsapp);
}

}
