#include "core/storage/secure_storage.h"

#include "core/text/text.h"

#include <QCoroFuture>

#include <QLoggingCategory>
#include <QPromise>

namespace palindorvex {

namespace {

Q_LOGGING_CATEGORY(log, "palindorvex.storage", QtInfoMsg)

using Error = engine::SecureStore::Error;

QString masked(const QString& value)
{
    if (value.size() <= 8)
        return "***";
    return value.first(4) + "..." + value.last(4) + " (" + QString::number(value.size()) + " chars)";
}

StorageError errorOf(const engine::SecureStore::Outcome& outcome)
{
    if (outcome.error != Error::Unavailable)
        return { outcome.error, outcome.errorText };
    return { outcome.error,
        text("جاکلیدی امن سیستم در دسترس نیست. یک سرویس جاکلیدی مانند gnome-keyring را نصب و اجرا کنید و "
             "برنامه را دوباره باز کنید.",
            "The system has no running key ring. Install and start one, such as gnome-keyring, and open "
            "the application again.") };
}

SecureStorage::Outcome<Done> confirmed(const engine::SecureStore::Outcome& outcome)
{
    if (outcome.error == Error::None || outcome.error == Error::NotFound)
        return Done {};
    return errorOf(outcome);
}

}

SecureStorage::SecureStorage(std::shared_ptr<engine::SecureStore> store)
    : m_store(std::move(store))
{
}

QCoro::Task<SecureStorage::Outcome<std::optional<QString>>> SecureStorage::read(QString key)
{
    const auto outcome = co_await inTurn(
        [key](auto& store, auto callback) { store.read(key, std::move(callback)); });
    if (outcome.error == Error::NotFound) {
        qCDebug(log).noquote() << "READ" << key << "→ null";
        co_return std::optional<QString>();
    }
    if (outcome.error != Error::None)
        co_return errorOf(outcome);
    qCDebug(log).noquote() << "READ" << key << "→" << masked(outcome.value);
    co_return std::optional(outcome.value);
}

QCoro::Task<SecureStorage::Outcome<Done>> SecureStorage::write(QString key, QString value)
{
    qCDebug(log).noquote() << "WRITE" << key << "value=" << masked(value);
    const auto write = [key, value](auto& store, auto callback) {
        store.write(key, value, std::move(callback));
    };
    // Some stores refuse to write over an item: take it away first, in the same turn.
    co_return confirmed(co_await inTurn([key, write](auto& store, auto callback) {
        write(store, [&store, key, write, callback](const StoreOutcome& first) {
            if (first.error != Error::AlreadyExists) {
                callback(first);
                return;
            }
            store.remove(key, [&store, write, callback](const StoreOutcome& removed) {
                if (removed.error == Error::None)
                    write(store, callback);
                else
                    callback(removed);
            });
        });
    }));
}

QCoro::Task<SecureStorage::Outcome<Done>> SecureStorage::remove(QString key)
{
    qCDebug(log).noquote() << "DELETE" << key;
    co_return confirmed(co_await inTurn(
        [key](auto& store, auto callback) { store.remove(key, std::move(callback)); }));
}

QCoro::Task<SecureStorage::Outcome<Done>> SecureStorage::removeAll()
{
    co_return confirmed(co_await inTurn(
        [](auto& store, auto callback) { store.removeAll(std::move(callback)); }));
}

QCoro::Task<SecureStorage::StoreOutcome> SecureStorage::inTurn(Operation operation)
{
    if (!m_store)
        co_return StoreOutcome { Error::Unavailable, {}, {} };
    auto previous = m_last;
    QPromise<void> turn;
    turn.start();
    m_last = turn.future();
    if (previous.isValid())
        co_await previous;
    const auto outcome = co_await run(std::move(operation));
    turn.finish();
    co_return outcome;
}

QCoro::Task<SecureStorage::StoreOutcome> SecureStorage::run(Operation operation)
{
    const auto promise = std::make_shared<QPromise<StoreOutcome>>();
    promise->start();
    operation(*m_store, [promise](const StoreOutcome& outcome) {
        promise->addResult(outcome);
        promise->finish();
    });
    co_return co_await promise->future();
}

}
