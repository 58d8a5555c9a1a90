#pragma once

#include "features/message/sending/written_message.h"

namespace palindorvex::message {

/// Half-written messages: those in open forms, and those whose form has gone.
class Drafts {
public:
    /// The message's form has gone. It waits for the next one of its kind.
    void add(WrittenMessage message);
    /// The oldest message that waits for that room; without a room, for the sending form.
    std::optional<WrittenMessage> take(std::optional<qint64> chatRoomId);
    /// What stands in an open form now. False when it was empty before, too.
    bool setOpen(const void* form, const QList<WrittenMessage>& messages);

    QList<WrittenMessage> all() const;
    /// Somebody has written something, and not only chosen whom to send it to.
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
