#include "engine/plugins.h"
#include "engine/services.h"

#include <QCoreApplication>
#include <QSettings>

#include <qt6keychain/keychain.h>

namespace palindorvex::plugins {

namespace {

using engine::SecureStore;

#ifdef Q_OS_LINUX
// Where no key ring runs, the bus that leads to it fails in many ways.
constexpr auto otherError = SecureStore::Error::Unavailable;
#else
constexpr auto otherError = SecureStore::Error::Other;
#endif

SecureStore::Outcome outcomeOf(const QKeychain::Job& job)
{
    switch (job.error()) {
    case QKeychain::NoError:
        return {};
    case QKeychain::EntryNotFound:
        return { SecureStore::Error::NotFound, {}, {} };
    case QKeychain::NoBackendAvailable:
        return { SecureStore::Error::Unavailable, {}, job.errorString() };
    default:
        break;
    }
    // Only the words tell that a store refuses to write over an item.
    if (job.errorString().contains("already exists"))
        return { SecureStore::Error::AlreadyExists, {}, job.errorString() };
    return { job.error() == QKeychain::OtherError ? otherError : SecureStore::Error::Other, {},
        job.errorString() };
}

/// The system's key ring. It can't list its entries, so their names (never their values) are kept
/// in the settings, for the removal of all.
class KeyRing : public SecureStore {
public:
    void read(const QString& key, Callback callback) override
    {
        auto* job = start(new QKeychain::ReadPasswordJob(service), key);
        QObject::connect(job, &QKeychain::Job::finished, [job, callback] {
            auto outcome = outcomeOf(*job);
            outcome.value = job->textData();
            callback(outcome);
        });
    }

    void write(const QString& key, const QString& value, Callback callback) override
    {
        rememberKey(key);
        auto* job = start(new QKeychain::WritePasswordJob(service), key);
        job->setTextData(value);
        report(job, callback);
    }

    void remove(const QString& key, Callback callback) override
    {
        report(start(new QKeychain::DeletePasswordJob(service), key), callback);
    }

    void removeAll(Callback callback) override
    {
        const auto keys = names().value(keysSetting).toStringList();
        if (keys.isEmpty()) {
            callback({});
            return;
        }
        struct Round {
            qsizetype left;
            Outcome worst;
        };
        auto round = std::make_shared<Round>(Round { keys.size(), {} });
        for (const auto& key : keys) {
            remove(key, [round, callback](const Outcome& outcome) {
                if (outcome.error != Error::None && outcome.error != Error::NotFound)
                    round->worst = outcome;
                if (--round->left > 0)
                    return;
                if (round->worst.error == Error::None)
                    names().remove(keysSetting);
                callback(round->worst);
            });
        }
    }

private:
    static constexpr auto service = "palindorvex";
    static constexpr auto keysSetting = "keys";

    /// Apart from the preferences, which a sign-out clears.
    static QSettings names() { return QSettings(QCoreApplication::organizationName(), "key_ring"); }

    template <class Job> static Job* start(Job* job, const QString& key)
    {
        job->setKey(key);
        job->setInsecureFallback(false);
        job->start();
        return job;
    }

    static void report(QKeychain::Job* job, const Callback& callback)
    {
        QObject::connect(
            job, &QKeychain::Job::finished, [job, callback] { callback(outcomeOf(*job)); });
    }

    static void rememberKey(const QString& key)
    {
        auto settings = names();
        auto keys = settings.value(keysSetting).toStringList();
        if (!keys.contains(key))
            settings.setValue(keysSetting, keys << key);
    }
};

}

void registerSecureStorage(engine::PluginRegistrar* registrar)
{
    registrar->services.add<SecureStore>(std::make_shared<KeyRing>());
}

}
