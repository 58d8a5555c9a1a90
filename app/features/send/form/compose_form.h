#pragma once

#include "core/state/watch.h"
#include "features/send/form/send_summary.h"
#include "features/send/send_controller.h"

namespace palindorvex::send {

/// What the form works out from what stands in it: which switches matter, how long the text may
/// get, and what is still in the way of sending.
class ComposeForm : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::send::SendController* send READ send WRITE setSend NOTIFY changed)
    /// The longest text that the editor takes.
    Q_PROPERTY(int maximumLength READ maximumLength NOTIFY changed)
    /// Names the chosen messenger that takes the shortest captions, with its limit; empty when all
    /// of them take long ones.
    Q_PROPERTY(QString captionHint READ captionHint NOTIFY changed)
    /// Whether the text is too long for some messenger, which would get it in pieces.
    Q_PROPERTY(bool isLong READ isLong NOTIFY changed)
    /// Whether some chosen chats add a signature, or replace words.
    Q_PROPERTY(bool hasSignature READ hasSignature NOTIFY changed)
    Q_PROPERTY(bool hasReplacements READ hasReplacements NOTIFY changed)
    Q_PROPERTY(bool isFileCompressible READ isFileCompressible NOTIFY changed)
    Q_PROPERTY(bool isFileVideo READ isFileVideo NOTIFY changed)
    Q_PROPERTY(palindorvex::send::SendSummary summary READ summary NOTIFY changed)

public:
    SendController* send() const { return m_send; }
    void setSend(SendController* send) { watch(m_send, send, this, &ComposeForm::follow); }
    int maximumLength() const;
    QString captionHint() const;
    bool isLong() const;
    bool hasSignature() const { return m_extras.hasSignature; }
    bool hasReplacements() const { return m_extras.hasReplacements; }
    bool isFileCompressible() const;
    bool isFileVideo() const;
    SendSummary summary() const;

    /// Sends the message, or shows what is missing.
    Q_INVOKABLE void submit();
    /// Lets the service write the text anew, if there is enough of it.
    Q_INVOKABLE void rewrite();

Q_SIGNALS:
    void changed();
    /// The user wanted to send and could not.
    void refused();
    void rewriteWanted();

private:
    void follow();
    /// The chosen time in words; empty when the message goes out now.
    QString scheduleLabel() const;
    bool hasMedia() const { return m_facts.hasFile || m_facts.albumCount > 0; }
    /// The chosen messengers, each with the longest text or caption that it takes.
    QList<std::pair<QString, int>> limits() const;

    QPointer<SendController> m_send;
    message::SendFacts m_facts;
    message::SendCheck m_check;
    message::ChatsExtras m_extras;
    int m_attempts = 0;
};

}
