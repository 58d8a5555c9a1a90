#pragma once

#include "features/compose/reply/message_preview.h"
#include "features/message/sending/message_controller.h"

namespace palindorvex::compose {

/// The message that the next one answers; see ReplyBar.
class ReplyTarget : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isChosen READ isChosen NOTIFY changed)
    Q_PROPERTY(palindorvex::compose::MessagePreview message READ message NOTIFY changed)

public:
    explicit ReplyTarget(QObject* parent = nullptr)
        : QObject(parent)
        , m_messages(Container::current().read(message::messageControllerProvider))
    {
        connect(m_messages.get(), &Controller::changed, this, &ReplyTarget::changed);
    }

    bool isChosen() const { return m_messages->state().selectedReplyMessage.has_value(); }
    MessagePreview message() const
    {
        return isChosen() ? messagePreview(*m_messages->state().selectedReplyMessage)
                          : MessagePreview();
    }

    Q_INVOKABLE void clear() { m_messages->clearReply(); }

Q_SIGNALS:
    void changed();

private:
    std::shared_ptr<message::MessageController> m_messages;
};

}
