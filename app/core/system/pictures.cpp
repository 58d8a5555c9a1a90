#include "core/system/pictures.h"

#include "core/network/http_client.h"

#include <QBuffer>
#include <QCache>
#include <QImageReader>
#include <QNetworkAccessManager>
#include <QNetworkDiskCache>
#include <QNetworkReply>
#include <QQmlEngine>
#include <QQmlError>
#include <QQmlNetworkAccessManagerFactory>
#include <QRegularExpression>
#include <QStandardPaths>
#include <QUrlQuery>

namespace palindorvex {

namespace {

constexpr qint64 maximumSize = 300 << 20;
/// For how many days a picture is kept when the service doesn't say.
constexpr int usualDays = 7;
constexpr auto keyItem = "key";

// The key and the headers travel in the address's fragment, which never leaves this program.
QUrl withNotes(const QString& address, const QString& cacheKey, const QVariantMap& headers)
{
    QUrlQuery notes;
    notes.addQueryItem(keyItem, QString::fromLatin1(QUrl::toPercentEncoding(cacheKey)));
    for (auto header = headers.begin(); header != headers.end(); ++header) {
        notes.addQueryItem(QString::fromLatin1(QUrl::toPercentEncoding(header.key())),
            QString::fromLatin1(QUrl::toPercentEncoding(header->toString())));
    }
    QUrl url(address);
    if (url.isValid() && !url.isEmpty())
        url.setFragment(notes.toString(QUrl::FullyEncoded), QUrl::StrictMode);
    return url;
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

/// Whether Qt may draw the file. Other formats may do harm: an SVG names files of this computer and
/// its network, which Qt would open, and a small MNG takes gigabytes. So does a large picture that
/// may move, which is unpacked as a whole, in the thread of the window.
bool isHarmless(const QByteArray& file)
{
    static const QList<QByteArray> formats { "jpeg", "png", "gif", "webp", "bmp", "tiff", "ico" };
    constexpr qint64 mostPixels = 25'000'000;
    QBuffer device;
    device.setData(file);
    device.open(QIODevice::ReadOnly);
    const QImageReader picture(&device);
    const auto format = picture.format();
    const auto size = picture.size();
    const bool mayMove = format == "gif" || format == "webp";
    return formats.contains(format)
        && !(mayMove && qint64(size.width()) * size.height() > mostPixels);
}

/// A picture on its way, in the form that Qt Quick wants. The one HTTP client loads it.
class PictureReply : public QNetworkReply {
public:
    PictureReply(HttpClient& client, const QUrl& address, Headers headers, QObject* parent)
        : QNetworkReply(parent)
    {
        setUrl(address);
        setOperation(QNetworkAccessManager::GetOperation);
        open(ReadOnly);
        load(client, std::move(headers));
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
    QCoro::Task<> load(HttpClient& client, Headers headers)
    {
        const QPointer self(this);
        HttpRequest request { .path = url().toString(QUrl::FullyEncoded) };
        request.headers = std::move(headers);
        // Pictures may wait long for each other. On a dead line, the client tries three times, for
        // 50 s in all.
        request.timeouts = { .connect = 5min, .receive = 20s };
        request.cancel = m_cancel;
        request.onReceived
            = [this](qint64 done, qint64 total) { Q_EMIT downloadProgress(done, total); };
        const auto answer = co_await client.send(std::move(request));
        if (!self)
            co_return;
        if (answer && isHarmless(answer->body))
            m_picture = answer->body;
        else
            setError(UnknownNetworkError, answer ? "not to be drawn" : answer.error().cause);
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
        auto address = request.url();
        if (!address.scheme().startsWith("http"))
            return QNetworkAccessManager::createRequest(operation, request, data);
        const QUrlQuery notes(address.fragment(QUrl::FullyEncoded));
        address.setFragment({});
        Headers headers;
        for (const auto& [name, value] : notes.queryItems(QUrl::FullyDecoded)) {
            if (name == keyItem)
                m_cache.setKey(address, value);
            else
                headers.append({ name.toUtf8(), value.toUtf8() });
        }
        return new PictureReply(m_client, address, std::move(headers), this);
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
    return QUrl(address).toString(
        QUrl::FullyEncoded | QUrl::RemoveQuery | QUrl::RemoveFragment);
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

void Pictures::clear() { PictureCache().clear(); }

}
