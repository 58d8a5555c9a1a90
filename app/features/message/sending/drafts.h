#pragma once

#include "features/message/sending/written_message.h"

namespace palindorvex::message {

/// Half-written messages: those in open forms, and those whose form has gone.
class Drafts {
public:
    /// Adds a message whose form has gone. It waits until such a form opens again.
    void add(WrittenMessage message);
    /// Takes out the oldest message that waits for this room; without a room, for the sending form.
    std::optional<WrittenMessage> take(std::optional<qint64> chatRoomId);
    /// Notes what stands in an open form now. Gives false when the form is empty, and was empty
    /// before.
    bool setOpen(const void* form, const QList<WrittenMessage>& messages);

    QList<WrittenMessage> all() const;
    /// Whether some draft has a text, a poll or files, and not only recipients.
    bool hasContent() const;

private:
    struct OpenForm {
        const void* form;
        QList<WrittenMessage> messages;
    };

    QList<WrittenMessage> m_waiting;
    QList<OpenForm> m_openForms;
};

}
