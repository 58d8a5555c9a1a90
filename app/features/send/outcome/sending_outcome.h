#pragma once

#include "core/state/row_model.h"
#include "core/state/watch.h"
#include "features/send/outcome/sending_header.h"
#include "features/send/outcome/sending_row.h"

namespace palindorvex::send {

/// Follows a message that goes out at once, messenger by messenger, to its end and through retries.
class SendingOutcome : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        palindorvex::message::Outgoing* outgoing READ outgoing WRITE setOutgoing NOTIFY changed)
    Q_PROPERTY(bool isFinished READ isFinished NOTIFY changed)
    /// Whether the service has the message.
    Q_PROPERTY(bool isAccepted READ isAccepted NOTIFY changed)
    Q_PROPERTY(palindorvex::send::SendingHeader header READ header NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    /// Why the message was not sent everywhere; empty when the header says so already.
    Q_PROPERTY(QString errorText READ errorText NOTIFY changed)

    /// The id of the message; 0 until the service has named it.
    Q_PROPERTY(qint64 messageId READ messageId NOTIFY changed)
    Q_PROPERTY(bool canRetry READ canRetry NOTIFY changed)
    Q_PROPERTY(bool isRetrying READ isRetrying NOTIFY changed)

    /// What DeliveryStatusMonitor follows: the message, and its id as long as it is not loaded.
    Q_PROPERTY(QList<palindorvex::message::Message> tracked READ tracked NOTIFY changed)
    Q_PROPERTY(QList<qint64> unloaded READ unloaded NOTIFY changed)
    /// Whether the result of some messenger is still open, so that the user may want to ask for it.
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY changed)

public:
    explicit SendingOutcome(QObject* parent = nullptr);

    message::Outgoing* outgoing() const { return m_outgoing; }
    void setOutgoing(message::Outgoing* outgoing)
    {
        watch(m_outgoing, outgoing, this, &SendingOutcome::follow);
    }
    bool isFinished() const { return m_facts.isFinished; }
    bool isAccepted() const { return m_state.isAccepted(); }
    SendingHeader header() const { return sendingHeader(m_facts); }
    QAbstractItemModel* rows() { return &m_rows; }
    QString errorText() const;
    qint64 messageId() const { return m_state.messageId; }
    bool canRetry() const;
    bool isRetrying() const { return m_retried.has_value(); }
    QList<message::Message> tracked() const;
    QList<qint64> unloaded() const;
    bool isOpen() const;

    /// Sends the message again on this messenger, or without one on all where that may help.
    Q_INVOKABLE void retry(const QString& platform = {}) { sendAgain(platform); }

Q_SIGNALS:
    void changed();

private:
    void follow();
    bool canRetryOn(const QString& platform) const;
    QCoro::Task<> sendAgain(QString platform);

    std::shared_ptr<message::SentMessages> m_sent;
    QPointer<message::Outgoing> m_outgoing;
    message::SendingState m_state;
    SendingFacts m_facts;
    /// The messenger that is tried again, empty for all at once; nothing while none is.
    std::optional<QString> m_retried;
    /// The error of the last retry, empty when it went well; nothing when nobody has retried.
    std::optional<QString> m_retryError;
    RowModel<SendingRow> m_rows { &SendingRow::platform };
};

}
