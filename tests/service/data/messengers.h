#pragma once

#include "service/clock.h"
#include "service/data/media.h"
#include "service/data/wire.h"

namespace palindorvex::service {

/// A chat that the customer has added.
struct Chat {
    int id = 0;
    QString messenger;
    /// The chat in the form in which clients get it.
    json::object record;
};

struct Messenger {
    QString name;
    /// Whether sending is switched on; empty when no bot or account is linked.
    std::optional<bool> sending;
    QString username;
    QString fullname;
    /// The bot's token or the account's phone number.
    QString credential;
    QString avatar;
    /// The name of one of the `conditions` in health.cpp.
    QString condition = "unconfigured";
    /// Whether videos that are too large for the messenger are compressed.
    bool compressesVideos = true;
    /// Whether a reply to a channel's post also appears in the channel. Only WhatsApp has this
    /// setting.
    bool repliesInChannels = false;
    /// The keys that a running sign-in or pairing adds to the messenger's detail, and when it
    /// expires.
    json::object pending;
    QDateTime pendingUntil;
    json::array logs;

    bool isAccount() const;
    bool isConnected() const { return condition == "connected"; }
};

/// The customer's messengers and their chats.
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

    /// The three forms in which clients get a messenger: for the directory, for its own page with
    /// its chats, and for choosing recipients.
    json::object row(const Messenger& messenger) const;
    json::object detail(const Messenger& messenger) const;
    json::object recipients(const Messenger& messenger) const;
    /// Whether larger videos can be compressed for this messenger.
    static bool canCompressVideos(const QString& messenger);

    /// Links a working bot or account. Data of an earlier one is removed.
    void link(Messenger& messenger, const QString& credential);
    void unlink(Messenger& messenger);

    /// The reason why messages don't reach the chat; empty when they do.
    QString obstacle(const Chat& chat) const;
    /// Makes all deliveries to this messenger fail from now on. An empty reason lets them succeed
    /// again.
    void obstruct(const QString& messenger, const QString& reason);

private:
    Clock& m_clock;
    Media& m_media;
    std::vector<Messenger> m_messengers;
    std::vector<Chat> m_chats;
    QHash<QString, QString> m_obstructions;
    int m_lastChat = 400;
};

/// The health record that clients get for the messenger's condition.
json::object health(const Messenger& messenger, const QDateTime& now);
/// The sentence that explains a condition to the customer; empty when all is well.
QString reasonOf(const QString& condition);
bool isCondition(const QString& condition);
/// Breaks several messengers, each in another way.
void bringTrouble(Messengers& messengers);

void seedMessengers(Messengers& messengers, const QDateTime& now);
void seedChats(Messengers& messengers, Media& media);
/// Adds the places on an Instagram page to which messages are published. They exist as soon as a
/// page is linked.
void addInstagramDestinations(Messengers& messengers, Media& media);

}
