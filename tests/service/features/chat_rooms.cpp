/*
 * Keeps chat rooms in memory and answers requests to list, read, create, change and delete them.
 * The handlers at the bottom share one object through a shared pointer, so it lives as long as
 * they do. It is tied to the account's messages in both directions: the constructor gives them a
 * callback that turns a room into chat ids, and each room's record asks them for its latest
 * message. Creating and changing both end in the same checking step, which works on a copy and
 * stores it only when nothing is refused.
 */
#include "common/record.h"
#include "service/account.h"

#include <map>

namespace palindorvex::service {

namespace {

// The entries of chats are keys such as "telegram:7", a messenger and a chat id. chatsOn builds
// them and chatsOf takes them apart, so the two must agree on the form.
struct Room {
    QString title;
    QString avatar;
    QStringList chats;
    bool applySignature = true;
    bool applyReplacements = true;
    QDateTime createdAt;
};

class Rooms {
public:
    explicit Rooms(Account& account)
        : m_account(account)
    {
        // The callback captures this, so the object must stay at one address for as long as the
        // messages can call it.
        m_account.messages.chatsOfRoom = [this](int id) { return chatsOf(id); };
        if (account.established)
            seed();
    }

    Answer index() const
    {
        json::array rooms;
        for (const auto& [id, room] : m_rooms)
            rooms.push_back(record(id));
        return done("اتاق‌ها دریافت شد.", rooms);
    }
    // The words are a parameter so that write can return the same record with its own success
    // text.
    Answer show(int id, const QString& words = "اتاق دریافت شد.") const
    {
        return m_rooms.contains(id) ? done(words, record(id)) : isGone();
    }
    Answer create(const Json& wanted)
    {
        // The id is only tentative: m_last moves on once write has stored the room, so a refused
        // request uses up no number. After the three seeded rooms the first new one is 4. If 4 is
        // then deleted, the next is 5, because m_last never goes down.
        const int id = m_last + 1;
        const auto answer
            = write(id, { .createdAt = m_account.clock.now() }, wanted, "اتاق ساخته شد.");
        if (m_rooms.contains(id))
            m_last = id;
        return answer;
    }
    Answer change(int id, const Json& wanted)
    {
        // The check comes first because the square brackets would insert an empty room for an
        // unknown id. The stored room is passed by value, so a refused change leaves it as it was.
        return m_rooms.contains(id) ? write(id, m_rooms[id], wanted, "اتاق ذخیره شد.") : isGone();
    }
    // Erasing gives the number of rooms removed, which is 0 for an unknown id. Success answers
    // with the remaining rooms, not with the deleted one.
    Answer remove(int id) { return m_rooms.erase(id) ? index() : isGone(); }

private:
    static Answer isGone() { return refused(404, "این اتاق پیدا نشد."); }

    void seed()
    {
        const auto now = m_account.clock.now();
        m_rooms[1] = { "مشتری‌های نارون", m_account.media.avatar(61),
            chatsOn({ "telegram", "bale", "eitaa", "rubika", "splus", "whatsapp" }, 2), true, true,
            now.addDays(-400) };
        m_rooms[2] = { "کانال‌های اصلی", {},
            chatsOn({ "telegram", "bale", "eitaa" }, 1), true, true, now.addDays(-90) };
        m_rooms[3] = { "همکاران", {}, chatsOn({ "telegram", "whatsapp" }, 1), false, true,
            now.addDays(-2) };
        m_last = 3;
        // The seed messages are written when this callback runs, not here. It reads the clock
        // again so that their times are relative to that moment.
        m_account.messages.writeRooms = [this] {
            const auto now = m_account.clock.now();
            seedRoom(m_account.messages, m_account.media, 1, 40001, 2000, now);
            seedRoom(m_account.messages, m_account.media, 2, 42001, 14, now);
        };
    }
    // Takes up to count chats from each messenger, in the order in which the messengers are given.
    QStringList chatsOn(const QStringList& messengers, int count) const
    {
        QStringList keys;
        for (const auto& messenger : messengers) {
            int left = count;
            for (const auto& chat : m_account.messengers.chats()) {
                // The countdown stands last in the condition, so chats of other messengers and
                // chats that can't be written in don't use it up.
                if (chat.messenger == messenger && isTrue(chat.record, "can_send") && left-- > 0)
                    keys.append(messenger + ":" + QString::number(chat.id));
            }
        }
        return keys;
    }
    // An unknown or deleted room gives an empty list. The key "telegram:7" gives 7, the part after
    // the colon.
    QList<int> chatsOf(int id) const
    {
        QList<int> chats;
        const auto room = m_rooms.find(id);
        if (room == m_rooms.end())
            return chats;
        for (const auto& key : room->second.chats)
            chats.append(key.section(':', 1).toInt());
        return chats;
    }

