#include "engine/plugins.h"
#include "engine/services.h"

#include <qt6keychain/keychain.h>

namespace palindorvex::plugins {

namespace {

using engine::SecureStore;

#ifdef Q_OS_LINUX
// On Linux without a key ring, the connection to it fails in many different ways.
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
    // That a system refuses to write over a value can only be told by the words of its error.
    if (job.errorString().contains("already exists"))
        return { SecureStore::Error::AlreadyExists, {}, job.errorString() };
    return { job.error() == QKeychain::OtherError ? otherError : SecureStore::Error::Other, {},
        job.errorString() };
}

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
        auto* job = start(new QKeychain::WritePasswordJob(service), key);
        job->setTextData(value);
        report(job, callback);
    }

    void remove(const QString& key, Callback callback) override
    {
        report(start(new QKeychain::DeletePasswordJob(service), key), callback);
    }

private:
    static constexpr auto service = "palindorvex";
#ifdef Q_OS_WIN
    // Windows keeps the passwords of all programs side by side, and QtKeychain names them there by
    // their key alone.
    static constexpr auto keyStart = "palindorvex/";
#else
    static constexpr auto keyStart = "";
#endif

    template <class Job> static Job* start(Job* job, const QString& key)
    {
        job->setKey(keyStart + key);
        job->setInsecureFallback(false);
        job->start();
        return job;
    }

    static void report(QKeychain::Job* job, const Callback& callback)
    {
        QObject::connect(
            job, &QKeychain::Job::finished, [job, callback] { callback(outcomeOf(*job)); });
    }
};

}

void registerSecureStorage(engine::PluginRegistrar* registrar)
{
    registrar->services.add<SecureStore>(std::make_shared<KeyRing>());
}

}
