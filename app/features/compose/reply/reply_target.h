/*
 * Offers the reply message held by the message controller as a preview. It keeps no copy: both
 * getters read the controller at each call, so there is nothing to recompute and changed itself
 * serves as the handler for watch.
 */
#pragma once

#include "core/state/watch.h"
#include "features/compose/reply/message_preview.h"
#include "features/message/sending/message_controller.h"

namespace palindorvex::compose {

/// The message that the next one answers; see ReplyBar.
class ReplyTarget : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::message::MessageController* messages READ messages WRITE setMessages
            NOTIFY changed)
    Q_PROPERTY(bool isChosen READ isChosen NOTIFY changed)
    Q_PROPERTY(palindorvex::compose::MessagePreview message READ message NOTIFY changed)

public:
    message::MessageController* messages() const { return m_messages; }
    void setMessages(message::MessageController* messages)
    {
        watch(m_messages, messages, this, &ReplyTarget::changed);
    }
    bool isChosen() const { return m_messages && m_messages->selectedReplyMessage(); }
    MessagePreview message() const
    {
        // The message is read only once isChosen has found both a controller and a chosen message;
        // otherwise an empty preview with id 0 is given.
        return isChosen() ? messagePreview(*m_messages->selectedReplyMessage()) : MessagePreview();
    }

Q_SIGNALS:
    void changed();

private:
    QPointer<message::MessageController> m_messages;
};

}
