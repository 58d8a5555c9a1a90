/*
 * Reads the service's JSON about API keys into the client's types. Small helpers fetch one value
 * by its name and settle what a missing or odd one becomes; the readers of scopes, chats and keys
 * build on them, and the two Wire specialisations at the end join the parts into whole answers.
 * Odd texts and flags are tolerated, but some faults, such as a new key without a secret, end in a
 * ParseError.
 */
#include "features/account/keys/api_key.h"

namespace palindorvex::account {

namespace {

QString textOf(const Json& value)
{
    // A string is taken bare, as serialize() would put it in quotes. The number 42 becomes the
    // text 42, and null an empty text.
    if (value.is_string())
        return toQString(value.get_string());
    return value.is_null() ? QString() : toQString(serialize(value));
}

QString textIn(const Json& object, const char* key) { return textOf(valueOf(object, key)); }

// Only a JSON true counts; the text "true" or the number 1 gives false.
bool isTrue(const Json& object, const char* key) { return valueOf(object, key) == Json(true); }

qint64 numberIn(const Json& object, const char* key)
{
    // What 0 means depends on the field: no limit for mostDays, but no room for a key for
    // mostKeys.
    return fromJson<std::optional<qint64>>(valueOf(object, key)).value_or(0);
}

QStringList textsIn(const Json& object, const char* key)
{
    QStringList texts;
    const auto values = valueOf(object, key);
    // `list` points into `values`, so `values` has to live until the loop ends. Anything but an
    // array gives no texts, without an error.
    if (const auto* list = values.if_array()) {
        for (const auto& value : *list)
            texts.append(textOf(value));
    }
    return texts;
}

QDateTime timeIn(const Json& object, const char* key)
{
    const auto time = timeFromText(textIn(object, key));
    return time.isValid() ? time.toLocalTime() : QDateTime();
}

/// Reads each object in the list; anything else in it is left out.
template <class Item>
QList<Item> itemsIn(const Json& object, const char* key, Item (*read)(const Json&))
{
    QList<Item> items;
    const auto values = valueOf(object, key);
    // Null gives an empty list, but another kind of value, such as a text, stops the reading.
    if (!values.is_null() && !values.is_array())
        throw ParseError(std::string(key) + ": a list is due");
    for (const auto& value : values.is_array() ? values.get_array() : boost::json::array()) {
        if (value.is_object())
            items.append(read(value));
    }
    return items;
}

ApiScope readScope(const Json& json) { return { textIn(json, "scope"), textIn(json, "label") }; }

ApiChat readChat(const Json& json)
{
    return { fromJson<qint64>(valueOf(json, "id")), textIn(json, "messenger"),
        textIn(json, "title") };
}

ApiKey readKey(const Json& json)
{
    // An empty array stays a restriction, to no chat at all, while null gives nullopt, which
    // stands for all chats.
    const auto chats = valueOf(json, "allowed_chat_ids");
    return { .id = fromJson<qint64>(valueOf(json, "id")),
        .name = textIn(json, "name"),
        .prefix = textIn(json, "prefix"),
        .scopes = textsIn(json, "scopes"),
        .allowedIps = textsIn(json, "allowed_ips"),
        .allowedChats
        = chats.is_array() ? std::optional(fromJson<QList<qint64>>(chats)) : std::nullopt,
        .lastUsedAt = timeIn(json, "last_used_at"),
        .expiresAt = timeIn(json, "expires_at") };
}

QString webAddressIn(const Json& object, const char* key)
{
    const auto address = textIn(object, key);
    return address.startsWith("http") ? address : QString();
}

}

}

namespace palindorvex {

using namespace account;

ApiKeys Wire<ApiKeys>::read(const Json& json)
{
    if (!json.is_object() && !json.is_null())
        throw ParseError("the keys are due");
    return { .isAvailable = isTrue(json, "available"),
        .notice = valueOf(json, "notice").is_string() ? textIn(json, "notice") : QString(),
        .mostDays = numberIn(json, "max_key_days"),
        .mostKeys = numberIn(json, "keys_limit"),
        .requestsPerMinute = numberIn(json, "rate_per_minute"),
        .address = textIn(json, "base_url"),
        .documentation = webAddressIn(json, "docs_url"),
        .scopes = itemsIn(json, "scopes", readScope),
        .siteScopes = textsIn(json, "publisher_scopes"),
        .keys = itemsIn(json, "keys", readKey),
        .canRestrictChats = isTrue(json, "chat_restrictions_supported"),
        .chats = itemsIn(json, "available_chats", readChat) };
}

NewApiKey Wire<NewApiKey>::read(const Json& json)
{
    NewApiKey made { readKey(valueOf(json, "key")), textIn(json, "secret") };
    // The service sends the secret only in this answer, so a key without it would be of no use to
    // the user. Blanks alone count as missing.
    if (made.secret.trimmed().isEmpty())
        throw ParseError("the new key's secret is due");
    return made;
}

}
