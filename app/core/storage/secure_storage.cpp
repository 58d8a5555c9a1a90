#include "core/storage/secure_storage.h"

#include "core/text/text.h"

#include <QCoroFuture>

#include <QLoggingCategory>
#include <QPromise>

namespace palindorvex {

namespace {

Q_LOGGING_CATEGORY(log, "palindorvex.storage", QtInfoMsg)

using Error = engine::SecureStore::Error;

/// The value as the log may show it: what is stored here is secret.
QString masked(const QString& value)
{
    if (value.size() <= 8)
        return "***";
    return value.first(4) + "..." + value.last(4) + " (" + QString::number(value.size())
        + " chars)";
}

void note(const char* step, const QString& key, const QString& result = {})
{
    qCDebug(log).noquote().nospace() << step << " key=\"" << key << '"' << result;
}

StorageError errorOf(const engine::SecureStore::Outcome& outcome)
{
    if (outcome.error != Error::Unavailable)
        return { outcome.error, outcome.errorText };
    return {
        outcome.error,
        text(
            "جاکلیدی امن سیستم در دسترس نیست. یک سرویس جاکلیدی مانند gnome-keyring را نصب و اجرا کنید و برنامه را دوباره باز کنید.",
            "The system has no running key ring. Install and start one, such as gnome-keyring, and open the application again.")
    };
}

SecureStorage::Outcome<Done> confirmed(const engine::SecureStore::Outcome& outcome)
{
    if (outcome.error == Error::None)
        return Done {};
    return errorOf(outcome);
}

/// Counts the removal of something that was not there as done.
engine::SecureStore::Outcome removed(engine::SecureStore::Outcome outcome)
{
    if (outcome.error == Error::NotFound)
        outcome.error = Error::None;
    return outcome;
}

}

/// The turn of one operation, which holds it while it runs. When it lets go, the next one starts.
class SecureStorage::Turn {
public:
    Turn() { m_end.start(); }
    ~Turn() { m_end.finish(); }
    QFuture<void> end() { return m_end.future(); }

private:
    QPromise<void> m_end;
};

SecureStorage::SecureStorage(
    std::shared_ptr<engine::SecureStore> store, SecureStorageOptions options)
    : m_store(std::move(store))
    , m_options(options)
{
}

QCoro::Task<SecureStorage::Outcome<std::optional<QString>>> SecureStorage::read(QString key)
{
    const auto turn = co_await nextTurn();
    if (const auto cached = m_cache.constFind(key); cached != m_cache.constEnd())
        co_return *cached;
    note("READ", key);
    const auto outcome = co_await runRead(key);
    if (outcome.error != Error::None && outcome.error != Error::NotFound)
        co_return errorOf(outcome);
    const auto value = outcome.error == Error::None ? std::optional(outcome.value) : std::nullopt;
    note("READ", key, value ? " → " + masked(*value) + " ✓" : QString(" → null ⚠️"));
    remember(key, value);
    co_return value;
}

QCoro::Task<SecureStorage::Outcome<Done>> SecureStorage::write(QString key, QString value)
{
    return writeAll({ { key, value } });
}

QCoro::Task<SecureStorage::Outcome<Done>> SecureStorage::writeAll(Items items)
{
    const auto turn = co_await nextTurn();
    for (const auto& [key, value] : items) {
        const auto outcome = co_await runWrite(key, value);
        if (outcome.error != Error::None)
            co_return errorOf(outcome);
        remember(key, value);
    }
    co_return Done {};
}

QCoro::Task<SecureStorage::Outcome<Done>> SecureStorage::remove(QString key)
{
    const auto turn = co_await nextTurn();
    note("DELETE", key);
    const auto outcome = co_await runRemove(key);
    if (outcome.error == Error::None) {
        note("DELETE ✓", key);
        remember(key, std::nullopt);
    }
    co_return confirmed(outcome);
}

QCoro::Task<SecureStorage::Outcome<Done>> SecureStorage::removeAll(QStringList keys)
{
    const auto turn = co_await nextTurn();
    StoreOutcome worst;
    for (const auto& key : keys) {
        const auto outcome = co_await runRemove(key);
        if (outcome.error != Error::None)
            worst = outcome;
    }
    m_cache.clear();
    co_return confirmed(worst);
}

QCoro::Task<std::shared_ptr<SecureStorage::Turn>> SecureStorage::nextTurn()
{
    const auto turn = std::make_shared<Turn>();
    const auto previous = std::exchange(m_lastTurn, turn->end());
    if (previous.isValid())
        co_await previous;
    co_return turn;
}

QCoro::Task<SecureStorage::StoreOutcome> SecureStorage::run(Operation operation)
{
    if (!m_store)
        co_return StoreOutcome { Error::Unavailable, {}, {} };
    const auto promise = std::make_shared<QPromise<StoreOutcome>>();
    promise->start();
    operation(*m_store, [promise](const StoreOutcome& outcome) {
        promise->addResult(outcome);
        promise->finish();
    });
    co_return co_await promise->future();
}

QCoro::Task<SecureStorage::StoreOutcome> SecureStorage::runRead(QString key)
{
    return run([key](auto& store, auto callback) { store.read(key, std::move(callback)); });
}

QCoro::Task<SecureStorage::StoreOutcome> SecureStorage::runWrite(QString key, QString value)
{
    const auto write = [key, value](auto& store, auto callback) {
        store.write(key, value, std::move(callback));
    };
    note("WRITE", key, " value=" + masked(value));
    auto outcome = co_await run(write);
    // Some systems refuse to write over a stored value.
    if (outcome.error == Error::AlreadyExists) {
        note("WRITE retrying", key, " — deleting duplicate then rewriting");
        outcome = co_await runRemove(key);
        if (outcome.error == Error::None)
            outcome = co_await run(write);
        if (outcome.error == Error::None)
            note("WRITE ✓", key, " retry succeeded");
    } else if (outcome.error == Error::None && m_options.verifyWrites) {
        co_await verify(key, value);
    }
    co_return outcome;
}

QCoro::Task<SecureStorage::StoreOutcome> SecureStorage::runRemove(QString key)
{
    co_return removed(co_await run(
        [key](auto& store, auto callback) { store.remove(key, std::move(callback)); }));
}

QCoro::Task<> SecureStorage::verify(QString key, QString value)
{
    const auto stored = co_await runRead(key);
    if (stored.error == Error::None && stored.value == value)
        note("WRITE ✓", key, " verified");
    else
        note("WRITE ⚠️", key, " MISMATCH — wrote but read back different value!");
}

void SecureStorage::remember(const QString& key, const std::optional<QString>& value)
{
    if (m_options.cache)
        m_cache.insert(key, value);
}

}