    // The room must exist, since at() throws otherwise. Callers either check the id first or take
    // it from the map itself.
    json::object record(int id) const
    {
        const auto& room = m_rooms.at(id);
        return { { "id", id }, { "title", toJsonString(room.title) },
            { "avatar", orNull(room.avatar) }, { "chat_ids", toJson(room.chats) },
            { "chats_count", room.chats.size() }, { "apply_signature", room.applySignature },
            { "apply_replacements", room.applyReplacements }, { "last_message", lastMessage(id) },
            { "created_at", instant(room.createdAt) } };
    }
    // Gives null for a room without messages. Otherwise it takes the front of the list, so it
    // depends on ofRoom putting the newest first.
    Json lastMessage(int id) const
    {
        const auto messages = m_account.messages.ofRoom(id);
        if (messages.empty())
            return {};
        const auto& newest = *messages.front();
        return { { "preview", toJsonString(previewOf(newest)) }, { "type", newest.at("type") },
            { "created_at", newest.at("created_at") } };
    }
    /// The first line of the message, or the name of its type if it has no text.
    static QString previewOf(const json::object& message)
    {
        static const QHash<QString, QString> kinds { { "photo", "عکس" }, { "video", "ویدیو" },
            { "voice", "پیام صوتی" }, { "album", "آلبوم" }, { "poll", "نظرسنجی" } };
        const auto words = text(message, "content").section('\n', 0, 0).left(80);
        return words.isEmpty() ? kinds.value(text(message, "type"), "فایل") : words;
    }

    // The room is a working copy, and every refusal returns before the copy is stored. The title
    // and chats must come with each request, also for a change: a body with only a new title is
    // refused for having no chats.
    Answer write(int id, Room room, const Json& wanted, const QString& words)
    {
        room.title = text(wanted, "title").trimmed();
        // Clearing first makes a missing or malformed chat_ids count as no chats, instead of
        // quietly keeping the old ones.
        room.chats.clear();
        if (const auto* keys = find(wanted, "chat_ids"); keys && keys->is_array())
            room.chats = fromJson<QStringList>(*keys);
        if (room.title.isEmpty())
            return refused(422, "نام اتاق را بنویسید.");
        if (room.chats.isEmpty())
            return refused(422, "دست‌کم یک چت را انتخاب کنید.");
        // A media_id of 0 skips this step, so a changed room keeps the picture it had.
        if (const auto media = number(wanted, "media_id")) {
            const auto* picture = m_account.media.find(media);
            if (!picture)
                return refused(422, "تصویر اتاق پیدا نشد.");
            room.avatar = m_account.media.addressOf(picture->path);
        }
        room.applySignature = isTrue(wanted, "apply_signature");
        room.applyReplacements = isTrue(wanted, "apply_replacements");
        m_rooms[id] = room;
        return show(id, words);
    }

    Account& m_account;
    std::map<int, Room> m_rooms;
    int m_last = 0;
};

}

void serveChatRooms(Account& account)
{
    const auto rooms = std::make_shared<Rooms>(account);
    account.router.on("GET /api/v1/chat-rooms", [=](const Request&) { return rooms->index(); });
    account.router.on("POST /api/v1/chat-rooms",
        [=](const Request& request) { return rooms->create(request.json()); });
    account.router.on("GET /api/v1/chat-rooms/{id}",
        [=](const Request& request) { return rooms->show(request.id()); });
    account.router.on("PATCH /api/v1/chat-rooms/{id}",
        [=](const Request& request) { return rooms->change(request.id(), request.json()); });
    account.router.on("DELETE /api/v1/chat-rooms/{id}",
        [=](const Request& request) { return rooms->remove(request.id()); });
}

}
