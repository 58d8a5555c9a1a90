/*
 * Declares the requests for tickets and frequent questions together with the shape of each answer,
 * which TicketController reads.
 */
#pragma once

#include "common/answer.h"
#include "core/network/network_service.h"
#include "features/support/files/ticket_file.h"
#include "features/support/ticket.h"

namespace palindorvex::support {

// All answers here share this alias, so the handling of the status key is set in one place. The
// two lists in them are optional, and TicketController turns a missing one into an empty list.
template <class Data> using TicketAnswer = Answer<Data, StatusKey::DefaultsToTrue>;

using IndexResponse = TicketAnswer<std::optional<QList<TicketItem>>>;
using ShowResponse = TicketAnswer<TicketDetail>;
using StoreResponse = TicketAnswer<TicketItem>;
using ReplyResponse = TicketAnswer<ReplyData>;
using CloseResponse = TicketAnswer<Nothing>;
using FaqIndexResponse = TicketAnswer<std::optional<QList<FaqItem>>>;

/// The user's tickets at the service.
class TicketService {
public:
    explicit TicketService(std::shared_ptr<NetworkService> network);

    QCoro::Task<ServiceResult<IndexResponse>> index();
    QCoro::Task<ServiceResult<ShowResponse>> show(qint64 id);
    QCoro::Task<ServiceResult<StoreResponse>> store(StoreRequest request, QList<TicketFile> files);
    QCoro::Task<ServiceResult<ReplyResponse>> reply(
        qint64 id, QString message, QList<TicketFile> files);
    QCoro::Task<ServiceResult<CloseResponse>> close(qint64 id);
    QCoro::Task<ServiceResult<FaqIndexResponse>> faqs();

private:
    std::shared_ptr<NetworkService> m_network;
};

// The service holds nothing of a user, so it can live for the Run, while the controller with the
// user's tickets has Lifetime::Session.
inline const Provider<TicketService> ticketServiceProvider { "ticketServiceProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<TicketService>(container.read(networkServiceProvider));
    } };

}
