/*
 * Plays the service's side of connecting a messenger. A bot is linked at once by its token, while
 * an account leaves a phone number and a deadline on the messenger and is linked by a later
 * request with the right code or password. WhatsApp has its own path: one request gives a pairing
 * code, a timer completes the link, and the client asks for the state meanwhile. Progress is kept
 * in the messenger's condition, pending and pendingUntil, so the class itself holds only a
 * reference.
 */
#include "service/account.h"
#include "service/data/pictures.h"

namespace palindorvex::service {

namespace {

constexpr auto signInCode = "12345";
constexpr auto password = "1234";
constexpr int pairingTakes = 12000;

const QString wrongCode = "کد واردشده درست نیست. دوباره بررسی کنید.";

/// The number in the form that the service stores: 98912… for 0912….
QString international(const QString& phone)
{
    return phone.startsWith('0') ? "98" + phone.mid(1) : phone;
}

// The last digit decides, so a client can choose the path it wants to see: a number ending in 0
// goes without a password.
bool hasPassword(const QString& phone) { return !phone.endsWith('0'); }

class Connecting {
public:
    explicit Connecting(Account& account)
        : m_account(account)
    {
    }

    Answer start(const Json& body) const
    {
        const auto name = text(body, "name");
        const auto value = text(body, "value").trimmed();
        auto* messenger = m_account.messengers.find(name);
        if (!messenger)
            return refused(404, "این پیام‌رسان پیدا نشد.");
        if (!messenger->isAccount())
            return linkBot(*messenger, value);
        const auto phone = international(value);
        // A local number has 11 digits; replacing its leading 0 with 98 makes 12. Only the length
        // is checked, not the characters.
        if (phone.size() != 12)
            return refused(422, "شمارهٔ موبایل درست نیست.");
        // Here the password comes before the code, and the client answers by calling start again
        // with pass_key. For eitaa_account the order is reversed: verify asks for the password
        // after the code.
        if (name == "rubika_plus" && hasPassword(phone) && text(body, "pass_key") != password)
            return askForPassKey(*messenger, phone, text(body, "pass_key"));
        return askForCode(*messenger, phone);
    }

    // Needs a phone left in pending by start. A wrong code or password changes nothing, so the
    // client can try again until the deadline.
    Answer verify(Messenger& messenger, const Json& body) const
    {
        const auto phone = text(messenger.pending, "phone");
        if (phone.isEmpty())
            return declined("اول شمارهٔ موبایل را وارد کنید.");
        // The deadline itself is already too late: a code given at 12:00:00 for 180 seconds works
        // until just before 12:03:00.
        if (m_account.clock.now() >= messenger.pendingUntil)
            return declined("مهلت این کد تمام شده است. کد تازه بگیرید.");
        // The condition tells which secret is due. Once the password is awaited, the code has been
        // accepted and is not asked for again.
        if (messenger.condition == "awaiting_password")
            return text(body, "password") == password
                ? link(messenger, phone)
                : declined("رمز دومرحله‌ای درست نیست.");
        if (text(body, "code") != signInCode)
            return declined(wrongCode);
        if (messenger.name == "eitaa_account" && hasPassword(phone))
            return askForPassword(messenger);
        return link(messenger, phone);
    }

    /// Links WhatsApp a little later, as if somebody had scanned the QR code or typed the code into
    /// their phone.
    Answer pair(Messenger& whatsapp, const Json& body) const
    {
        const auto byPhone = text(body, "method") == "phone";
        const auto phone = byPhone ? international(text(body, "phone")) : "989121234567";
        // This must come first. It clears what an earlier attempt left in pending and sets the
        // deadline that both the QR code and the timer below use.
        wait(whatsapp, "awaiting_pairing", 60);
        if (byPhone)
            whatsapp.pending["pairing_code"] = "K7QF2M9X";
        else
            whatsapp.pending["qrcode"] = linkingCode(uint(whatsapp.pendingUntil.toSecsSinceEpoch()))
                                             .toBase64()
                                             .toStdString();
        // The timer remembers the deadline of its own attempt. If the client asks again 5 seconds
        // later, the deadline moves by 5 seconds, so the first timer finds a different value and
        // does nothing. It captures the account's address rather than this, because this object is
        // copied into the handlers and a copy need not outlive the timer.
        m_account.clock.after(pairingTakes,
            [account = &m_account, &whatsapp, phone, challenge = whatsapp.pendingUntil] {
                if (whatsapp.pendingUntil == challenge)
                    account->messengers.link(whatsapp, phone);
            });
        return done("کد اتصال آماده است.", m_account.messengers.detail(whatsapp));
    }

