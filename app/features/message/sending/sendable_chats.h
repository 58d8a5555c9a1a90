#pragma once

#include "core/state/operations.h"
#include "features/message/sending/message_service.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::message {

/// The messengers with the chats that messages can go to: one list for the whole session, which
/// stays in sight while it is read again.
class SendableChats : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by sendableChatsProvider")

public:
    explicit SendableChats(std::shared_ptr<MessageService> service)
        : m_service(std::move(service))
    {
    }

    const QList<SendMessagePlatform>& platforms() const { return m_platforms; }
    const Loading& loading() const { return m_loading; }
    QCoro::Task<> load();

private:
    void onReset() override;

    std::shared_ptr<MessageService> m_service;
    QList<SendMessagePlatform> m_platforms;
    Loading m_loading;
};

inline const Provider<SendableChats> sendableChatsProvider { "sendableChatsProvider",
    Lifetime::Session, [](Container& container) {
        return std::make_shared<SendableChats>(container.read(messageServiceProvider));
    } };

}
