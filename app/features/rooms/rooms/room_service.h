#pragma once

#include "core/network/network_service.h"
#include "features/rooms/rooms/chat_room.h"

namespace palindorvex::rooms {

/// The service's operations on chat rooms.
class RoomService {
public:
    explicit RoomService(std::shared_ptr<NetworkService> network)
        : m_network(std::move(network))
    {
    }

    QCoro::Task<ServiceResult<RoomsAnswer>> index();
    QCoro::Task<ServiceResult<RoomAnswer>> show(qint64 id);
    QCoro::Task<ServiceResult<RoomAnswer>> store(RoomWish room);
    QCoro::Task<ServiceResult<RoomAnswer>> update(qint64 id, RoomWish room);
    /// Answers with the rooms that are left.
    QCoro::Task<ServiceResult<RoomsAnswer>> destroy(qint64 id);

private:
    std::shared_ptr<NetworkService> m_network;
};

inline const Provider<RoomService> roomServiceProvider { "roomServiceProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<RoomService>(container.read(networkServiceProvider));
    } };

}
