#pragma once

#include "features/messengers/whatsapp/whatsapp_state.h"
#include "features/platform_kit/workspace/messenger_page.h"

namespace palindorvex::messengers {

/// The state of WhatsApp's page.
class WhatsappPage : public platform_kit::MessengerPage {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by whatsappPageProvider")
    Q_PROPERTY(palindorvex::messengers::AccountState account READ account NOTIFY changed)
    /// The name of the account that was linked before; empty if it is unknown.
    Q_PROPERTY(QString accountName READ accountName NOTIFY changed)
    /// Whether no link is possible now, whatever the user does.
    Q_PROPERTY(bool isBlocked READ isBlocked NOTIFY changed)

    /// Whether a reply to a channel's post also appears in the channel.
    Q_PROPERTY(bool repliesInChannels READ repliesInChannels NOTIFY changed)
    /// Whether the service knows the setting, so that it can be changed.
    Q_PROPERTY(bool canReplyInChannels READ canReplyInChannels NOTIFY changed)

public:
    using MessengerPage::MessengerPage;

    /// Greets the user once the account that they link now is connected.
    Q_INVOKABLE void expectAccount() { m_isNew = true; }
    Q_INVOKABLE void replyInChannels(bool isOn) { saveReplies(isOn); }

    AccountState account() const { return whatsappState(detail()); }
    QString accountName() const { return whatsappAccountName(detail()); }
    bool isBlocked() const { return isWhatsappBlocked(detail()); }
    bool repliesInChannels() const { return detail().health().channelReplies.value_or(false); }
    bool canReplyInChannels() const { return detail().health().channelReplies.has_value(); }

private:
    bool isLinked() const override { return isWhatsappLinked(detail()); }
    bool hasAccount() const override { return isLinked(); }
    bool isWelcomed() const override { return m_isNew && detail().health().connected; }
    platform_kit::PlatformStatus linkedHeadline() const override
    {
        return whatsappHeadline(detail());
    }
    QCoro::Task<> saveReplies(bool isOn);
};

inline const Provider<WhatsappPage> whatsappPageProvider { "whatsappPageProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<WhatsappPage>(container.read(platform::platformControllerProvider));
    } };

}
