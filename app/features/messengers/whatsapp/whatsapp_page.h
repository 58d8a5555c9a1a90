#pragma once

#include "features/messengers/whatsapp/whatsapp_state.h"
#include "features/platform_kit/workspace/messenger_page.h"

namespace palindorvex::messengers {

/// The page of WhatsApp.
class WhatsappPage : public platform_kit::MessengerPage {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by whatsappPageProvider")
    Q_PROPERTY(palindorvex::messengers::AccountState account READ account NOTIFY changed)
    /// Of the account that was linked before; empty where nothing is known of it.
    Q_PROPERTY(QString accountName READ accountName NOTIFY changed)
    /// It can't be linked now, whatever the user does.
    Q_PROPERTY(bool isBlocked READ isBlocked NOTIFY changed)

    /// A reply to a channel's post also stands in the channel.
    Q_PROPERTY(bool repliesInChannels READ repliesInChannels NOTIFY changed)
    /// The service says whether it does.
    Q_PROPERTY(bool canReplyInChannels READ canReplyInChannels NOTIFY changed)

public:
    using MessengerPage::MessengerPage;

    /// The user links an account now, and is welcomed once it is.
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
