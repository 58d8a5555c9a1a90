/*
 * Exposes a scheduled message to QML as ready words and flags. Setting outgoing ties follow() to
 * it through watch(), and follow() renews the cached message and chat count behind the other
 * properties. They all share the one changed() signal, so each refresh makes bindings read them
 * again.
 */
#pragma once

#include "core/state/watch.h"
#include "features/message/sending/outgoing.h"

namespace palindorvex::send {

/// What the user sees of a message that was scheduled just now.
class ScheduledSend : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        palindorvex::message::Outgoing* outgoing READ outgoing WRITE setOutgoing NOTIFY changed)
    Q_PROPERTY(palindorvex::message::Message message MEMBER m_message NOTIFY changed)
    Q_PROPERTY(QString when READ when NOTIFY changed)
    Q_PROPERTY(QString preview READ preview NOTIFY changed)
    Q_PROPERTY(QString recipients READ recipients NOTIFY changed)
    /// The first few messengers to which the message goes.
    Q_PROPERTY(QStringList messengers READ messengers NOTIFY changed)
    Q_PROPERTY(bool canMove READ canMove NOTIFY changed)

public:
    message::Outgoing* outgoing() const { return m_outgoing; }
    void setOutgoing(message::Outgoing* outgoing)
    {
        watch(m_outgoing, outgoing, this, &ScheduledSend::follow);
    }
    QString when() const;
    QString preview() const;
    QString recipients() const;
    QStringList messengers() const;
    // Moving depends on the right to cancel, and a message already cancelled cannot be moved even
    // if that right is still set.
    bool canMove() const { return m_message.canCancel && !m_message.isCancelled; }

Q_SIGNALS:
    void changed();

private:
    void follow();

    // A QPointer turns null when the object is destroyed elsewhere; this class does not own it.
    QPointer<message::Outgoing> m_outgoing;
    message::Message m_message;
    qsizetype m_chats = 0;
};

}
