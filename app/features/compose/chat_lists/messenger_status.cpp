#include "features/compose/chat_lists/messenger_status.h"

#include "core/text/text.h"
#include "features/compose/recipients/chat_row.h"

namespace palindorvex::compose {

MessengerStatus::MessengerStatus(QObject* parent)
    : QObject(parent)
    , m_chats(Container::current().read(message::sendableChatsProvider))
{
    connect(m_chats.get(), &Controller::changed, this, &MessengerStatus::follow);
}

void MessengerStatus::setMessenger(const QString& messenger)
{
    m_messenger = messenger;
    follow();
    Q_EMIT changed();
}

void MessengerStatus::follow()
{
    const auto& platforms = m_chats->platforms();
    const auto platform
        = std::ranges::find(platforms, m_messenger, &message::SendMessagePlatform::name);
    const auto status = platform == platforms.end() ? std::nullopt : platform->status;
    if (std::exchange(m_status, status) != status)
        Q_EMIT changed();
}

QString MessengerStatus::label() const
{
    if (!m_status)
        return text("متصل نیست", "Not connected");
    return *m_status ? text("آماده ارسال", "Ready to send") : text("متوقف", "Paused");
}

QStringList MessengerStatus::chatTypes() const
{
    const auto& types = compose::chatTypes();
    return m_messenger == "instagram" ? types : types.mid(1);
}

}
