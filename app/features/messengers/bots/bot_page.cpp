#include "features/messengers/bots/bot_page.h"

#include "core/text/text.h"
#include "features/platform_kit/design/setup_texts.h"

namespace palindorvex::messengers {

void BotPage::follow()
{
    const bool isLinked = detail().isLinked();
    // The bot was unlinked. What was written for it must not stand in the form for the next one.
    if (std::exchange(m_wasLinked, isLinked) && !isLinked) {
        m_token.clear();
        m_isReplacing = false;
        m_isNew = false;
        m_isUnconfirmed = false;
        clearErrors();
    }
    if (m_isUnconfirmed && isConfirmed()) {
        m_isUnconfirmed = false;
        clearErrors();
    }
    // Once the bot has recovered, the form must not open again by itself when the service refuses
    // its next token.
    if (!isReplacing())
        m_isReplacing = false;
    touch();
}

void BotPage::endWelcome()
{
    if (m_isNew)
        m_token.clear();
    MessengerPage::endWelcome();
}

bool BotPage::isLinked() const { return MessengerPage::isLinked() && !m_isUnconfirmed; }

bool BotPage::isConfirmed() const
{
    const auto& connection = detail().botConnection;
    return m_messenger != "telegram" || (connection && connection->connected);
}

void BotPage::setToken(const QString& token)
{
    if (m_token == token)
        return;
    m_token = token;
    clearErrors();
}

void BotPage::setReplacing(bool isReplacing)
{
    m_isReplacing = isReplacing;
    clearErrors();
}

void BotPage::clearErrors()
{
    m_tokenError.clear();
    m_error.clear();
    touch();
}

bool BotPage::isConnecting() const
{
    return m_messengers->busy().contains("connect:" + m_messenger);
}

QCoro::Task<Outcome> BotPage::storeToken()
{
    const Call call(this);
    if (isConnecting())
        co_return {};
    clearErrors();
    if (!connecting::isBotToken(m_messenger, m_token)) {
        m_tokenError = texts().invalidToken;
        co_return {};
    }
    const bool isFirst = !isReplacing();
    const auto token = m_token.trimmed();
    const auto outcome = co_await m_messengers->store(m_messenger, token);
    if (call.isOver())
        co_return outcome;
    if (!outcome.isSuccessful) {
        // The message is empty when another action with the bot was still running; nothing was sent
        // then.
        if (!outcome.message.isEmpty())
            m_error = platform_kit::platformSetupError(outcome.message, token);
    } else if (isFirst && !isConfirmed()) {
        m_isNew = true;
        m_isUnconfirmed = true;
        m_error = text("اتصال ربات هنوز تأیید نشده است. کمی بعد دوباره تلاش کنید.",
            "The bot connection hasn't been confirmed. Try again shortly.");
    } else {
        m_isNew = isFirst;
        m_isUnconfirmed = false;
        m_isReplacing = false;
        m_token.clear();
    }
    touch();
    co_return outcome;
}

}
