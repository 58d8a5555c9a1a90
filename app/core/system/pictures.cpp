#include "core/system/pictures.h"

#include "core/network/http_client.h"

#include <QBuffer>
#include <QCache>
#include <QImageReader>
#include <QMutex>
#include <QNetworkAccessManager>
#include <QNetworkDiskCache>
#include <QNetworkReply>
#include <QQmlEngine>
#include <QQmlError>
#include <QQmlNetworkAccessManagerFactory>
#include <QRegularExpression>
#include <QStandardPaths>
#include <QUrlQuery>
#include <QtEndian>

namespace palindorvex {

namespace {

constexpr qint64 maximumSize = 300 << 20;
/// For how many days a picture is kept when the service doesn't say.
constexpr int usualDays = 7;
/// The service takes files of 50 MB. A server that never stops sending would fill the memory.
constexpr qint64 mostBytes = 64 << 20;
constexpr auto keyItem = "key";

/// The service signs the addresses of its files anew in each answer, and the old ones run out. A
/// picture keeps the address under which it was first shown, since Qt would load it again under
/// another one, and the page would blink. Its file is loaded from the latest address.
class SignedAddresses {
public:
    /// The address under which the picture is shown to which this one leads.
    QUrl shown(const QUrl& address)
    {
        const QMutexLocker lock(&m_mutex);
        auto* known = m_known.object(address.fragment());
        if (!known)
            m_known.insert(address.fragment(), known = new Known { address, address });
        // A page may pass on the address that it got here, which is no later one.
        if (address != known->shown)
            known->latest = address;
        return known->shown;
    }

    QUrl latest(const QUrl& shown)
    {
        const QMutexLocker lock(&m_mutex);
        const auto* known = m_known.object(shown.fragment());
        return known ? known->latest : shown;
    }

    /// Notes that the picture doesn't load from this address, so that the next one counts as new
    /// and Qt tries again. Returns false when a later one is already there.
    bool giveUp(const QUrl& address)
    {
        const QMutexLocker lock(&m_mutex);
        const auto* known = m_known.object(address.fragment());
        if (known && known->latest != address)
            return false;
        m_known.remove(address.fragment());
        return true;
    }

    void clear()
    {
        const QMutexLocker lock(&m_mutex);
        m_known.clear();
    }

private:
    struct Known {
        QUrl shown;
        QUrl latest;
    };

    /// Qt loads most pictures in a thread of its own.
    QMutex m_mutex;
    /// By the notes of withNotes(): all addresses of one picture have the same.
    QCache<QString, Known> m_known { 5000 };
};

SignedAddresses& signedAddresses()
{
    static SignedAddresses addresses;
    return addresses;
}

/// The address for an Image. The key and the headers travel in its fragment, which never leaves
/// this program.
QUrl withNotes(const QString& address, const QString& cacheKey, const QVariantMap& headers)
{
    QUrlQuery notes;
    notes.addQueryItem(keyItem, QString::fromLatin1(QUrl::toPercentEncoding(cacheKey)));
    for (auto header = headers.begin(); header != headers.end(); ++header) {
        notes.addQueryItem(QString::fromLatin1(QUrl::toPercentEncoding(header.key())),
            QString::fromLatin1(QUrl::toPercentEncoding(header->toString())));
    }
    QUrl url(address);
    if (url.isEmpty())
        return {};
    url.setFragment(notes.toString(QUrl::FullyEncoded), QUrl::StrictMode);
    return signedAddresses().shown(url);
}

/// Stores pictures on this device under a key instead of their address, which changes with each
/// answer.
class PictureCache : public QNetworkDiskCache {
public:
    PictureCache()
    {
        setCacheDirectory(
            QStandardPaths::writableLocation(QStandardPaths::CacheLocation) + "/pictures");
        setMaximumCacheSize(maximumSize);
    }

    void setKey(const QUrl& address, const QString& key)
    {
        QUrl file;
        file.setScheme("picture");
        file.setPath(key);
        m_files.insert(address, new QUrl(file));
    }

