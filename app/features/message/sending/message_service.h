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
    /// The messengers and chats that can receive a message.
    QCoro::Task<ServiceResult<IndexChatResponse>> indexChat();

    /// A message for later; see ImmediateSend for one that goes out now.
    QCoro::Task<ServiceResult<ShowResponse>> store(StoreRequest message);
    /// To the chats that it did not reach, on one messenger or on all of them. Answered when that
    /// is done.
    QCoro::Task<ServiceResult<ShowResponse>> retry(
        qint64 id, std::optional<QString> platform, std::optional<qint64> chatRoomId = {});
    QCoro::Task<ServiceResult<ShowResponse>> cancelScheduled(qint64 id);
    QCoro::Task<ServiceResult<ShowResponse>> reschedule(qint64 id, WrittenTime time);
    QCoro::Task<ServiceResult<ShowResponse>> edit(qint64 id, QString content);
    /// From the chats that it reached; also from the chat that it was forwarded from.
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
