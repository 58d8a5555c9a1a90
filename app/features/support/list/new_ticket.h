#pragma once

#include "features/support/files/ticket_files.h"
#include "features/support/ticket_controller.h"

namespace palindorvex::support {

/// The new ticket that is being written on TicketsScreen.
class NewTicket : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by newTicketProvider")
    Q_PROPERTY(QString category MEMBER m_category NOTIFY changed)
    Q_PROPERTY(QString subject MEMBER m_subject WRITE setSubject NOTIFY changed)
    Q_PROPERTY(QString details MEMBER m_details WRITE setDetails NOTIFY changed)
    Q_PROPERTY(palindorvex::support::TicketFiles* files READ files CONSTANT)
    Q_PROPERTY(QVariantList topics READ topics CONSTANT)
    /// Whether leaving the page would lose something.
    Q_PROPERTY(bool isWritten READ isWritten NOTIFY changed)

public:
    explicit NewTicket(Container& container);

    void setSubject(const QString& subject);
    void setDetails(const QString& details);
    TicketFiles* files() { return &m_files; }
    QVariantList topics() const;
    bool isWritten() const;

    /// Sends the ticket. `busy` has "send" until the service has answered. What is written
    /// meanwhile stays.
    Q_INVOKABLE void send() { sendWritten(); }

Q_SIGNALS:
    /// The ticket was sent, and nothing was written meanwhile: the form can close.
    void finished();

private:
    QCoro::Task<> sendWritten();
    void removeSent(const StoreRequest& sent, const QList<TicketFile>& files);

    std::shared_ptr<TicketController> m_tickets;
    QString m_category = TicketCategory::generalQuestion;
    QString m_subject;
    QString m_details;
    TicketFiles m_files;
};

inline const Provider<NewTicket> newTicketProvider { "newTicketProvider", Lifetime::Own,
    [](Container& container) { return std::make_shared<NewTicket>(container); } };

}
