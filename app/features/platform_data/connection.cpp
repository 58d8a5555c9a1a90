/*
 * Brings the service's connection object into a uniform shape and answers questions about the link
 * read from it. The normalizing runs before the fields are read, so the methods find `metadata` as
 * an object and `connected` already settled.
 */
#include "features/platform_data/connection.h"

#include <QRegularExpression>

namespace palindorvex::platform {

namespace {

const Json* present(const Json& json, std::string_view key)
{
    const auto* value = find(json, key);
    // Null counts as missing, so that a null in the connection doesn't hide the value in its
    // metadata.
    return value && !value->is_null() ? value : nullptr;
}

Json metadataOf(const Json& connection)
{
    const auto* metadata = present(connection, "metadata");
    // The service sends an empty object as an empty list.
    if (!metadata || (metadata->is_array() && metadata->get_array().empty()))
        return boost::json::object();
    if (!metadata->is_object())
        throw ParseError("WhatsappConnection.metadata: an object is due");
    return *metadata;
}

bool isText(const Json* value, std::string_view text)
{
    return value && value->is_string() && value->get_string() == text;
}

/// The value as a text; empty for null.
QString plainText(const Json* value)
{
    if (!value || value->is_null())
        return {};
    return value->is_string() ? toQString(value->get_string()) : toText(*value);
}

}

bool WhatsappConnection::needsReconnect() const
{
    if (state == "auth_required" || state == "unauthenticated")
        return true;
    // Here the state alone isn't enough: with the advice "retry_status" the account need not sign
    // in again.
    return state == "action_required" && (nextAction == "reconnect" || canRestartPairing());
}

bool WhatsappConnection::eitaaPhoneLocked() const
{
    return metadata.isTrue("phone_locked") || !plainText(metadata.value("account_id")).isEmpty();
}

bool WhatsappConnection::eitaaCanReceive() const
{
    if (state == "service_unavailable")
        return false;
    // The link's own value wins even when it is false; the metadata counts only where that value
    // is absent.
    return canReceive.value_or(metadata.isTrue("can_receive"));
}

Json normalizePlatformConnectionJson(const Json& connection)
{
    const auto metadata = metadataOf(connection);
    const auto sessionValue = [&](const char* key) {
        const auto* own = present(connection, key);
        return own ? own : present(metadata, key);
    };
    auto normalized = connection.as_object();
    normalized["metadata"] = metadata;
    // Without `auth` in either place, `connected` stays as it was sent. With it, the sent value is
    // overruled: "authenticated" with a transport other than "connected" gives false.
    if (const auto* auth = sessionValue("auth")) {
        normalized["connected"] = !isText(find(connection, "state"), "service_unavailable")
            && isText(auth, "authenticated") && isText(sessionValue("transport"), "connected");
    }
    return normalized;
}

QString whatsappAccountDisplayName(const QString& name)
{
    // The whole name has to match, in any case: "wa_u123" and "WA12:3" are made up, while "Wanda"
    // and "wa12abc" are kept.
    static const QRegularExpression generated(
        QRegularExpression::anchoredPattern("wa(?:_?u)?[0-9]+(?:[_:.-].*)?"),
        QRegularExpression::CaseInsensitiveOption);
    const auto trimmed = name.trimmed();
    return generated.match(trimmed).hasMatch() ? QString() : trimmed;
}

}
