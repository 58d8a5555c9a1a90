#pragma once

#include "features/rooms/rooms/chat_room.h"

namespace palindorvex::rooms {

/// A room in the list of rooms.
struct RoomRow {
    Q_GADGET
    QML_VALUE_TYPE(roomRow)
    Q_PROPERTY(qint64 id MEMBER id)
    Q_PROPERTY(QString title MEMBER title)
    Q_PROPERTY(QString avatar MEMBER avatar)
    Q_PROPERTY(QString chats MEMBER chats)
    Q_PROPERTY(QString preview MEMBER preview)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(QString spoken MEMBER spoken)
public:
    qint64 id = 0;
    QString title;
    QString avatar;
    /// The number of chats in words; empty for none.
    QString chats;
    /// The beginning of the newest message, and the icon of its
    /// type; both are empty when there is none.
    QString preview;
    QString icon;
    /// When the newest message was sent: the time of day for today, else the day.
    QString time;
    /// What a screen reader says before the preview.
    QString spoken;
    bool operator==(const RoomRow&) const = default;
};
RoomRow roomRow(const ChatRoom& room);

}
