#pragma once

#include "common/result.h"
#include "core/system/native_services.h"

#include <QCoroTask>

#include <QFuture>

#include <optional>

namespace palindorvex {

struct StorageError {
    engine::SecureStore::Error kind = engine::SecureStore::Error::Other;
    QString text;
};

struct SecureStorageOptions {
    /// Keeps the values in memory too, and asks the system only for those that are not there.
    bool cache = false;
    /// Reads each written value back. A difference only shows in the debug output.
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

    /// Gives the value under the key, or none when nothing is stored there.
    QCoro::Task<Outcome<std::optional<QString>>> read(QString key);
    QCoro::Task<Outcome<Done>> write(QString key, QString value);
    /// Writes all items in this order, with no other operation in between. The first failure ends
    /// it.
    QCoro::Task<Outcome<Done>> writeAll(Items items);
    QCoro::Task<Outcome<Done>> remove(QString key);
    /// Removes all these keys, even when some of them fail.
    QCoro::Task<Outcome<Done>> removeAll(QStringList keys);

private:
    using StoreOutcome = engine::SecureStore::Outcome;
    using Operation = std::function<void(engine::SecureStore&, engine::SecureStore::Callback)>;
    class Turn;

    /// Waits until every operation that was started before has ended, well or badly.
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
    /// The values that are known by now; none for a key under which nothing is stored.
    QHash<QString, std::optional<QString>> m_cache;
};

inline const Provider<SecureStorage> secureStorageProvider { "secureStorageProvider", Lifetime::Run,
    [](Container& container) {
        return std::make_shared<SecureStorage>(container.read(platformSecureStorageProvider));
    } };

}
