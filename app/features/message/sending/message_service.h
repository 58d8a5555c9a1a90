#pragma once

#include "core/network/network_service.h"
#include "features/message/records/requests.h"
#include "features/message/records/send_platform.h"

namespace palindorvex::message {

/// The service's operations on messages. An answer with `status` false is a refusal in the
/// service's words.
class MessageService {
public:
    explicit MessageService(std::shared_ptr<NetworkService> network);

    QCoro::Task<ServiceResult<IndexResponse>> index(IndexRequest wanted);
    QCoro::Task<ServiceResult<ShowResponse>> show(qint64 id, std::optional<qint64> chatRoomId = {});
    /// Reads the messengers and chats that can receive a message.
    QCoro::Task<ServiceResult<IndexChatResponse>> indexChat();

    /// Plans a message for later. ImmediateSend sends one that goes out now.
    QCoro::Task<ServiceResult<ShowResponse>> store(StoreRequest message);
    /// Sends the message again to the chats that it did not reach, on one messenger or on all of
    /// them. The service answers when that is done.
    QCoro::Task<ServiceResult<ShowResponse>> retry(
        qint64 id, std::optional<QString> platform, std::optional<qint64> chatRoomId = {});
    QCoro::Task<ServiceResult<ShowResponse>> cancelScheduled(qint64 id);
    QCoro::Task<ServiceResult<ShowResponse>> reschedule(qint64 id, WrittenTime time);
    QCoro::Task<ServiceResult<ShowResponse>> edit(qint64 id, QString content);
    /// Deletes the message from the chats that it reached; with `deleteSource`, also the message
    /// from which it was forwarded.
    QCoro::Task<ServiceResult<ShowResponse>> remove(qint64 id, bool deleteSource);

    QCoro::Task<ServiceResult<AiResponse>> refine(RefineRequest wish);

private:
    QCoro::Task<ServiceResult<ShowResponse>> change(
        QByteArray method, qint64 id, QString operation, Body body = {});

    std::shared_ptr<NetworkService> m_network;
};

inline const Provider<MessageService> messageServiceProvider { "messageServiceProvider",
    Lifetime::Run, [](Container& container) {
        return std::make_shared<MessageService>(container.read(networkServiceProvider));
    } };

}
