#pragma once

#include "core/state/operations.h"
#include "features/support/ticket_controller.h"

namespace palindorvex::messengers {

/// Asks the support for a messenger that is missing. What was written stays until it has been sent.
class MessengerRequest : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by messengerRequestProvider")
    Q_PROPERTY(QString wish READ wish WRITE setWish NOTIFY changed)
    /// What is wrong with the text.
    Q_PROPERTY(QString wishError READ wishError NOTIFY changed)
    /// Why it was not sent.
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
    /// The text stays.
    Q_INVOKABLE void cancel();

private:
    std::shared_ptr<support::TicketController> m_tickets;
    QString m_wish;
    /// From here on, an empty text is an error.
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
