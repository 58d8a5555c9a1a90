/*
 * Answers whether a messenger is linked or signed out, and keeps the directory's rows up to date.
 * Rows are found by name; replaceRow and patchRow both write through changeRow, and rowOf builds a
 * row from a messenger's detail. It also repairs an Eitaa sign-in's JSON.
 */
#include "features/platform_data/platform.h"

#include <QSet>

namespace palindorvex {

// Tries to parse the expiry on a copy and sets it to null on a ParseError; values that aren't
// strings pass unchanged.
Json Schema<platform::EitaaAccountLogin>::prepare(const Json& json)
{
    auto object = json.as_object();
    if (auto* expiry = object.if_contains("expires_at"); expiry && expiry->is_string()) {
        try {
            fromJson<QDateTime>(*expiry);
        } catch (const ParseError&) {
            *expiry = nullptr;
        }
    }
    return object;
}

namespace platform {

namespace {

bool hasAccount(const std::optional<WhatsappConnection>& connection)
{
    return connection && connection->account && !connection->account->id.isEmpty();
}

QString firstFilled(const QString& text, const QString& otherwise)
{
    return text.isEmpty() ? otherwise : text;
}

}

// Tests whether status is present, not its value: a messenger with sending paused (false) is still
// linked.
bool IndexPlatform::isLinked() const
{
    return status || hasAccount(connection) || (connection && connection->eitaaPhoneLocked());
}

QUrl Platform::qrcodePicture() const
{
    if (qrcode.isEmpty())
        return {};
    // Some answers have a whole "data:" address, others only the picture that follows its comma.
    return QUrl("data:image/png;base64," + qrcode.section(',', -1));
}

bool Platform::accountSignedOut() const
{
    return (name == "splus" || name == "rubika_plus") && connection && connection->needsReconnect();
}

bool Platform::hasLinkedEitaaAccount() const
{
    if (name != "eitaa_account")
        return false;
    return status || (connection && connection->eitaaPhoneLocked()) || (chats && !chats->isEmpty());
}

bool Platform::eitaaNeedsReconnect() const
{
    static const QSet<QString> signedOut { "auth_required", "unauthenticated", "awaiting_code",
        "awaiting_password" };
    return name == "eitaa_account" && connection && signedOut.contains(connection->state);
}

// The pointer leads into the list, so use it before the list changes.
const IndexPlatform* findRow(const QList<IndexPlatform>& rows, const QString& name)
{
    const auto found = std::ranges::find(rows, name, &IndexPlatform::name);
    return found == rows.end() ? nullptr : &*found;
}

bool changeRow(QList<IndexPlatform>& rows, const QString& name,
    const std::function<void(IndexPlatform&)>& change)
{
    // Searching the const view keeps a shared QList from being copied when no row matches.
    const auto found = std::ranges::find(std::as_const(rows), name, &IndexPlatform::name);
    if (found == rows.cend())
        return false;
    change(rows[found - rows.cbegin()]);
    return true;
}

bool replaceRow(QList<IndexPlatform>& rows, const IndexPlatform& row)
{
    return changeRow(rows, row.name, [&](IndexPlatform& known) { known = row; });
}

// An absent status clears the old one, but absent counts don't: channels 4 stays when `fresh` has
// only groups 2. A count of 0 is present and does overwrite.
bool patchRow(QList<IndexPlatform>& rows, const IndexPlatform& fresh)
{
    return changeRow(rows, fresh.name, [&](IndexPlatform& row) {
        row.status = fresh.status;
        if (fresh.connection)
            row.connection = fresh.connection;
        for (const auto count : { &IndexPlatform::channelsCount, &IndexPlatform::groupsCount,
                 &IndexPlatform::usersCount, &IndexPlatform::chatsCount }) {
            if (fresh.*count)
                row.*count = fresh.*count;
        }
    });
}

// Leaves the counts by type, the file limits and the video compression unset, so replaceRow with
// this row drops the known ones.
IndexPlatform rowOf(const Platform& detail)
{
    const auto account = detail.health().account.value_or(WhatsappAccount());
    IndexPlatform row { .name = detail.name, .status = detail.status };
    row.username = firstFilled(detail.username, account.username);
    row.fullname = firstFilled(detail.fullname, account.fullname);
    row.avatarUrl = detail.avatarUrl;
    row.connection = detail.connection;
    if (detail.chats)
        row.chatsCount = int(detail.chats->size());
    row.accountLabel = detail.name == "instagram" ? row.username : account.phone;
    return row;
}

}

}