    QNetworkCacheMetaData metaData(const QUrl& url) override
    {
        return QNetworkDiskCache::metaData(fileOf(url));
    }
    QIODevice* data(const QUrl& url) override { return QNetworkDiskCache::data(fileOf(url)); }
    bool remove(const QUrl& url) override { return QNetworkDiskCache::remove(fileOf(url)); }
    QIODevice* prepare(const QNetworkCacheMetaData& metaData) override
    {
        return QNetworkDiskCache::prepare(filed(metaData));
    }
    void updateMetaData(const QNetworkCacheMetaData& metaData) override
    {
        QNetworkDiskCache::updateMetaData(filed(metaData));
    }

private:
    QUrl fileOf(const QUrl& address) const
    {
        const auto* file = m_files.object(address);
        return file ? *file : address;
    }

    QNetworkCacheMetaData filed(QNetworkCacheMetaData metaData) const
    {
        metaData.setUrl(fileOf(metaData.url()));
        if (!metaData.expirationDate().isValid())
            metaData.setExpirationDate(QDateTime::currentDateTimeUtc().addDays(usualDays));
        return metaData;
    }

    /// The keys of the latest addresses: each answer of the service signs them anew.
    QCache<QUrl, QUrl> m_files { 1000 };
};

/// How many pixels a picture has when Qt unpacks it.
qint64 pixelsOf(const QImageReader& picture, const QByteArray& file)
{
    auto size = picture.size();
    if (picture.format() == "gif" && file.size() > 10) {
        // Qt tells the size of a GIF's first frame, but unpacks its whole screen, whose width and
        // height stand here.
        size = size.expandedTo({ qFromLittleEndian<quint16>(file.constData() + 6),
            qFromLittleEndian<quint16>(file.constData() + 8) });
    }
    return qint64(size.width()) * size.height();
}

/// Whether Qt may draw the file. A stranger's may do harm: an SVG names files of this computer and
/// its network, which Qt would open, and others take gigabytes although they have a few bytes.
bool isHarmless(const QByteArray& file)
{
    static const QList<QByteArray> formats { "jpeg", "png", "gif", "webp", "bmp", "tiff", "ico" };
    QBuffer device;
    device.setData(file);
    device.open(QIODevice::ReadOnly);
    const QImageReader picture(&device);
    const auto format = picture.format();
    if (!formats.contains(format))
        return false;
    // Qt unpacks each frame of a moving picture in the thread of the window: 4K has to do. A JPEG
    // is made smaller while it is unpacked, so that a phone's largest photos cost little.
    const bool moves = picture.supportsAnimation() && picture.imageCount() > 1;
    const qint64 most = moves ? 10'000'000 : format == "jpeg" ? 250'000'000 : 64'000'000;
    return pixelsOf(picture, file) <= most;
}

/// A picture on its way, in the form that Qt Quick wants. The one HTTP client loads it.
class PictureReply : public QNetworkReply {
public:
    PictureReply(HttpClient& client, PictureCache& cache, const QUrl& address, QObject* parent)
        : QNetworkReply(parent)
    {
        setUrl(address);
        setOperation(QNetworkAccessManager::GetOperation);
        open(ReadOnly);
        load(client, cache);
    }
    ~PictureReply() override { m_cancel.cancel(); }

    void abort() override { m_cancel.cancel(); }
    void close() override { m_cancel.cancel(); }
    // Qt reads moving pictures from their place in the file: stickers, which are WebP, not at all
    // otherwise.
    bool isSequential() const override { return false; }
    qint64 size() const override { return m_picture.size(); }

protected:
    qint64 readData(char* data, qint64 size) override
    {
        const auto count = std::min<qint64>(size, m_picture.size() - pos());
        std::copy_n(m_picture.cbegin() + pos(), count, data);
        return count;
    }

private:
    QCoro::Task<> load(HttpClient& client, PictureCache& cache)
    {
        const QPointer self(this);
        HttpRequest request;
        QString key;
        const QUrlQuery notes(url().fragment(QUrl::FullyEncoded));
        for (const auto& [name, value] : notes.queryItems(QUrl::FullyDecoded)) {
            if (name == keyItem)
                key = value;
            else
                request.headers.append({ name.toUtf8(), value.toUtf8() });
        }
        request.cancel = m_cancel;
        request.onReceived = [this](qint64 done, qint64 total) {
            Q_EMIT downloadProgress(done, total);
            if (done > mostBytes)
                m_cancel.cancel();
        };
        QUrl address;
        do {
            address = signedAddresses().latest(url());
            const auto file = address.adjusted(QUrl::RemoveFragment);
            cache.setKey(file, key);
            request.path = file.toString(QUrl::FullyEncoded);
            const auto answer = co_await client.send(request);
            if (!self)
                co_return;
            if (answer && isHarmless(answer->body))
                m_picture = answer->body;
            else if (answer)
                cache.remove(file); // It may be the page of a network that wants a sign-in first.
        } while (
            m_picture.isEmpty() && !m_cancel.isCancelled() && !signedAddresses().giveUp(address));
        if (m_picture.isEmpty())
            setError(UnknownNetworkError, "no picture that may be drawn");
        setFinished(true);
        Q_EMIT finished();
    }

