#pragma once

#include "service/data/messengers.h"

#include <functional>
#include <map>

namespace palindorvex::service {

/// Told of one message's way to its chats: an event when a messenger is through, and the end.
struct DeliveryWatcher {
    std::function<void(const json::object& event)> onMessenger;
    std::function<void()> onEnd;
};

/// The customer's messages, as they go over the wire, and their delivery.
class Messages {
public:
    Messages(Clock& clock, Messengers& messengers);

    /// Gives the message its id and its place in the history.
    json::object& add(json::object message) { return put(++m_last, std::move(message)); }
    /// An earlier one, below all that were added.
    json::object& put(int id, json::object message);
    json::object* find(int id);
    /// Newest first, those that wait for their time included.
    std::vector<const json::object*> list() const;
    /// The same of one chat room.
    std::vector<const json::object*> ofRoom(int room);

    /// The message's destinations, each still to be served.
    void address(json::object& message, const QList<int>& chats) const;
    /// Serves one messenger after the other, with pauses.
    void send(int id);
    /// Tells of what is through already, then of the rest as it comes.
    void watch(int id, const DeliveryWatcher& watcher);
    /// The message waits for its time, from now on or anew.
    void schedule(json::object& message, const WrittenTime& due);
    /// Sends the scheduled messages whose time has come.
    void sendDue();
    /// Serves again, at once, the chats of the messenger (of all, when empty) that failed.
    void repeat(json::object& message, const QString& messenger);

    /// Why a delivery to this destination fails; empty when it gets through.
    using Obstacle = std::function<QString(const Json& destination)>;
    static void deliver(json::object& message, const QString& messenger, const Obstacle& obstacle);
    Obstacle currentObstacles() const;

    /// The chats that a message to a chat room goes to.
    std::function<QList<int>(int room)> chatsOfRoom;
    /// Writes what was sent to the rooms so far. That is a lot, and waits until somebody looks.
    std::function<void()> writeRooms;

private:
    void report(int id, const QString& messenger);

    Clock& m_clock;
    Messengers& m_messengers;
    std::map<int, json::object> m_messages;
    std::multimap<int, DeliveryWatcher> m_watchers;
    int m_last = 51200;
};

/// The entry of `platform_status` for this messenger.
json::object* deliveryOf(json::object& message, const QString& messenger);

void seedMessages(Messages& messages, Messengers& messengers, Media& media, const QDateTime& now);
/// So many messages of every kind to one chat room, from that id on.
void seedRoom(
    Messages& messages, Media& media, int room, int firstId, int count, const QDateTime& now);

}
