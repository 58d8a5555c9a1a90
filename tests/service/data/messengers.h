#pragma once

#include "service/clock.h"
#include "service/data/media.h"
#include "service/data/wire.h"

namespace palindorvex::service {

/// One chat that the customer sends to.
struct Chat {
    int id = 0;
    QString messenger;
    /// As it goes over the wire.
    json::object record;
};

struct Messenger {
    QString name;
    /// Whether sending is switched on; nothing when no bot or account is linked.
    std::optional<bool> sending;
    QString username;
    QString fullname;
    /// The bot's token or the account's phone number.
    QString credential;
    QString avatar;
    /// One of the conditions in health.cpp.
    QString condition = "unconfigured";
    /// Larger videos are compressed for it, where it needs that.
    bool compressesVideos = true;
    /// WhatsApp: a reply to a channel's post also stands in the channel.
    bool repliesInChannels = false;
    /// What a sign-in or pairing that is under way adds to the detail, and when it ends.
    json::object pending;
    QDateTime pendingUntil;
    json::array logs;

    bool isAccount() const;
    bool isConnected() const { return condition == "connected"; }
};

/// The customer's messengers and the chats they send to.
class Messengers {
public:
    Messengers(Clock& clock, Media& media, bool established);

    std::vector<Messenger>& all() { return m_messengers; }
    const std::vector<Messenger>& all() const { return m_messengers; }
    Messenger* find(const QString& name);
    const Messenger* find(const QString& name) const;

    Chat& add(const QString& messenger, json::object record);
    Chat* chat(int id);
    const Chat* chat(int id) const;
    std::vector<Chat>& chats() { return m_chats; }
    const std::vector<Chat>& chats() const { return m_chats; }
    bool remove(int id);

    /// A row of the directory, the detail with its chats, and a row of the recipients' list.
    json::object row(const Messenger& messenger) const;
    json::object detail(const Messenger& messenger) const;
    json::object recipients(const Messenger& messenger) const;
    /// Whether larger videos can be compressed for this messenger.
    static bool canCompressVideos(const QString& messenger);

    /// Links a bot or an account that works; what was known of an earlier one is gone.
    void link(Messenger& messenger, const QString& credential);
    void unlink(Messenger& messenger);

    /// Why nothing reaches the chat; empty when it gets its messages.
    QString obstacle(const Chat& chat) const;
    /// Deliveries to this messenger fail from now on, or succeed again with an empty reason.
    void obstruct(const QString& messenger, const QString& reason);

private:
    Clock& m_clock;
    Media& m_media;
    std::vector<Messenger> m_messengers;
    std::vector<Chat> m_chats;
    QHash<QString, QString> m_obstructions;
    int m_lastChat = 400;
};

/// The health record of a messenger in its condition.
json::object health(const Messenger& messenger, const QDateTime& now);
/// The words of a condition for the customer; empty when all is well.
QString reasonOf(const QString& condition);
bool isCondition(const QString& condition);
/// Several messengers no longer work, each for its own reason.
void bringTrouble(Messengers& messengers);

void seedMessengers(Messengers& messengers, const QDateTime& now);
void seedChats(Messengers& messengers, Media& media);
/// The page's own places to publish, which come with the link.
void addInstagramDestinations(Messengers& messengers, Media& media);

}