    const CancelToken m_cancel;
    QByteArray m_picture;
};

class PictureAccess : public QNetworkAccessManager {
public:
    using QNetworkAccessManager::QNetworkAccessManager;

protected:
    QNetworkReply* createRequest(
        Operation operation, const QNetworkRequest& request, QIODevice* data) override
    {
        if (!request.url().scheme().startsWith("http"))
            return QNetworkAccessManager::createRequest(operation, request, data);
        return new PictureReply(m_client, m_cache, request.url(), this);
    }

private:
    PictureCache m_cache;
    HttpClient m_client { m_cache };
};

/// Whether the warning only tells that a picture from the network did not load, which the page
/// shows by itself.
bool isPictureFailure(const QQmlError& warning)
{
    static const QRegularExpression failure("^QML \\w*Image: (?!.*(qrc:|image:))");
    return failure.match(warning.description()).hasMatch();
}

/// Logs the engine's warnings, without those of pictures, among which nobody would see a fault of
/// ours.
void writeWarnings(QQmlEngine& engine)
{
    engine.setOutputWarningsToStandardError(false);
    QObject::connect(&engine, &QQmlEngine::warnings, &engine, [](const QList<QQmlError>& warnings) {
        for (const auto& warning : warnings) {
            if (!isPictureFailure(warning))
                QMessageLogger(qPrintable(warning.url().toString()), warning.line(), nullptr)
                    .warning("%s", qPrintable(warning.toString()));
        }
    });
}

/// Gives the QML engine an access to the network for each of its threads.
class PictureNetwork : public QQmlNetworkAccessManagerFactory {
public:
    QNetworkAccessManager* create(QObject* parent) override { return new PictureAccess(parent); }
};

}

QString mediaCacheKey(const QString& address)
{
    // QML decodes the letters of some addresses, and notes of ours may stand behind them.
    return QUrl(address).toString(QUrl::FullyEncoded | QUrl::RemoveQuery | QUrl::RemoveFragment);
}

QUrl Pictures::stored(const QString& address, const QString& cacheKey)
{
    // People outside choose these addresses: none may lead to files of this computer or its
    // network.
    const auto scheme = QUrl(address).scheme();
    if (scheme != "http" && scheme != "https")
        return {};
    return withNotes(address, cacheKey.isEmpty() ? mediaCacheKey(address) : cacheKey, {});
}

QUrl Pictures::media(const QString& address, const QVariantMap& headers)
{
    // Windows signs in to the computer of a shared folder: no address from outside may choose one.
    // Windows also reads a backslash like a slash.
    if (QUrl(address).toLocalFile().replace('\\', '/').startsWith("//"))
        return {};
    return withNotes(address, mediaCacheKey(address), headers);
}

void Pictures::serve(QQmlEngine& engine)
{
    static PictureNetwork network;
    engine.setNetworkAccessManagerFactory(&network);
    writeWarnings(engine);
    // The limit is in megabytes. A phone's photo takes up to 800 unpacked, and Qt refuses more than
    // 128.
    QImageReader::setAllocationLimit(1024);
}

void Pictures::clear()
{
    PictureCache().clear();
    signedAddresses().clear();
}

}
