/*
 * Answers three routes that list, create and delete API keys held in memory. serveApiKeys makes
 * one Keys object that its handlers share, so a key created by one request shows up in the next
 * listing. create checks the request, puts the new key first in the list and returns its secret.
 * page joins the list with the limits, scopes and chats, using the same constants as create's
 * checks, so both agree.
 */
#include "service/account.h"

// Keys for the customer's own programs: at most five, for at most a year.

namespace palindorvex::service {

namespace {

constexpr int mostKeys = 5;
constexpr int mostDays = 365;

struct Scope {
    const char* code;
    const char* label;
    bool isForSites;
};
constexpr Scope scopes[] = {
    { "chats:read", "دیدن چت‌ها", true },
    { "media:write", "بارگذاری فایل", true },
    { "messages:write", "ارسال پیام", true },
    { "messages:read", "دیدن نتیجه ارسال", true },
    { "messages:cancel", "لغو پیام زمان‌بندی‌شده", false },
};

// last is the highest id given out so far. It starts above the seeded ids 61 and 64, so the first
// created key gets 71.
struct Keys {
    json::array list;
    int last = 70;
};

json::array siteScopes()
{
    json::array codes;
    for (const auto& scope : scopes) {
        if (scope.isForSites)
            codes.push_back(scope.code);
    }
    return codes;
}

void seed(Keys& keys, const QDateTime& now)
{
    // The first key has been used and expires 165 + 200 = 365 days after its creation, exactly
    // mostDays. The second has never been used and has no expiry, which create can't produce.
    keys.list = {
        { { "id", 61 }, { "name", "سایت فروشگاه" }, { "prefix", "pk_7fQm" },
            { "scopes", siteScopes() }, { "allowed_ips", { "185.143.232.10" } },
            { "allowed_chat_ids", nullptr }, { "last_used_at", instant(now.addSecs(-3 * 3600)) },
            { "last_used_ip", "185.143.232.10" }, { "expires_at", instant(now.addDays(200)) },
            { "created_at", instant(now.addDays(-165)) } },
        { { "id", 64 }, { "name", "افزونهٔ خبرنامه" }, { "prefix", "pk_Zx41" },
            { "scopes", { "chats:read", "messages:write" } }, { "allowed_ips", json::array() },
            { "allowed_chat_ids", nullptr }, { "last_used_at", nullptr },
            { "last_used_ip", nullptr }, { "expires_at", nullptr },
            { "created_at", instant(now.addDays(-2)) } },
    };
}

json::array chats(const Account& account)
{
    json::array list;
    for (const auto& chat : account.messengers.chats())
        list.push_back({ { "id", chat.id }, { "messenger", toJsonString(chat.messenger) },
            { "title", chat.record.at("title") } });
    return list;
}

json::object page(const Account& account, const Keys& keys)
{
    json::array offered;
    for (const auto& scope : scopes)
        offered.push_back({ { "scope", scope.code }, { "label", scope.label } });
    return { { "available", true }, { "notice", nullptr }, { "max_key_days", mostDays },
        { "keys_limit", mostKeys }, { "rate_per_minute", 60 },
        { "base_url", "https://api.palindorvex.example/v1" }, { "docs_url", nullptr },
        { "scopes", offered }, { "publisher_scopes", siteScopes() }, { "keys", keys.list },
        { "chat_restrictions_supported", true }, { "available_chats", chats(account) } };
}

Answer create(const Account& account, Keys& keys, const Json& wanted)
{
    // All checks come before the first change, so a refused request uses up no id.
    if (text(wanted, "name").trimmed().size() < 2)
        return refused(422, "نام کلید دست‌کم دو حرف دارد.");
    // Next to the two seeded keys three more fit; after that the answer is 409 until one is
    // deleted.
    if (keys.list.size() >= mostKeys)
        return refused(409, "بیشتر از پنج کلید نمی‌شود ساخت.");
    const int days = number(wanted, "expires_in_days");
    if (days < 1 || days > mostDays)
        return refused(422, "کلید حداکثر یک سال اعتبار دارد.");
    // Gives the default for a field that find doesn't return. The result is a copy, because
    // otherwise can be bound to a temporary that ends with the calling expression.
    const auto valueOf = [&](const char* key, const Json& otherwise) {
        const auto* value = find(wanted, key);
        return value ? *value : otherwise;
    };
    const int id = ++keys.last;
    const auto prefix = "pk_N" + QString::number(id);
    const json::object key { { "id", id }, { "name", toJsonString(text(wanted, "name")) },
        { "prefix", toJsonString(prefix) }, { "scopes", valueOf("scopes", json::array()) },
        { "allowed_ips", valueOf("allowed_ips", json::array()) },
        { "allowed_chat_ids", valueOf("allowed_chat_ids", nullptr) }, { "last_used_at", nullptr },
        { "last_used_ip", nullptr }, { "expires_at", instant(account.clock.now().addDays(days)) },
        { "created_at", instant(account.clock.now()) } };
    keys.list.insert(keys.list.begin(), key);
    // The stored key has only the prefix, so the secret is in this answer and in no later listing.
    const auto secret = prefix + "_3vR8sLw0Tq6YbH2cJx9KpD5mZe7UaFg4";
    return done("کلید ساخته شد.", Json { { "key", key }, { "secret", toJsonString(secret) } });
}

}

void serveApiKeys(Account& account)
{
    // The handlers copy this pointer, which keeps the keys alive after the function returns. The
    // account is held by reference and must outlive them.
    const auto keys = std::make_shared<Keys>();
    if (account.established)
        seed(*keys, account.clock.now());
    account.router.on("GET /api/v1/me/api-keys", [&account, keys](const Request&) {
        return done("کلیدها دریافت شدند.", page(account, *keys));
    });
    account.router.on("POST /api/v1/me/api-keys", [&account, keys](const Request& request) {
        return create(account, *keys, request.json());
    });
    account.router.on("DELETE /api/v1/me/api-keys/{id}", [keys](const Request& request) {
        const auto found = std::ranges::find_if(
            keys->list, [&](const Json& key) { return number(key, "id") == request.id(); });
        if (found == keys->list.end())
            return refused(404, "این کلید پیدا نشد.");
        keys->list.erase(found);
        // HTTP allows no body with 204, so the answer is built here and not by done, which takes a
        // message.
        Answer answer;
        answer.status = 204;
        return answer;
    });
}

}
