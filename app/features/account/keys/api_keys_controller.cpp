#include "features/account/keys/api_keys_controller.h"

#include "config/build_settings.h"
#include "core/design/toasts.h"
#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/account/solar_day.h"

#include <algorithm>

namespace palindorvex::account {

namespace {

QString didNotWork()
{
    return text("کار انجام نشد. دوباره تلاش کنید.", "That did not work. Try again.");
}

QString dayText(const QDateTime& time)
{
    const auto date = time.date();
    return language() == Language::Persian ? persianDigits(solarDay(date))
                                           : date.toString(Qt::ISODate);
}

QString lastUse(const ApiKey& key)
{
    if (!key.lastUsedAt.isValid())
        return text("هنوز استفاده نشده", "Not used yet");
    return text("آخرین استفاده: ", "Last used: ") + dayText(key.lastUsedAt) + " "
        + clockLabel(key.lastUsedAt);
}

QString chatCount(const ApiKey& key)
{
    if (!key.allowedChats)
        return text("همه چت‌ها", "All chats");
    return localizedDigits(key.allowedChats->size())
        + text(" چت انتخاب‌شده", " selected chats");
}

bool holds(const QList<ApiKey>& keys, qint64 id)
{
    return std::ranges::find(keys, id, &ApiKey::id) != keys.end();
}

/// The answer for a key that an earlier try has made, whose secret nobody can tell any more.
QCoro::Task<ServiceResult<ApiKeyAnswer<NewApiKey>>> madeBefore(qint64 id)
{
    co_return ApiKeyAnswer<NewApiKey> { .data = { { .id = id }, {} } };
}

QString labelOf(const QString& scope, const QList<ApiScope>& scopes)
{
    const auto found = std::find_if(scopes.rbegin(), scopes.rend(),
        [&](const ApiScope& known) { return known.scope == scope; });
    return found == scopes.rend() ? scope : found->label;
}

}

ApiKeyRow apiKeyRow(const ApiKey& key, const QList<ApiScope>& scopes)
{
    ApiKeyRow row { .id = key.id, .name = key.name, .prefix = key.prefix + "…" };
    for (const auto& scope : key.scopes)
        row.scopes.append(labelOf(scope, scopes));
    row.facts.append({ "clock", lastUse(key) });
    if (key.expiresAt.isValid())
        row.facts.append(
            { "calendarClock", text("معتبر تا ", "Valid until ") + dayText(key.expiresAt) });
    if (!key.allowedIps.isEmpty())
        row.facts.append({ "lock", text("فقط از: ", "Only from: ") + key.allowedIps.join("، ") });
    row.facts.append({ "chats", chatCount(key) });
    return row;
}

ApiKeysController::ApiKeysController(std::shared_ptr<ApiKeyService> service)
    : m_service(std::move(service))
{
}

void ApiKeysController::onReset()
{
    m_loading.forget();
    m_secret.clear();
    m_withoutSecret = 0;
    show({});
}

QString ApiKeysController::notice() const
{
    if (m_keys.isAvailable)
        return {};
    return m_keys.notice.isEmpty()
        ? text(
              "دسترسی API به‌زودی روشن می‌شود. تا آن موقع ساخت کلید ممکن نیست.",
              "API access is coming soon. Until then, keys cannot be made.")
        : m_keys.notice;
}

QUrl ApiKeysController::documentation() const
{
    return m_keys.documentation.isEmpty() ? BuildSettings::apiDocsUrl()
                                          : QUrl(m_keys.documentation);
}

QString ApiKeysController::count() const
{
    return localizedDigits(m_keys.keys.size()) + text(" از ", " of ")
        + localizedDigits(m_keys.mostKeys) + text(" کلید", " keys");
}

QString ApiKeysController::rate() const
{
    return text("تا ", "Up to ") + localizedDigits(m_keys.requestsPerMinute)
        + text(" درخواست در دقیقه برای همه کلیدهای شما",
            " requests a minute for all your keys together");
}

QCoro::Task<Outcome> ApiKeysController::read()
{
    Load load(this, m_loading);
    if (const auto answer = co_await load.answer([this] { return m_service->index(); }))
        show(answer->data);
    co_return load.outcome();
}

void ApiKeysController::show(const ApiKeys& keys)
{
    m_keys = keys;
    QList<ApiKeyRow> rows;
    for (const auto& key : m_keys.keys)
        rows.append(apiKeyRow(key, m_keys.scopes));
    m_rows.update(rows);
    touch();
}

// A new key

QCoro::Task<Outcome> ApiKeysController::create(
    ApiKeyRequest wanted, std::shared_ptr<UnconfirmedRecord<NewApiKey>> unconfirmed)
{
    Action action(this, "create");
    if (action.isRepeated())
        co_return {};
    const auto isNew = [name = wanted.name, before = m_keys.keys](const NewApiKey& key) {
        return key.name == name && !holds(before, key.id);
    };
    const auto make
        = [=, this](qint64 id) { return id ? madeBefore(id) : m_service->create(wanted); };
    const auto look = [this](auto matches) {
        return Load::again(
            this, m_loading, [this] { return read(); },
            [=, this] {
                const auto found = find(matches);
                // The key was made, but its secret was lost with the answer.
                if (found)
                    m_withoutSecret = found->id;
                touch();
                return found;
            })();
    };
    const auto answer = co_await action.store<NewApiKey>(0, unconfirmed, isNew, isNew, make, look);
    if (!action.accepts(answer, didNotWork()))
        co_return action.outcome();
    m_secret = answer->data.secret;
    read();
    co_return action.outcome();
}

std::optional<NewApiKey> ApiKeysController::find(const Matches<NewApiKey>& matches) const
{
    for (const auto& key : m_keys.keys) {
        if (const NewApiKey known { key, {} }; matches(known))
            return known;
    }
    return std::nullopt;
}

QString ApiKeysController::secretLost() const
{
    if (!holds(m_keys.keys, m_withoutSecret))
        return {};
    return text(
        "کلید ساخته شد، اما متن آن به این دستگاه نرسید. آن را در فهرست باطل کنید و کلید تازه بسازید.",
        "The key was made, but its text never reached this device. Revoke it in the list and make a new one.");
}

void ApiKeysController::forgetSecret()
{
    m_secret.clear();
    touch();
}

// Revoking

QCoro::Task<Outcome> ApiKeysController::revokeKey(qint64 id)
{
    Action action(this, "revoke:" + QString::number(id));
    if (action.isRepeated())
        co_return {};
    const auto answer = co_await action.answer([=, this] { return m_service->revoke(id); },
        Load::again(
            this, m_loading, [this] { return read(); },
            [=, this] { return !holds(m_keys.keys, id); }));
    const bool isRevoked = action.accepts(answer, didNotWork());
    if (action.isOver())
        co_return {};
    if (!isRevoked) {
        failedDialog(action.outcome().message);
        co_return action.outcome();
    }
    m_keys.keys.removeIf([id](const ApiKey& key) { return key.id == id; });
    show(m_keys);
    read();
    successDialog(text("کلید باطل شد.", "Key revoked."));
    co_return { true, {} };
}

}
