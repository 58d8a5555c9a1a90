#pragma once

#include "features/support/ticket_controller.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::news {

/// Asks the support staff for an agency that isn't read yet. The request becomes a ticket, where
/// they answer.
class AgencyRequest : public Controller {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Given by agencyRequestProvider")
    Q_PROPERTY(bool isSending READ isSending NOTIFY changed)
    Q_PROPERTY(bool isSent MEMBER m_isSent NOTIFY changed)
    Q_PROPERTY(QString error MEMBER m_error NOTIFY changed)

public:
    explicit AgencyRequest(std::shared_ptr<support::TicketController> tickets);

    bool isSending() const { return busy().contains("send"); }
    /// Sends the request. `agency` is a name or an address, as the user wrote it.
    Q_INVOKABLE void send(const QString& agency) { file(agency); }

private:
    QCoro::Task<> file(QString agency);

    std::shared_ptr<support::TicketController> m_tickets;
    bool m_isSent = false;
    QString m_error;
};

inline const Provider<AgencyRequest> agencyRequestProvider { "agencyRequestProvider", Lifetime::Own,
    [](Container& container) {
        return std::make_shared<AgencyRequest>(container.read(support::ticketControllerProvider));
    } };

}
