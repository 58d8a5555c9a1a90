#pragma once

#include "core/state/row_model.h"
#include "features/support/files/ticket_files.h"
#include "features/support/thread/message_row.h"
#include "features/support/ticket_controller.h"
#include "features/support/ticket_words.h"

namespace palindorvex::support {

/// The state of one page with a ticket: its conversation, and the reply that is being written
/// there.
class TicketThread : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by ticketThreadProvider")
    Q_PROPERTY(palindorvex::LoadState loading READ loading NOTIFY changed)
    Q_PROPERTY(palindorvex::support::TicketStatus status READ status NOTIFY changed)
    Q_PROPERTY(QString subject READ subject NOTIFY changed)
    Q_PROPERTY(palindorvex::support::TicketTopic topic READ topic NOTIFY changed)
    Q_PROPERTY(QString openedAt READ openedAt NOTIFY changed)
    /// When the support staff last answered; empty while nobody has.
    Q_PROPERTY(QString answeredAt READ answeredAt NOTIFY changed)
    /// The messages of the conversation. The delegate has `required property ticketMessage row`.
    Q_PROPERTY(QAbstractItemModel* messages READ messages CONSTANT)
    Q_PROPERTY(bool isClosed READ isClosed NOTIFY changed)
    Q_PROPERTY(bool isClosing READ isClosing NOTIFY changed)

    Q_PROPERTY(QString reply MEMBER m_reply WRITE setReply NOTIFY changed)
    Q_PROPERTY(palindorvex::support::TicketFiles* files READ files CONSTANT)
    Q_PROPERTY(bool hasText READ hasText NOTIFY changed)
    /// Whether leaving the page would lose something.
    Q_PROPERTY(bool isWritten READ isWritten NOTIFY changed)
    Q_PROPERTY(bool isSending READ isSending NOTIFY changed)

public:
    explicit TicketThread(Container& container);

    Q_INVOKABLE void open(qint64 id);
    Q_INVOKABLE void refresh() { load(); }

    const LoadState& loading() const { return m_loading.state(); }
    TicketStatus status() const;
    QString subject() const { return m_ticket.subject; }
    TicketTopic topic() const { return TicketTopic::of(m_ticket.category); }
    QString openedAt() const;
    QString answeredAt() const;
    QAbstractItemModel* messages() { return &m_messages; }
    bool isClosed() const { return m_loading.isLoaded() && m_ticket.isClosed(); }
    bool isClosing() const { return isBusyWith("close:"); }

    void setReply(const QString& reply);
    TicketFiles* files() { return &m_files; }
    bool hasText() const { return !m_reply.trimmed().isEmpty(); }
    bool isWritten() const { return hasText() || m_files.count() > 0; }
    bool isSending() const { return isBusyWith("reply:"); }

    /// Sends the reply. What is written meanwhile stays in the field.
    Q_INVOKABLE void send() { sendReply(); }
    Q_INVOKABLE void close() { closeTicket(); }
    /// Downloads a file and opens it in another program. Until then, `busy` has "file:5".
    Q_INVOKABLE void openFile(qint64 id) { openAttachment(id); }

Q_SIGNALS:
    /// New messages have come at the end of the conversation.
    void grown();

private:
    void onDispose() override { disconnect(m_tickets.get(), nullptr, this, nullptr); }
    bool isBusyWith(const QString& action) const;
    void changeReply();
    QCoro::Task<> load();
    QCoro::Task<> sendReply();
    QCoro::Task<> closeTicket();
    QCoro::Task<> openAttachment(qint64 id);
    std::optional<AttachmentItem> attachment(qint64 id) const;

    std::shared_ptr<TicketController> m_tickets;
    std::shared_ptr<TicketService> m_service;
    qint64 m_id = 0;
    TicketDetail m_ticket;
    Loading m_loading;
    RowModel<MessageRow> m_messages { &MessageRow::id };
    QString m_reply;
    /// What is known of the written reply after a lost answer. Changing the reply makes it another
    /// one.
    std::shared_ptr<UnconfirmedRecord<TicketMessageItem>> m_unconfirmed;
    TicketFiles m_files;
};

inline const Provider<TicketThread> ticketThreadProvider { "ticketThreadProvider", Lifetime::Own,
    [](Container& container) { return std::make_shared<TicketThread>(container); } };

}
