#pragma once

#include "common/result.h"
#include "core/state/container.h"
#include "engine/services.h"

#include <QCoroTask>

#include <QFuture>

#include <optional>

namespace palindorvex {

struct StorageError {
    engine::SecureStore::Error kind = engine::SecureStore::Error::Other;
    QString text;
};

struct SecureStorageOptions {
    /// Also keep the values in memory, and ask the system only for those that are not there.
    bool cache = false;
    /// Read each written value back; a difference only shows in the debug output.
    bool verifyWrites = false;
};

/// The operating system's store for secrets, one operation at a time: a read never overtakes a
/// write that was started before it.
class SecureStorage {
public:
    template <class T> using Outcome = Result<T, StorageError>;
    using Items = QList<std::pair<QString, QString>>;

    explicit SecureStorage(
        std::shared_ptr<engine::SecureStore> store, SecureStorageOptions options = {});

    /// No value when nothing is stored under the key.
    QCoro::Task<Outcome<std::optional<QString>>> read(QString key);
    QCoro::Task<Outcome<Done>> write(QString key, QString value);
    /// In this order, with nothing in between; the first failure ends it.
    QCoro::Task<Outcome<Done>> writeAll(Items items);
    QCoro::Task<Outcome<Done>> remove(QString key);
    /// All of them, whatever fails in between.
    QCoro::Task<Outcome<Done>> removeAll(QStringList keys);

private:
    using StoreOutcome = engine::SecureStore::Outcome;
    using Operation = std::function<void(engine::SecureStore&, engine::SecureStore::Callback)>;
    class Turn;

    /// Comes when every operation that was queued before has ended, well or badly.
    QCoro::Task<std::shared_ptr<Turn>> nextTurn();
    QCoro::Task<StoreOutcome> run(Operation operation);
    QCoro::Task<StoreOutcome> runRead(QString key);
    QCoro::Task<StoreOutcome> runWrite(QString key, QString value);
    QCoro::Task<StoreOutcome> runRemove(QString key);
    QCoro::Task<> verify(QString key, QString value);
    void remember(const QString& key, const std::optional<QString>& value);

    std::shared_ptr<engine::SecureStore> m_store;
    SecureStorageOptions m_options;
    QFuture<void> m_lastTurn;
    /// No value: the key is known to be empty.
    QHash<QString, std::optional<QString>> m_cache;
};

/// Given by the program at start-up, from what the host registered.
inline const Provider<engine::SecureStore> platformSecureStorageProvider {
    "platformSecureStorageProvider", Lifetime::Run,
    [](Container&) -> std::shared_ptr<engine::SecureStore> { return nullptr; }
};

inline const Provider<SecureStorage> secureStorageProvider { "secureStorageProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<SecureStorage>(container.read(platformSecureStorageProvider));
    } };

}
