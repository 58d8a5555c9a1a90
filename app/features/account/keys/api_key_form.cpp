/*
 * Collects the user's wishes for a new API key and turns them into a request. begin() empties the
 * form and fills its choices from what m_keys holds at that moment; changes to the scopes go
 * through showScopes(), which rebuilds the rows. create() takes a snapshot with request(), has
 * missingIn() check it and hands it to m_keys.
 */
#include "features/account/keys/api_key_form.h"

#include "core/text/digits.h"
#include "core/text/text.h"

#include <QRegularExpression>

namespace palindorvex::account {

QList<int> validityChoices(qint64 mostDays)
{
    const QList<int> usual { 30, 90, 365 };
    // 0 stands for a key without an end, which is offered only when the service sets no limit.
    if (mostDays < 1)
        return QList<int> { 0 } + usual;
    QList<int> choices;
    for (const int days : usual) {
        if (days <= mostDays)
            choices.append(days);
    }
    // The limit itself becomes the last choice unless it is there already: 60 gives 30 and 60, 90
    // gives 30 and 90, and 400 gives 30, 90, 365 and 400.
    if (!usual.contains(int(mostDays)))
        choices.append(int(mostDays));
    return choices;
}

ApiKeyForm::ApiKeyForm(std::shared_ptr<ApiKeysController> keys)
    : m_keys(std::move(keys))
{
    connect(&m_chats, &ChatAccess::changed, this, [this] { touch(); });
    begin();
}

void ApiKeyForm::begin()
{
    const auto& keys = m_keys->keys();
    // create() passes the same record on each try; a newly begun form gets its own, apart from the
    // tries of the one before.
    m_unconfirmed = std::make_shared<UnconfirmedRecord<NewApiKey>>();
    m_name.clear();
    m_addresses.clear();
    m_chats.begin(keys.chats);
    m_validities = validityChoices(keys.mostDays);
    m_validity = 0;
    setByHand(false);
}

void ApiKeyForm::setByHand(bool isByHand)
{
    m_isByHand = isByHand;
    // Leaving the mode drops the user's own picks; entering it keeps the current scopes as a
    // start.
    if (!isByHand)
        m_given = m_keys->keys().siteScopes;
    showScopes();
}

void ApiKeyForm::give(const QString& scope, bool isGiven)
{
    // Removed first even when it is given, so that a scope isn't listed twice.
    m_given.removeAll(scope);
    if (isGiven)
        m_given.append(scope);
    showScopes();
}

void ApiKeyForm::showScopes()
{
    QList<ApiScopeRow> rows;
    for (const auto& [scope, label] : m_keys->keys().scopes)
        rows.append({ scope, label, m_given.contains(scope) });
    m_scopes.update(rows);
    touch();
}

QStringList ApiKeyForm::validities() const
{
    QStringList labels;
    for (const int days : m_validities)
        labels.append(
            days ? localizedDigits(days) + text(" روز", " days") : text("بدون پایان", "No end"));
    return labels;
}

bool ApiKeyForm::isChanged() const
{
    return !m_name.trimmed().isEmpty() || !m_addresses.trimmed().isEmpty() || m_isByHand;
}

ApiKeyRequest ApiKeyForm::request() const
{
    // Splits at blanks and at Latin or Persian commas, after the digits have been made Latin.
    // SkipEmptyParts keeps a trailing comma from adding an empty address.
    static const QRegularExpression separators("[\\s,،]+");
    const int days = m_validities.value(m_validity);
    return { .name = m_name.trimmed(),
        .scopes = m_given,
        .allowedIps = latinDigits(m_addresses).split(separators, Qt::SkipEmptyParts),
        .days = days ? std::optional(days) : std::nullopt,
        .chats = isRestricted() ? std::optional(m_chats.allowed()) : std::nullopt };
}

QString ApiKeyForm::missingIn(const ApiKeyRequest& request) const
{
    if (request.name.size() < 2)
        return text("یک نام دست‌کم دوحرفی برای کلید بنویسید.",
            "Give the key a name of at least two letters.");
    if (request.scopes.isEmpty())
        return text(
            "دست‌کم یک دسترسی انتخاب کنید.", "Pick at least one access.");
    // Without a restriction `chats` is nullopt and passes; an empty list would make a key that may
    // send to no chat.
    if (request.chats && request.chats->isEmpty())
        return text(
            "حداقل یک چت انتخاب کنید یا دسترسی به همه چت‌ها را فعال کنید.",
            "Select at least one chat, or allow all chats.");
    return {};
}

QCoro::Task<Outcome> ApiKeyForm::create()
{
    // Built once, so that what is checked is also what is sent.
    const auto wanted = request();
    if (const auto missing = missingIn(wanted); !missing.isEmpty())
        co_return { false, missing };
    co_return co_await m_keys->create(wanted, m_unconfirmed);
}

}