    Answer check(const Messenger& whatsapp) const
    {
        auto detail = m_account.messengers.detail(whatsapp);
        // The codes are taken out of this answer only; the messenger still has them in pending.
        detail.erase("qrcode");
        detail.erase("pairing_code");
        return done(whatsapp.isConnected() ? "واتساپ وصل است." : "هنوز وصل نشده است.", detail);
    }

private:
    Answer linkBot(Messenger& messenger, const QString& token) const
    {
        // Checks only the form of the token: at least 12 characters and no spaces.
        if (token.size() < 12 || token.contains(' '))
            return refused(
                422, "این توکن درست نیست. دوباره کپی‌اش کنید.");
        m_account.messengers.link(messenger, token);
        return done("پیام‌رسان وصل شد.", m_account.messengers.detail(messenger));
    }

    Answer link(Messenger& messenger, const QString& phone) const
    {
        m_account.messengers.link(messenger, phone);
        return done("حساب وصل شد.", m_account.messengers.detail(messenger));
    }

    Answer askForPassKey(Messenger& messenger, const QString& phone, const QString& said) const
    {
        wait(messenger, "awaiting_password", 300);
        messenger.pending["phone"] = toJsonString(phone);
        messenger.pending["pass_key_required"] = true;
        // Separates the first question from a wrong answer: with no password sent this is false,
        // with a wrong one it is true.
        messenger.pending["pass_key_invalid"] = !said.isEmpty();
        return done("رمز تأیید دومرحله‌ای را وارد کنید.",
            m_account.messengers.detail(messenger));
    }

    Answer askForCode(Messenger& messenger, const QString& phone) const
    {
        wait(messenger, "awaiting_code", 180);
        messenger.pending["phone"] = toJsonString(phone);
        // The login details include the deadline, so they can be built only after wait has set it.
        if (messenger.name == "eitaa_account")
            messenger.pending["login"] = login(messenger, "awaiting_code");
        return done("کد ورود فرستاده شد.", m_account.messengers.detail(messenger));
    }

    // Doesn't call wait, which would erase the phone that verify needs next. The deadline of the
    // code also stays, so the password must arrive within the same 180 seconds.
    Answer askForPassword(Messenger& messenger) const
    {
        messenger.condition = "awaiting_password";
        messenger.pending["login"] = login(messenger, "awaiting_password");
        return done("رمز دومرحله‌ای را وارد کنید.",
            m_account.messengers.detail(messenger));
    }

    static Json login(const Messenger& messenger, const char* state)
    {
        return { { "state", state }, { "delivery", "app" },
            { "expires_at", instant(messenger.pendingUntil) } };
    }

    /// Makes the messenger wait for a sign-in. Until that is complete, sending is neither on nor
    /// off.
    void wait(Messenger& messenger, const QString& condition, int seconds) const
    {
        messenger.condition = condition;
        // Replaces everything in pending, so callers add their own keys after this call.
        messenger.pending = { { "status", nullptr } };
        messenger.pendingUntil = m_account.clock.now().addSecs(seconds);
    }

    Account& m_account;
};

}

void serveConnecting(Account& account)
{
    // Each handler gets its own copy of this object, but the copies refer to the same account and
    // so share all progress.
    const Connecting connecting(account);
    auto* whatsapp = account.messengers.find("whatsapp");
    account.router.on("POST /api/v1/platforms",
        [=](const Request& request) { return connecting.start(request.json()); });
    for (const auto* name : { "splus", "rubika_plus", "eitaa_account" }) {
        // The handler keeps this pointer and dereferences it on each request, so the messenger
        // must exist under this name and stay at its address.
        auto* messenger = account.messengers.find(name);
        account.router.on(QString("POST /api/v1/platforms/%1/verify").arg(name),
            [=](const Request& request) { return connecting.verify(*messenger, request.json()); });
    }
    account.router.on("POST /api/v1/platforms/whatsapp/connect",
        [=](const Request& request) { return connecting.pair(*whatsapp, request.json()); });
    account.router.on("GET /api/v1/platforms/whatsapp/check",
        [=](const Request&) { return connecting.check(*whatsapp); });
}

}
