/*
 * Lists the chats of an account, looks one up by its address, adds it, deletes it and saves its
 * settings. All state lives in the account's messengers; the handlers hold only a reference to the
 * account. Looking up stores nothing and isn't required before adding, so adding makes its own
 * checks for a connected messenger, an empty address and a duplicate.
 */
#include "service/account.h"

#include <QRegularExpression>

namespace palindorvex::service {

namespace {

/// The name in "@name", "name" and "https://…/name".
QString handleIn(const QString& identifier)
{
    // The pattern drops a leading @ and any slashes at the end, and the last part between slashes
    // is kept: "site/shop/" becomes "site/shop" and then "shop". Without removing the final slash
    // first, the last part would be empty. Trimming comes before both because the pattern is
    // anchored to the ends of the text.
    static const QRegularExpression ends("^@|/+$");
    return QString(identifier).trimmed().remove(ends).section('/', -1);
}

// Finds a chat of one messenger by exact name, or gives null. It compares both fields because add
// leaves the username null for account messengers, whose chats can be matched only by value.
// Callers use the pointer at once and don't keep it.
const Chat* existing(const Account& account, const QString& messenger, const QString& handle)
{
    for (const auto& chat : account.messengers.chats()) {
        if (chat.messenger == messenger
            && (text(chat.record, "username") == handle || text(chat.record, "value") == handle))
            return &chat;
    }
    return nullptr;
}

/// The answer to looking a chat up. No chat is found for a name with "missing" in it. The bot can
/// do nothing in a chat with "guest" in its name, and can't write in one with "reader".
Answer preview(const Account& account, const Json& body)
{
    const auto handle = handleIn(text(body, "identifier"));
    if (handle.isEmpty() || handle.contains("missing"))
        return declined("چتی با این نشانی پیدا نشد. نشانی را بررسی کنید.");
    const auto* known = existing(account, text(body, "name"), handle);
    // The rules build on each other: "shop_reader" can receive but not send and has the role of a
    // member, while "shop_guest" can do neither.
    const auto isGuest = handle.contains("guest");
    const auto canSend = !isGuest && !handle.contains("reader");
    // The details are derived from the handle, so the same address gives the same answer each
    // time. "book_shop" gets the title "book shop" unless the chat is already known, and its 9
    // characters make 1280 + 37 * 9 = 1613 members.
    return done("چت پیدا شد.",
        Json { { "identifier", toJsonString(handle) },
            { "title",
                known ? known->record.at("title")
                      : toJsonString(QString(handle).replace('_', ' ')) },
            { "type", handle.contains("group") ? "group" : "channel" },
            { "username", toJsonString(handle) }, { "members_count", 1280 + 37 * handle.size() },
            { "already_exists", known != nullptr }, { "can_send", canSend },
            { "can_receive", !isGuest },
            { "cannot_send_reason",
                canSend ? Json() : Json("ربات در این چت مدیر نیست. اول مدیرش کنید.") },
            { "cannot_receive_reason", nullptr }, { "role", canSend ? "admin" : "member" } });
}

/// The type of the chat to which an account's address belongs.
QString typeOf(const QString& value)
{
    // Whatever matches neither the private nor the group forms counts as a channel, including a
    // plain name or number.
    if (value.startsWith("private") || value.endsWith("@s.whatsapp.net"))
        return "private";
    return value.startsWith("group") || value.endsWith("@g.us") ? "group" : "channel";
}

Answer add(Account& account, const Json& body)
{
    const auto messenger = text(body, "name");
    const auto value = text(body, "value").trimmed();
    const auto* known = account.messengers.find(messenger);
    // This tests whether sending has a value, not whether it is true. A messenger that is
    // connected but paused therefore still accepts new chats.
    if (!known || !known->sending)
        return refused(422, "اول این پیام‌رسان را وصل کنید.");
    if (value.isEmpty())
        return refused(422, "نشانی چت را وارد کنید.");
    if (existing(account, messenger, value))
        return refused(422, "این چت قبلاً اضافه شده است.");
    // Clients add an Eitaa channel by its number alone, so the service gives the title.
    const auto title = messenger == "eitaa" ? "کانال نارون" : text(body, "title");
    // An empty title falls back to the address, so the chat always has something to show.
    const auto& chat = account.messengers.add(messenger,
        { { "id", 0 }, { "title", toJsonString(title.isEmpty() ? value : title) },
            { "username", known->isAccount() ? Json() : toJsonString(value) },
            { "value", toJsonString(value) }, { "avatar_url", nullptr },
            { "type", toJsonString(typeOf(value)) }, { "status", "approved" }, { "can_send", true },
            { "can_receive", true }, { "role", "admin" }, { "replacements", json::array() },
            { "signature", nullptr } });
    return done("چت اضافه شد.", chat.record);
}

}

void serveChats(Account& account)
{
    account.router.on("GET /api/v1/chats", [&account](const Request&) {
        // The answer has one entry for each messenger, with its chats inside, rather than one flat
        // list.
        json::array messengers;
        for (const auto& messenger : account.messengers.all())
            messengers.push_back(account.messengers.recipients(messenger));
        return done("چت‌های فعال دریافت شد.", messengers);
    });
    account.router.on("POST /api/v1/chats/preview",
        [&account](const Request& request) { return preview(account, request.json()); });
    account.router.on("POST /api/v1/chats",
        [&account](const Request& request) { return add(account, request.json()); });
    account.router.on("DELETE /api/v1/chats/{id}", [&account](const Request& request) {
        if (!account.messengers.remove(request.id()))
            return refused(404, "این چت پیدا نشد.");
        return done("چت حذف شد.");
    });
    account.router.on("PATCH /api/v1/chats/{id}/extras", [&account](const Request& request) {
        auto* chat = account.messengers.chat(request.id());
        if (!chat)
            return refused(404, "این چت پیدا نشد.");
        const auto body = request.json();
        // Only these three keys are copied, so a client can't overwrite the id or type through
        // this route. A key that isn't in the body keeps its stored value.
        for (const auto* key : { "replacements", "signature", "signature_options" }) {
            if (const auto* value = find(body, key))
                chat->record[key] = *value;
        }
        // Any successful save ends the pause, even one that changes no setting.
        chat->record["extras_paused"] = false;
        return done("تنظیمات چت ذخیره شد.", chat->record);
    });
}

}
