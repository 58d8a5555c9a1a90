#pragma once

#include "features/connecting/steps/addable_kind.h"
#include "features/platform/platform_controller.h"
#include "features/platform_data/platform_config.h"

namespace palindorvex::connecting {

/// Adds one of an account's own chats: the user chooses a kind, then a chat, and sees that it was
/// added. AccountAddChat is its view.
class AccountChatAdding : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by accountChatAddingProvider")
    Q_PROPERTY(QList<palindorvex::connecting::AddableKind> kinds MEMBER m_kinds NOTIFY changed)
    /// The kind that the user has chosen.
    Q_PROPERTY(palindorvex::connecting::AddableKind kind MEMBER m_kind NOTIFY changed)
    Q_PROPERTY(palindorvex::platform::Chat added MEMBER m_added NOTIFY changed)
    Q_PROPERTY(palindorvex::connecting::AccountChatAdding::Step step READ step NOTIFY changed)
    Q_PROPERTY(bool isReloading READ isReloading NOTIFY changed)
    /// Whether the service is being asked to add a chat.
    Q_PROPERTY(bool isAdding READ isAdding NOTIFY changed)
    /// Whether chats in which the account can't write can be added too, because AutoSend forwards
    /// their messages.
    Q_PROPERTY(bool addsAnyChat READ addsAnyChat NOTIFY changed)

public:
    enum Step { Kind, Chat, Done };
    Q_ENUM(Step)

    explicit AccountChatAdding(std::shared_ptr<platform::PlatformController> messengers);

    Q_INVOKABLE void open(const QString& messenger);

    Step step() const { return m_step; }
    bool isReloading() const;
    bool isAdding() const;
    bool addsAnyChat() const { return platform::platformConfig(m_messenger).canReceive; }

    Q_INVOKABLE void choose(const QString& type);
    /// Loads the account's chats from the messenger again.
    Q_INVOKABLE void reload();
    /// Shows that the service has added the chat.
    Q_INVOKABLE void finish(const palindorvex::platform::Chat& chat);
    /// Goes back to the choice of a kind, also to add another chat.
    Q_INVOKABLE void restart();

private:
    std::shared_ptr<platform::PlatformController> m_messengers;
    QString m_messenger;
    Step m_step = Kind;
    QList<AddableKind> m_kinds;
    AddableKind m_kind;
    platform::Chat m_added;
};

inline const Provider<AccountChatAdding> accountChatAddingProvider { "accountChatAddingProvider",
    Lifetime::Own, [](Container& container) {
        return std::make_shared<AccountChatAdding>(
            container.read(platform::platformControllerProvider));
    } };

}
