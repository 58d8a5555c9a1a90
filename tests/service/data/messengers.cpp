#include "service/data/messengers.h"

#include <QSet>

namespace palindorvex::service {

namespace {

/// The sizes that a messenger allows for files.
struct Limits {
    const char* name;
    const char* label;
    int megabytes;
    int videoMegabytes;
    /// The largest file that can be received; 0 where nothing is received.
    int receivedMegabytes;
    /// The size to which larger videos are compressed; 0 where they aren't.
    int compressedMegabytes = 0;
};
constexpr Limits limits[] = {
    { "telegram", "تلگرام", 50, 50, 20 },
    { "bale", "بله", 50, 50, 50 },
    { "eitaa", "ایتا", 20, 50, 0, 20 },
    { "eitaa_account", "ایتا", 50, 50, 50, 20 },
    { "rubika", "روبیکا", 50, 30, 50 },
    { "rubika_plus", "روبیکا", 50, 50, 0 },
    { "splus", "سروش‌پلاس", 50, 20, 0 },
    { "soroush", "سروش‌پلاس", 50, 50, 50 },
    { "whatsapp", "واتساپ", 50, 16, 50 },
    { "instagram", "اینستاگرام", 50, 50, 0 },
};

const Limits* limitsOf(const QString& name)
{
    for (const auto& limit : limits) {
        if (name == QLatin1String(limit.name))
            return &limit;
    }
    return nullptr;
}

Json bytes(int megabytes) { return megabytes ? Json(megabytes * 1024 * 1024) : Json(); }

void addLimits(json::object& row, const Messenger& messenger)
{
    const auto* limit = limitsOf(messenger.name);
    if (!limit)
        return;
    row["file_limits"] = { { "name", limit->name }, { "label", limit->label },
        { "send_bytes", bytes(limit->megabytes) },
        { "receive_bytes", bytes(limit->receivedMegabytes) },
        { "video_bytes", bytes(limit->videoMegabytes) } };
    if (limit->compressedMegabytes)
        row["video_compression"] = { { "video_bytes", bytes(limit->compressedMegabytes) },
            { "enabled", messenger.compressesVideos } };
}

Json onOff(const Messenger& messenger)
{
    return messenger.sending ? Json(*messenger.sending) : Json();
}

json::object identity(const Messenger& messenger)
{
    return { { "name", toJsonString(messenger.name) }, { "status", onOff(messenger) },
        { "username", orNull(messenger.username) }, { "fullname", orNull(messenger.fullname) },
        { "avatar_url", orNull(messenger.avatar) } };
}

}

bool Messenger::isAccount() const
{
    static const QSet<QString> accounts { "whatsapp", "instagram", "eitaa_account", "splus",
        "rubika_plus" };
    return accounts.contains(name);
}

Messengers::Messengers(Clock& clock, Media& media, bool established)
    : m_clock(clock)
    , m_media(media)
{
    for (const auto& limit : limits)
        m_messengers.push_back({ .name = limit.name });
    if (!established)
        return;
    seedMessengers(*this, clock.now());
    seedChats(*this, media);
}

Messenger* Messengers::find(const QString& name)
{
    const auto found = std::ranges::find(m_messengers, name, &Messenger::name);
    return found == m_messengers.end() ? nullptr : &*found;
}

const Messenger* Messengers::find(const QString& name) const
{
    return const_cast<Messengers*>(this)->find(name);
}

Chat& Messengers::add(const QString& messenger, json::object record)
{
    const int id = ++m_lastChat;
    record["id"] = id;
    m_chats.push_back({ id, messenger, std::move(record) });
    return m_chats.back();
}

Chat* Messengers::chat(int id)
{
    const auto found = std::ranges::find(m_chats, id, &Chat::id);
    return found == m_chats.end() ? nullptr : &*found;
}

const Chat* Messengers::chat(int id) const { return const_cast<Messengers*>(this)->chat(id); }

bool Messengers::remove(int id)
{
    return std::erase_if(m_chats, [id](const Chat& chat) { return chat.id == id; }) > 0;
}

json::object Messengers::row(const Messenger& messenger) const
{
    auto row = identity(messenger);
    if (!messenger.sending && messenger.condition == "unconfigured")
        return row;
    int channels = 0, groups = 0, users = 0, all = 0;
    for (const auto& chat : m_chats) {
        if (chat.messenger != messenger.name)
            continue;
        const auto type = text(chat.record, "type");
        ++all;
        ++(type == "channel" ? channels : type == "group" ? groups : users);
    }
    row["channels_count"] = channels;
    row["groups_count"] = groups;
    row["users_count"] = users;
    row["chats_count"] = all;
    row["connection"] = health(messenger, m_clock.now());
    if (messenger.isAccount())
        row["account_label"]
            = orNull(messenger.name == "instagram" ? messenger.username : messenger.credential);
    addLimits(row, messenger);
    return row;
}

json::object Messengers::detail(const Messenger& messenger) const
{
    auto detail = identity(messenger);
    detail["value"] = orNull(messenger.credential);
    json::array chats;
    for (const auto& chat : m_chats) {
        if (chat.messenger == messenger.name)
            chats.push_back(chat.record);
    }
    detail["chats"] = chats;
    const auto state = health(messenger, m_clock.now());
    detail["state"] = state.at("state");
    detail["connection"] = state;
    if (!messenger.isAccount())
        detail["bot_connection"] = state;
    else if (messenger.sending && messenger.name != "whatsapp" && messenger.name != "instagram")
        detail["phone"] = orNull(messenger.credential);
    detail["bot_log_count"] = std::ranges::count_if(
        messenger.logs, [](const Json& log) { return !isTrue(log, "is_read"); });
    for (const auto& [key, value] : messenger.pending)
        detail[key] = value;
    return detail;
}

json::object Messengers::recipients(const Messenger& messenger) const
{
    json::array chats;
    for (const auto& chat : m_chats) {
        if (chat.messenger != messenger.name)
            continue;
        auto record = chat.record;
        const auto signature
            = isTrue(record, "extras_paused") ? 0 : text(record, "signature").size();
        record["signature_text_length"] = signature ? signature + 1 : 0;
        record["signature_caption_length"] = signature ? signature + 1 : 0;
        chats.push_back(record);
    }
    json::object row { { "name", toJsonString(messenger.name) }, { "status", onOff(messenger) },
        { "chats", chats } };
    if (const auto* limit = limitsOf(messenger.name)) {
        row["max_upload_size"] = limit->megabytes * 1024;
        row["max_video_upload_size"] = limit->videoMegabytes * 1024;
    }
    return row;
}

bool Messengers::canCompressVideos(const QString& messenger)
{
    const auto* limit = limitsOf(messenger);
    return limit && limit->compressedMegabytes;
}

void Messengers::link(Messenger& messenger, const QString& credential)
{
    // A new token belongs to the same bot, but another phone number to another account, which has
    // other chats.
    const bool isSame = messenger.isAccount() ? messenger.credential == credential
                                              : messenger.sending.has_value();
    if (!isSame || messenger.name == "instagram")
        std::erase_if(m_chats, [&](const Chat& chat) { return chat.messenger == messenger.name; });
    messenger.sending = true;
    messenger.credential = credential;
    messenger.condition = "connected";
    messenger.pending.clear();
    messenger.pendingUntil = {};
    messenger.username = messenger.isAccount() ? QString("naarvan_books") : "naarvan_books_bot";
    messenger.fullname = "کتاب‌سرای نارون";
    messenger.avatar = m_media.avatar(1);
    if (messenger.name == "instagram")
        addInstagramDestinations(*this, m_media);
}

void Messengers::unlink(Messenger& messenger)
{
    std::erase_if(m_chats, [&](const Chat& chat) { return chat.messenger == messenger.name; });
    messenger = { .name = messenger.name };
}

QString Messengers::obstacle(const Chat& chat) const
{
    if (const auto reason = m_obstructions.value(chat.messenger); !reason.isEmpty())
        return reason;
    const auto* messenger = find(chat.messenger);
    if (!messenger || !messenger->sending)
        return "این پیام‌رسان دیگر وصل نیست.";
    if (!*messenger->sending)
        return "ارسال به این پیام‌رسان خاموش است.";
    // A bot that can't receive messages (webhook_…) can still send them.
    if (!messenger->isConnected() && !messenger->condition.startsWith("webhook_"))
        return reasonOf(messenger->condition);
    return text(chat.record, "cannot_send_reason");
}

void Messengers::obstruct(const QString& messenger, const QString& reason)
{
    m_obstructions[messenger] = reason;
}

}
