#include "features/connecting/whatsapp/whatsapp_linking.h"

#include "core/text/phone_number.h"
#include "core/text/text.h"
#include "features/connecting/steps/step_texts.h"
#include "features/platform_kit/design/formatting.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::connecting {

namespace {

constexpr qreal largeWindow = 600;

}

WhatsappLinking::WhatsappLinking(std::shared_ptr<platform::PlatformController> messengers)
    : m_messengers(std::move(messengers))
{
    connect(m_messengers.get(), &Controller::changed, this, &WhatsappLinking::follow);
}

void WhatsappLinking::open(bool isAgain)
{
    m_isAgain = isAgain;
    m_step = isAgain ? Choice : Preparation;
    m_isConnected = detail().health().connected;
    touch();
}

void WhatsappLinking::follow()
{
    const bool isConnected = detail().health().connected;
    if (!std::exchange(m_isConnected, isConnected) && isConnected)
        Q_EMIT connected();
    touch();
}

void WhatsappLinking::show(Step step)
{
    m_step = step;
    m_error.clear();
    m_pending.clear();
    touch();
}

WhatsappLinking::Method WhatsappLinking::suggested() const
{
    return m_window.width() >= largeWindow ? ByPicture : ByCode;
}

void WhatsappLinking::setMethod(Method method)
{
    m_method = method;
    touch();
}

void WhatsappLinking::setPhone(const QString& phone)
{
    if (std::exchange(m_phone, phone) == phone)
        return;
    m_error.clear();
    touch();
}

QString WhatsappLinking::knownPhone() const
{
    const auto account = detail().health().account.value_or(platform::WhatsappAccount());
    return platform_kit::iranLocalPhone(account.phone);
}

QCoro::Task<Outcome> WhatsappLinking::takeStep()
{
    if (isBusy())
        co_return {};
    switch (m_step) {
    case Preparation:
        show(Choice);
        co_return Outcome { .isSuccessful = true };
    case Choice:
        co_return co_await begin();
    case Number:
        co_return co_await sendNumber();
    case Scan:
    case Pairing:
        co_return co_await check();
    }
    co_return {};
}

QCoro::Task<Outcome> WhatsappLinking::begin()
{
    // The suggestion depends on the window's size. From here on the method must not change with it.
    m_method = method();
    Q_EMIT started();
    show(m_method == ByPicture ? Scan : Number);
    if (m_method == ByPicture)
        co_return co_await makeCode();
    co_return Outcome { .isSuccessful = true };
}

QCoro::Task<Outcome> WhatsappLinking::sendNumber()
{
    const auto phone = plainPhone(m_phone);
    if (!isValidPhone(phone)) {
        m_error = incompleteNumber();
        touch();
        co_return Outcome { .message = m_error };
    }
    m_sentPhone = phone;
    co_return co_await makeCode();
}

QCoro::Task<Outcome> WhatsappLinking::makeCode()
{
    if (isBusy())
        co_return {};
    const Call call(this);
    m_error.clear();
    m_pending.clear();
    const auto outcome
        = co_await (m_step == Scan ? m_messengers->connectWhatsapp("qr")
                                   : m_messengers->connectWhatsapp("phone", m_sentPhone));
    if (call.isOver())
        co_return outcome;
    if (outcome.isSuccessful && m_step == Number)
        m_step = Pairing;
    else if (!outcome.isSuccessful && !outcome.message.isEmpty())
        m_error = stepError(outcome.message);
    follow();
    co_return outcome;
}

QCoro::Task<Outcome> WhatsappLinking::renewCode()
{
    if (isBusy())
        co_return {};
    const Call call(this);
    // A phone may have used the old code without this program knowing yet; a new code would undo
    // that link.
    const auto checked = co_await m_messengers->checkWhatsappConnection();
    if (call.isOver() || checked.isSuccessful)
        co_return checked;
    co_return co_await makeCode();
}

QCoro::Task<Outcome> WhatsappLinking::check()
{
    const Call call(this);
    m_error.clear();
    m_pending.clear();
    const auto outcome = co_await m_messengers->checkWhatsappConnection();
    if (call.isOver())
        co_return outcome;
    if (!outcome.message.isEmpty() && !outcome.isSuccessful)
        m_error = stepError(outcome.message);
    else if (!outcome.isSuccessful)
        m_pending = platform_kit::platformSetupDisplayText(detail().health().reason.trimmed());
    if (!outcome.isSuccessful && m_error.isEmpty() && m_pending.isEmpty())
        m_pending
            = text("هنوز وصل نشده. اگر در واتساپ تایید کرده اید، چند ثانیه بعد دوباره بررسی کنید.",
                "Not linked yet. If you confirmed in WhatsApp, check again in a few seconds.");
    follow();
    co_return outcome;
}

bool WhatsappLinking::goBack()
{
    if (!canGoBack())
        return false;
    if (isBusy())
        return true;
    if (m_step != Choice)
        m_messengers->clearPairingCode();
    show(m_step == Choice ? Preparation : m_step == Pairing ? Number : Choice);
    return true;
}

}
