/*
 * Answers the log route of a messenger and lets new chats turn up while a client polls it. A
 * request with recent returns the unread entries, marks them as read and asks Starts to schedule
 * an arrival. After startTakes, arrive adds either a chat to the account or an error entry to the
 * logs, where the next request finds it.
 */
#include "service/account.h"

namespace palindorvex::service {

namespace {

/// The milliseconds between /start and the moment at which the chat is added.
constexpr int startTakes = 3000;

Answer logs(Messenger& messenger, bool onlyRecent)
{
    json::array shown;
    for (auto& log : messenger.logs) {
        if (onlyRecent && isTrue(log, "is_read"))
            continue;
        // Copied before it is marked, so the answer still shows the entry as unread. The next
        // recent request skips it.
        shown.push_back(log);
        log.as_object()["is_read"] = true;
    }
    return done("رویدادهای ربات دریافت شد.", shown);
}

struct Started {
    const char* type;
    const char* title;
    /// The reason why the bot can't add the chat; empty when it can.
    const char* error = "";
};
// The order matters: the group fails at its first turn and is added at its next.
constexpr Started startedChats[] = {
    { "channel", "تازه‌های نارون" },
    { "group", "مشتریان نارون", "ربات هنوز مدیر این گروه نیست." },
    { "group", "مشتریان نارون" },
    { "private", "مریم کاظمی" },
};

/// Plays people who send /start to a bot, shortly after the customer has begun to look for new
/// chats.
class Starts {
public:
    explicit Starts(Account& account)
        : m_account(account)
    {
    }

    void expect(const Messenger& messenger)
    {
        auto& place = m_places[messenger.name];
        // One arrival at a time for each messenger, however often the client asks.
        if (place.isExpected || !messenger.isConnected())
            return;
        place.isExpected = true;
        // The timer holds a plain this, so the object must live until it fires; the route's
        // handler owns it.
        m_account.clock.after(startTakes, [this, name = messenger.name] { arrive(name); });
    }

private:
    struct Place {
        int next = 0;
        bool isExpected = false;
    };

    void arrive(const QString& name)
    {
        auto& place = m_places[name];
        place.isExpected = false;
        const int number = place.next++;
        // On Telegram, the first chat that sends /start is a person.
        const auto chat
            = std::size_t(number) + (name == "telegram" ? std::size(startedChats) - 1 : 0);
        // Goes round the list: numbers 0, 1 and 2 give the entries 3, 0 and 1 on telegram, and 0,
        // 1 and 2 elsewhere.
        const auto& [type, title, error] = startedChats[chat % std::size(startedChats)];
        if (*error) {
            m_account.messengers.find(name)->logs.push_back(
                { { "id", 100 + number }, { "event_type", "register" },
                    { "chat_identifier", "-100188452" }, { "chat_title", title },
                    { "error_fa", error }, { "is_read", false }, { "created_at_fa", "" } });
            return;
        }
        m_account.messengers.add(name,
            { { "title", title }, { "username", nullptr }, { "value", std::to_string(number) },
                { "avatar_url", nullptr }, { "type", type }, { "status", "approved" },
                { "can_send", true }, { "can_receive", true }, { "role", "admin" },
                { "replacements", json::array() }, { "signature", nullptr } });
    }

    Account& m_account;
    QHash<QString, Place> m_places;
};

}

void serveBotLogs(Account& account)
{
    account.router.on("GET /api/v1/platforms/{name}/logs",
        [&account, starts = std::make_shared<Starts>(account)](const Request& request) {
            auto* messenger = account.messengers.find(request.parameters["name"]);
            if (!messenger)
                return refused(404, "این پیام‌رسان پیدا نشد.");
            // Only the presence of the item counts, so recent=0 works like recent=1.
            const bool onlyRecent = request.query.hasQueryItem("recent");
            const auto answer = logs(*messenger, onlyRecent);
            if (onlyRecent)
                starts->expect(*messenger);
            return answer;
        });
}

}
