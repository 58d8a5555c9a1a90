#include "features/rooms/rooms/room_service.h"

namespace palindorvex::rooms {

namespace {

HttpRequest about(qint64 id, const QByteArray& method)
{
    return { .method = method, .path = "/api/v1/chat-rooms/" + QString::number(id) };
}

}

QCoro::Task<ServiceResult<RoomsAnswer>> RoomService::index()
{
    return m_network->fetch<RoomsAnswer>({ .path = "/api/v1/chat-rooms" });
}

QCoro::Task<ServiceResult<RoomAnswer>> RoomService::show(qint64 id)
{
    return m_network->fetch<RoomAnswer>(about(id, "GET"));
}

QCoro::Task<ServiceResult<RoomAnswer>> RoomService::store(RoomWish room)
{
    HttpRequest request { .method = "POST", .path = "/api/v1/chat-rooms" };
    request.body = toJson(room);
    return m_network->fetch<RoomAnswer>(std::move(request));
}

QCoro::Task<ServiceResult<RoomAnswer>> RoomService::update(qint64 id, RoomWish room)
{
    auto request = about(id, "PATCH");
    request.body = toJson(room);
    return m_network->fetch<RoomAnswer>(std::move(request));
}

QCoro::Task<ServiceResult<RoomsAnswer>> RoomService::destroy(qint64 id)
{
    return m_network->fetch<RoomsAnswer>(about(id, "DELETE"));
}

}
