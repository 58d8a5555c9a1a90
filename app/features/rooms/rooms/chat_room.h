#pragma once

#include "common/answer.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::rooms {

/// The newest message of a room, as the list of rooms shows it.
struct LastMessage {
    QString preview;
    /// The type of the message, as message::Message has it.
    QString type;
    /// The time as the service writes it.
    QString createdAt;
    bool operator==(const LastMessage&) const = default;
};

/// A room: chats on several messengers that the user writes to as one conversation.
struct ChatRoom {
    Q_GADGET
    QML_VALUE_TYPE(chatRoom)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString avatar MEMBER avatar)
    Q_PROPERTY(int chatsCount MEMBER chatsCount)
    Q_PROPERTY(QStringList messengers READ messengers)
public:
    qint64 id = 0;
    QString title;
    /// The address of the room's picture; empty when there is none.
    QString avatar;
    /// The chats of the room, such as "telegram:12": the messenger's
    /// key, and the chat's id at the service.
    QStringList chatIds;
    int chatsCount = 0;
    /// Whether messages to this room get the signatures and the replacements of its chats.
    bool applySignature = true;
    bool applyReplacements = true;
    std::optional<LastMessage> lastMessage;
    /// The time as the service writes it.
    QString createdAt;

    /// The keys of the room's messengers, each once, in the order of the chats.
    QStringList messengers() const
    {
        QStringList messengers;
        for (const auto& key : chatIds)
            messengers.append(key.section(':', 0, 0));
        messengers.removeDuplicates();
        return messengers;
    }
    bool operator==(const ChatRoom&) const = default;
};

/// A room as the user wants to have it. The service expects all of it, also what hasn't changed.
struct RoomWish {
    QString title;
    QStringList chatIds;
    /// The uploaded file of a new picture. Without one, the room keeps the picture that it has.
    std::optional<qint64> mediaId;
    bool applySignature = true;
    bool applyReplacements = true;
    bool operator==(const RoomWish&) const = default;
};

/// The room as it is, in the form of a wish.
inline RoomWish wishOf(const ChatRoom& room)
{
    return { .title = room.title,
        .chatIds = room.chatIds,
        .applySignature = room.applySignature,
        .applyReplacements = room.applyReplacements };
}

using RoomAnswer = Answer<ChatRoom, StatusKey::DefaultsToTrue>;
using RoomsAnswer = Answer<QList<ChatRoom>, StatusKey::DefaultsToTrue>;

}

namespace palindorvex {

template <> struct Schema<rooms::LastMessage> {
    using Last = rooms::LastMessage;
    static constexpr auto name = "ChatRoomLastMessage";
    static constexpr auto fields = std::tuple { required("preview", &Last::preview),
        required("type", &Last::type), optional("created_at", &Last::createdAt) };
};

template <> struct Schema<rooms::ChatRoom> {
    using Room = rooms::ChatRoom;
    static constexpr auto name = "ChatRoom";
    static constexpr auto fields = std::tuple { required("id", &Room::id),
        required("title", &Room::title), optional("avatar", &Room::avatar),
        optional("chat_ids", &Room::chatIds), optional("chats_count", &Room::chatsCount),
        optional("apply_signature", &Room::applySignature),
        optional("apply_replacements", &Room::applyReplacements),
        optional("last_message", &Room::lastMessage), optional("created_at", &Room::createdAt) };
};

template <> struct Schema<rooms::RoomWish> {
    using Wish = rooms::RoomWish;
    static constexpr auto name = "ChatRoomRequest";
    static constexpr auto fields = std::tuple { required("title", &Wish::title),
        required("chat_ids", &Wish::chatIds), optional("media_id", &Wish::mediaId),
        required("apply_signature", &Wish::applySignature),
        required("apply_replacements", &Wish::applyReplacements) };
};

}
