#pragma once

#include "core/state/operations.h"
#include "features/support/ticket_controller.h"

namespace palindorvex::messengers {

/// Asks the support for a messenger that is missing. The text is kept until it has been sent.
class MessengerRequest : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by messengerRequestProvider")
    Q_PROPERTY(QString wish READ wish WRITE setWish NOTIFY changed)
    /// The error for a text that can't be sent.
    Q_PROPERTY(QString wishError READ wishError NOTIFY changed)
    /// The message that says why sending has failed.
    Q_PROPERTY(QString error READ error NOTIFY changed)
    Q_PROPERTY(bool isSending READ isSending NOTIFY changed)
    Q_PROPERTY(bool isSent MEMBER m_isSent NOTIFY changed)

public:
    explicit MessengerRequest(std::shared_ptr<support::TicketController> tickets);

    const QString& wish() const { return m_wish; }
    void setWish(const QString& wish);
    QString wishError() const;
    const QString& error() const { return m_error; }
    bool isSending() const { return busy().contains("send"); }

    QCoro::Task<Outcome> send();
    Q_INVOKABLE void submit() { send(); }
    /// Closes the form, and keeps the text for the next time.
    Q_INVOKABLE void cancel();

private:
    std::shared_ptr<support::TicketController> m_tickets;
    QString m_wish;
    /// Whether the user has tried to send. Only then does an empty text show an error.
    bool m_wasTried = false;
    QString m_error;
    bool m_isSent = false;
};

inline const Provider<MessengerRequest> messengerRequestProvider { "messengerRequestProvider",
    Lifetime::Own, [](Container& container) {
        return std::make_shared<MessengerRequest>(
            container.read(support::ticketControllerProvider));
    } };

}
