#include "service/data/messages.h"

#include <QSet>

namespace palindorvex::service {

namespace {

json::array* destinationsOn(json::object& message, const QString& messenger)
{
    for (auto& group : message.at("chats").as_array()) {
        if (text(group, "name") == messenger)
            return &group.at("chats").as_array();
    }
    return nullptr;
}

int count(const json::array& destinations, const char* status)
{
    return int(std::ranges::count_if(
        destinations, [=](const Json& chat) { return text(chat, "status") == status; }));
}

bool takesPolls(const QString& messenger)
{
    static const QSet<QString> messengers { "telegram", "whatsapp", "rubika", "rubika_plus",
        "splus" };
    return messengers.contains(messenger);
}

const char* sumUp(const json::array& destinations)
{
    const auto reached = count(destinations, "success");
    return reached == int(destinations.size()) ? "success" : reached ? "some" : "failed";
}

json::object event(json::object& message, const QString& messenger)
{
    const auto& destinations = *destinationsOn(message, messenger);
    const auto status = text(*deliveryOf(message, messenger), "status");
    const auto words = status == "success" ? "✅ ارسال شد"
        : status == "some"                 ? "🔘 به بعضی چت‌ها نرسید"
        : status == "skipped" ? "🔘 این پیام‌رسان نظرسنجی ندارد"
                              : "❌ ارسال نشد";
    return { { "message_id", message.at("id") }, { "platform", toJsonString(messenger) },
        { "status", toJsonString(status) }, { "status_message", words },
        { "success_count", count(destinations, "success") },
        { "failed_count", count(destinations, "failed") } };
}

}

json::object* deliveryOf(json::object& message, const QString& messenger)
{
    for (auto& delivery : message.at("platform_status").as_array()) {
        if (text(delivery, "name") == messenger)
            return &delivery.as_object();
    }
    return nullptr;
}

Messages::Messages(Clock& clock, Messengers& messengers)
    : m_clock(clock)
    , m_messengers(messengers)
{
}

json::object& Messages::put(int id, json::object message)
{
    // A message of the service has every key, also those that are empty.
    json::object whole { { "id", id }, { "content", nullptr }, { "path", nullptr },
        { "file_url", nullptr }, { "file_name", nullptr }, { "file_size", nullptr },
        { "type", "text" }, { "status", "normal" }, { "send_at", nullptr },
        { "is_cancelled", false }, { "can_cancel", false }, { "platform_status", json::array() },
        { "album_items", nullptr }, { "album_item_types", nullptr },
        { "album_item_names", nullptr }, { "poll", nullptr }, { "chats", json::array() },
        { "reply_to_id", nullptr }, { "removed_at", nullptr }, { "removal", nullptr },
        { "removal_requested", false }, { "edited_at", nullptr }, { "edit", nullptr },
        { "reply_message", nullptr }, { "created_at", wallClock(m_clock.now()) } };
    for (auto& [key, value] : message)
        whole[key] = std::move(value);
    return m_messages[id] = std::move(whole);
}

json::object* Messages::find(int id)
{
    const auto found = m_messages.find(id);
    return found == m_messages.end() ? nullptr : &found->second;
}

std::vector<const json::object*> Messages::list() const
{
    std::vector<const json::object*> list;
    for (auto message = m_messages.rbegin(); message != m_messages.rend(); ++message)
        list.push_back(&message->second);
    return list;
}

std::vector<const json::object*> Messages::ofRoom(int room)
{
    if (const auto write = std::exchange(writeRooms, {}))
        write();
    auto messages = list();
    std::erase_if(messages,
        [room](const json::object* message) { return number(*message, "chat_room_id") != room; });
    return messages;
}

void Messages::setRecipients(json::object& message, const QList<int>& chats) const
{
    std::map<QString, json::array> destinations;
    for (const auto& [id, messenger, record] : std::as_const(m_messengers).chats()) {
        if (chats.contains(id))
            destinations[messenger].push_back(
                { { "id", id }, { "title", record.at("title") }, { "type", record.at("type") },
                    { "status", "pending" }, { "avatar_url", record.at("avatar_url") } });
    }
    json::array groups, deliveries;
    for (const auto& messenger : m_messengers.all()) {
        const auto chosen = destinations.find(messenger.name);
        const auto isChosen = chosen != destinations.end();
        if (isChosen)
            groups.push_back(
                { { "name", toJsonString(messenger.name) }, { "chats", chosen->second } });
        if (isChosen || messenger.sending)
            deliveries.push_back({ { "name", toJsonString(messenger.name) },
                { "status",
                    isChosen                 ? "pending"
                        : *messenger.sending ? "not_selected"
                                             : "off" },
                { "failures", json::array() } });
    }
    message["chats"] = groups;
    message["platform_status"] = deliveries;
}

void Messages::deliver(json::object& message, const QString& messenger, const Obstacle& obstacle)
{
    auto* destinations = destinationsOn(message, messenger);
    auto* delivery = deliveryOf(message, messenger);
    if (!destinations || !delivery)
        return;
    if (text(message, "type") == "poll" && !takesPolls(messenger)) {
        for (auto& destination : *destinations)
            destination.as_object()["status"] = "skipped";
        (*delivery)["status"] = "skipped";
        return;
    }
    json::array failures;
    for (auto& destination : *destinations) {
        if (text(destination, "status") == "success")
            continue;
        const auto reason = obstacle(destination);
        destination.as_object()["status"] = reason.isEmpty() ? "success" : "failed";
        if (!reason.isEmpty())
            failures.push_back(
                { { "title", destination.at("title") }, { "failure_reason", toJsonString(reason) },
                    // Sending again doesn't help against a file that is too large. That reason
                    // begins with "حجم" (size).
                    { "retryable", !reason.startsWith("حجم") } });
    }
    (*delivery)["status"] = sumUp(*destinations);
    (*delivery)["failures"] = failures;
}

Messages::Obstacle Messages::currentObstacles() const
{
    return [this](const Json& destination) {
        const auto* chat = m_messengers.chat(number(destination, "id"));
        return chat ? m_messengers.obstacle(*chat) : "این چت دیگر در فهرست شما نیست.";
    };
}

void Messages::send(int id)
{
    auto* message = find(id);
    for (auto& delivery : message->at("platform_status").as_array()) {
        if (text(delivery, "status") != "pending")
            continue;
        delivery.as_object()["status"] = "running";
        const auto messenger = text(delivery, "name");
        const auto chats = int(destinationsOn(*message, messenger)->size());
        m_clock.after(900 + 60 * chats, [this, id, messenger] {
            deliver(*find(id), messenger, currentObstacles());
            report(id, messenger);
            send(id);
        });
        return;
    }
    const auto [first, last] = m_watchers.equal_range(id);
    const std::vector<std::pair<int, DeliveryWatcher>> watchers(first, last);
    m_watchers.erase(id);
    for (const auto& [message, watcher] : watchers)
        watcher.onEnd();
}

void Messages::report(int id, const QString& messenger)
{
    const auto [first, last] = m_watchers.equal_range(id);
    for (auto watcher = first; watcher != last; ++watcher)
        watcher->second.onMessenger(event(*find(id), messenger));
}

void Messages::watch(int id, const DeliveryWatcher& watcher)
{
    auto& message = *find(id);
    bool isThrough = true;
    for (const auto& delivery : message.at("platform_status").as_array()) {
        const auto status = text(delivery, "status");
        if (status == "pending" || status == "running")
            isThrough = false;
        else if (status != "not_selected" && status != "off")
            watcher.onMessenger(event(message, text(delivery, "name")));
    }
    if (isThrough)
        watcher.onEnd();
    else
        m_watchers.emplace(id, watcher);
}

void Messages::schedule(json::object& message, const WrittenTime& due)
{
    message["status"] = "scheduled";
    message["send_at"] = wallClock(due);
    message["can_cancel"] = true;
    constexpr int soonAfter = 1000;
    m_clock.after(m_clock.now().msecsTo(due.moment()) + soonAfter, [this] { sendDue(); });
}

void Messages::sendDue()
{
    for (auto& [id, message] : m_messages) {
        if (!isTrue(message, "can_cancel")
            || fromWallClock(text(message, "send_at")).moment() > m_clock.now())
            continue;
        message["can_cancel"] = false;
        send(id);
    }
}

void Messages::repeat(json::object& message, const QString& messenger)
{
    for (const auto& delivery : message.at("platform_status").as_array()) {
        const auto name = text(delivery, "name");
        const auto status = text(delivery, "status");
        if ((messenger.isEmpty() || messenger == name) && (status == "failed" || status == "some"))
            deliver(message, name, currentObstacles());
    }
}

}
