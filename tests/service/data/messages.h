#pragma once

#include "service/data/messengers.h"

#include <functional>
#include <map>

namespace palindorvex::service {

/// Is called during the delivery of a message: each time one messenger is done, and at the end.
struct DeliveryWatcher {
    std::function<void(const json::object& event)> onMessenger;
    std::function<void()> onEnd;
};

/// The customer's messages in the form in which clients get them, and their delivery.
class Messages {
public:
    Messages(Clock& clock, Messengers& messengers);

    /// Adds a new message, with the next id.
    json::object& add(json::object message) { return put(++m_last, std::move(message)); }
    /// Adds a message of the past, whose id is below those of all new messages.
    json::object& put(int id, json::object message);
    json::object* find(int id);
    /// All messages, newest first, including scheduled ones.
    std::vector<const json::object*> list() const;
    /// The messages of one chat room, newest first.
    std::vector<const json::object*> ofRoom(int room);

    /// Gives the message its chats, whose deliveries are all still pending.
    void setRecipients(json::object& message, const QList<int>& chats) const;
    /// Delivers the message to one messenger after the other, with pauses.
    void send(int id);
    /// Calls the watcher for the messengers that are done already, and then for the others as they
    /// follow.
    void watch(int id, const DeliveryWatcher& watcher);
    /// Schedules the message, or moves it to another time.
    void schedule(json::object& message, const WrittenTime& due);
    /// Sends the scheduled messages whose time has come.
    void sendDue();
    /// Repeats the failed deliveries at once, on one messenger, or on all if the name is empty.
    void repeat(json::object& message, const QString& messenger);

    /// Gives the reason why a delivery to this destination fails; empty when it succeeds.
    using Obstacle = std::function<QString(const Json& destination)>;
    static void deliver(json::object& message, const QString& messenger, const Obstacle& obstacle);
    Obstacle currentObstacles() const;

    /// The chats to which a message in a chat room goes.
    std::function<QList<int>(int room)> chatsOfRoom;
    /// Creates the history of the chat rooms. It is long, so this waits until a client asks for a
    /// room.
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
/// Adds `count` messages of every kind to one chat room, with ids from `firstId` on.
void seedRoom(
    Messages& messages, Media& media, int room, int firstId, int count, const QDateTime& now);

}
