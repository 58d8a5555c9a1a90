#pragma once

#include "features/connecting/bots/bot_state.h"
#include "features/connecting/bots/bot_texts.h"
#include "features/platform/platform_controller.h"

namespace palindorvex::connecting {

/// The page of one bot: what it shows follows from what the service knows of the bot, and the token
/// on it connects one, or replaces the token of the one that is there.
class BotPage : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by botPageProvider")
    Q_PROPERTY(Face face READ face NOTIFY changed)
    Q_PROPERTY(palindorvex::connecting::BotTexts texts READ texts NOTIFY changed)
    Q_PROPERTY(palindorvex::platform_kit::PlatformStatus headline READ headline NOTIFY changed)
    Q_PROPERTY(palindorvex::platform::Platform detail READ detail NOTIFY changed)
    Q_PROPERTY(palindorvex::connecting::BotState bot READ bot NOTIFY changed)
    Q_PROPERTY(bool isLoading READ isLoading NOTIFY changed)
    /// Why the page can't be opened.
    Q_PROPERTY(QString loadError READ loadError NOTIFY changed)
    /// It was connected here just now, and nothing was done with it since.
    Q_PROPERTY(bool isNew READ isNew NOTIFY changed)

    Q_PROPERTY(QString token READ token WRITE setToken NOTIFY changed)
    /// That what was entered is no token.
    Q_PROPERTY(QString tokenError READ tokenError NOTIFY changed)
    /// Why the bot was not connected.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(bool isConnecting READ isConnecting NOTIFY changed)
    /// A new token can be written for the bot.
    Q_PROPERTY(bool isReplacing READ isReplacing WRITE setReplacing NOTIFY changed)

public:
    enum Face { Loading, LoadingSetup, Failed, Setup, Welcome, Workspace };
    Q_ENUM(Face)

    explicit BotPage(std::shared_ptr<platform::PlatformController> messengers);

    Q_INVOKABLE void open(const QString& messenger);
    Q_INVOKABLE void load() { m_messengers->show(m_messenger); }
    /// The user has seen that it is connected.
    Q_INVOKABLE void endWelcome();

    Face face() const;
    BotTexts texts() const { return botTexts(m_messenger); }
    platform_kit::PlatformStatus headline() const;
    platform::Platform detail() const { return m_messengers->detail(m_messenger); }
    BotState bot() const { return botState(detail()); }
    bool isLoading() const { return m_messengers->loading(m_messenger).isRunning; }
    QString loadError() const;
    bool isNew() const { return m_isNew; }

    const QString& token() const { return m_token; }
    void setToken(const QString& token);
    const QString& tokenError() const { return m_tokenError; }
    const QString& error() const { return m_error; }
    bool isConnecting() const;
    bool isReplacing() const { return m_isReplacing && bot().needsToken; }
    void setReplacing(bool isReplacing);

    Q_INVOKABLE void connectBot() { storeToken(); }
    QCoro::Task<Outcome> storeToken();

private:
    void onDispose() override;
    void follow();
    void clearErrors();
    /// Telegram says by itself whether the bot answers; the others have only the service's word.
    bool isConfirmed() const;

    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    bool m_wasLinked = false;
    QString m_token;
    QString m_tokenError;
    QString m_error;
    bool m_isReplacing = false;
    bool m_isNew = false;
};

inline const Provider<BotPage> botPageProvider { "botPageProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<BotPage>(container.read(platform::platformControllerProvider));
    } };

}
