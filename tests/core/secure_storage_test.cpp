#include "core/storage/secure_storage.h"
#include "harness/stage.h"
#include "harness/test.h"

#include <QLoggingCategory>

using namespace palindorvex;

namespace {

using Error = engine::SecureStore::Error;

/// A secure store that writes slowly, and refuses to overwrite an item.
class StubbornStore : public MemoryStore {
public:
    int reads = 0;

    void read(const QString& key, Callback callback) override
    {
        ++reads;
        MemoryStore::read(key, std::move(callback));
    }
    void write(const QString& key, const QString& value, Callback callback) override
    {
        QTimer::singleShot(50, [this, key, value, callback] {
            if (items.contains(key))
                callback({ Error::AlreadyExists, {}, "already exists" });
            else
                MemoryStore::write(key, value, callback);
        });
    }
};

QString valueOf(const SecureStorage::Outcome<std::optional<QString>>& outcome)
{
    return outcome ? outcome->value_or("none") : "error";
}

QStringList logged;

void keepLog(QtMsgType, const QMessageLogContext&, const QString& message)
{
    logged.append(message);
}

}

class SecureStorageTest : public QObject {
    Q_OBJECT

private Q_SLOTS:
    void readsWhatWasWrittenBefore();
    void goesOnAfterAFailure();
    void remembersWhatItWasAskedTo();
    void neverLogsASecret();
};

void SecureStorageTest::readsWhatWasWrittenBefore()
{
    const auto store = std::make_shared<StubbornStore>();
    SecureStorage storage(store);
    store->items["access_token"] = "old";

    auto written = storage.write("access_token", "new");
    auto read = storage.read("access_token");

    QCOMPARE(valueOf(await(std::move(read))), "new");
    QVERIFY(await(std::move(written)));
    QVERIFY(await(storage.remove("missing")));
}

void SecureStorageTest::goesOnAfterAFailure()
{
    const auto store = std::make_shared<MemoryStore>();
    SecureStorage storage(store);
    store->items["access_token"] = "kept";

    store->error = Error::Other;
    QVERIFY(!await(storage.writeAll({ { "access_token", "new" }, { "user_id", "42" } })));
    QVERIFY(!await(storage.removeAll({ "access_token" })));
    store->error = Error::None;

    QCOMPARE(valueOf(await(storage.read("access_token"))), "kept");
    QCOMPARE(valueOf(await(storage.read("user_id"))), "none");
}

void SecureStorageTest::remembersWhatItWasAskedTo()
{
    const auto store = std::make_shared<StubbornStore>();
    SecureStorage storage(store, { .cache = true });
    std::ignore = await(storage.write("user_id", "42"));
    QCOMPARE(valueOf(await(storage.read("user_id"))), "42");
    std::ignore = await(storage.remove("user_id"));
    QCOMPARE(valueOf(await(storage.read("user_id"))), "none");
    QCOMPARE(store->reads, 0);

    store->error = Error::Other;
    std::ignore = await(storage.removeAll({ "user_id" }));
    QCOMPARE(valueOf(await(storage.read("user_id"))), "error");
}

void SecureStorageTest::neverLogsASecret()
{
    QLoggingCategory::setFilterRules("palindorvex.storage.debug=true");
    const auto previous = qInstallMessageHandler(keepLog);
    SecureStorage storage(std::make_shared<MemoryStore>(), { .verifyWrites = true });
    std::ignore = await(storage.write("access_token", "abcd" + QString(32, 'x') + "wxyz"));
    std::ignore = await(storage.write("user_id", "12345678"));
    std::ignore = await(storage.read("user_id"));
    qInstallMessageHandler(previous);
    QLoggingCategory::setFilterRules({});

    const QStringList details { R"(WRITE key="access_token" value=abcd...wxyz (40 chars))",
        R"(WRITE ✓ key="access_token" verified)", R"(WRITE key="user_id" value=***)",
        R"(WRITE ✓ key="user_id" verified)", R"(READ key="user_id")",
        R"(READ key="user_id" → *** ✓)" };
    QCOMPARE(logged, logsDetails ? details : QStringList());
}

PALINDORVEX_TEST(SecureStorageTest)
#include "secure_storage_test.moc"
