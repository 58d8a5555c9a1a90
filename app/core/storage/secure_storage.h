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

/// The operating system's store for secrets, one operation at a time: a read never overtakes a write
/// that was started before it.
class SecureStorage {
public:
    template <class T>
    using Outcome = Result<T, StorageError>;

    explicit SecureStorage(std::shared_ptr<engine::SecureStore> store);

    /// No value when nothing is stored under the key.
    QCoro::Task<Outcome<std::optional<QString>>> read(QString key);
    QCoro::Task<Outcome<Done>> write(QString key, QString value);
    QCoro::Task<Outcome<Done>> remove(QString key);
    QCoro::Task<Outcome<Done>> removeAll();

private:
    using StoreOutcome = engine::SecureStore::Outcome;
    using Operation = std::function<void(engine::SecureStore&, engine::SecureStore::Callback)>;

    QCoro::Task<StoreOutcome> inTurn(Operation operation);
    QCoro::Task<StoreOutcome> run(Operation operation);

    std::shared_ptr<engine::SecureStore> m_store;
    /// Ends when the operation queued last has ended, well or badly.
    QFuture<void> m_last;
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
