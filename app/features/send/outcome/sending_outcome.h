#pragma once

#include "core/state/row_model.h"
#include "features/send/outcome/sending_header.h"
#include "features/send/outcome/sending_row.h"
#include "features/send/send_controller.h"

namespace palindorvex::send {

/// Follows a message that goes out at once, messenger by messenger, to its end and through retries.
class SendingOutcome : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isFinished READ isFinished NOTIFY changed)
    Q_PROPERTY(palindorvex::send::SendingHeader header READ header NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* rows READ rows CONSTANT)
    /// Why it went wrong, unless the header says so.
    Q_PROPERTY(QString errorText READ errorText NOTIFY changed)

    /// 0 until the service has named it.
    Q_PROPERTY(int messageId READ messageId NOTIFY changed)
    Q_PROPERTY(bool canRetry READ canRetry NOTIFY changed)
    Q_PROPERTY(bool isRetrying READ isRetrying NOTIFY changed)

    /// What to ask the service about: the message, and its id as long as it is not loaded.
    Q_PROPERTY(QList<palindorvex::message::Message> tracked READ tracked NOTIFY changed)
    Q_PROPERTY(QList<int> unloaded READ unloaded NOTIFY changed)
    /// The user may want to ask now, or only if the message doesn't load by itself.
    Q_PROPERTY(bool isOpen READ isOpen NOTIFY changed)

public:
    explicit SendingOutcome(QObject* parent = nullptr);

    bool isFinished() const { return m_facts.isFinished; }
    SendingHeader header() const { return sendingHeader(m_facts); }
    QAbstractItemModel* rows() { return &m_rows; }
    QString errorText() const;
    int messageId() const { return state().sendMessageId; }
    bool canRetry() const;
    bool isRetrying() const { return state().isLoadingRetry; }
    QList<message::Message> tracked() const;
    QList<int> unloaded() const;
    bool isOpen() const;

    /// On all messengers where it makes sense, or on one.
    Q_INVOKABLE void retry(const QString& platform = {});

Q_SIGNALS:
    void changed();

private:
    void follow();
    const message::MessageState& state() const { return m_messages->state(); }
    /// The message as the service has it; null until it is loaded.
    const message::Message* loaded() const;
    bool canRetryOn(const QString& platform) const;

    std::shared_ptr<SendController> m_send;
    std::shared_ptr<message::MessageController> m_messages;
    SendingFacts m_facts;
    RowModel<SendingRow> m_rows { &SendingRow::platform };
};

}
