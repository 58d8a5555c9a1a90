#pragma once

#include "features/connecting/bots/bot_texts.h"
#include "features/messengers/bots/bot_state.h"
#include "features/platform_kit/workspace/messenger_page.h"

namespace palindorvex::messengers {

/// The state of one bot's page. The token that the user writes connects a bot, or replaces the
/// token of the linked one.
class BotPage : public platform_kit::MessengerPage {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by botPageProvider")
    Q_PROPERTY(palindorvex::connecting::BotTexts texts READ texts NOTIFY changed)
    Q_PROPERTY(palindorvex::messengers::BotState bot READ bot NOTIFY changed)
    /// Whether the bot was connected on this page just now, and the user has done nothing with it
    /// since.
    Q_PROPERTY(bool isNew READ isNew NOTIFY changed)

    Q_PROPERTY(QString token READ token WRITE setToken NOTIFY changed)
    /// The error below the field for an input that is no token.
    Q_PROPERTY(QString tokenError READ tokenError NOTIFY changed)
    /// The message that says why the bot was not connected.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(bool isConnecting READ isConnecting NOTIFY changed)
    /// Whether the form for a new token is open.
    Q_PROPERTY(bool isReplacing READ isReplacing WRITE setReplacing NOTIFY changed)

public:
    using MessengerPage::MessengerPage;

    void endWelcome() override;

    connecting::BotTexts texts() const { return connecting::botTexts(m_messenger); }
    BotState bot() const { return botState(detail()); }
    bool isNew() const { return m_isNew; }

    const QString& token() const { return m_token; }
    void setToken(const QString& token);
    const QString& tokenError() const { return m_tokenError; }
    const QString& error() const { return m_error; }
    bool isConnecting() const;
    bool isReplacing() const { return m_isReplacing && bot().needsToken; }
    void setReplacing(bool isReplacing);

    Q_INVOKABLE void clearErrors();
    Q_INVOKABLE void connectBot() { storeToken(); }
    QCoro::Task<Outcome> storeToken();

private:
    void follow() override;
    bool isLinked() const override;
    bool isWelcomed() const override { return m_isNew && m_messenger != "soroush"; }
    platform_kit::PlatformStatus linkedHeadline() const override { return botHeadline(detail()); }
    /// Whether the bot is known to work. On Telegram its connection record has to say so; on the
    /// others an accepted token is enough.
    bool isConfirmed() const;

    bool m_wasLinked = false;
    /// Whether the service has accepted the token, but Telegram has not confirmed the bot yet.
    bool m_isUnconfirmed = false;
    QString m_token;
    QString m_tokenError;
    QString m_error;
    bool m_isReplacing = false;
};

inline const Provider<BotPage> botPageProvider { "botPageProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<BotPage>(container.read(platform::platformControllerProvider));
    } };

}
