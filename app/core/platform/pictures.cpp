#include "core/platform/pictures.h"

#include <QNetworkAccessManager>
#include <QNetworkDiskCache>
#include <QQmlEngine>
#include <QQmlNetworkAccessManagerFactory>
#include <QStandardPaths>
#include <QUrlQuery>

namespace palindorvex {

namespace {

constexpr qint64 maximumSize = 300 << 20;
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

QUrlQuery notesOf(const QUrl& url)
{
    return QUrlQuery(url.fragment(QUrl::FullyEncoded));
}

/// Files pictures under their own key instead of their address.
class PictureCache : public QNetworkDiskCache {
public:
    explicit PictureCache(QObject* parent = nullptr)
        : QNetworkDiskCache(parent)
    {
        setCacheDirectory(
            QStandardPaths::writableLocation(QStandardPaths::CacheLocation) + "/pictures");
        setMaximumCacheSize(maximumSize);
    }

    QNetworkCacheMetaData metaData(const QUrl& url) override
    {
        return QNetworkDiskCache::metaData(keyOf(url));
    }
    QIODevice* data(const QUrl& url) override { return QNetworkDiskCache::data(keyOf(url)); }
    bool remove(const QUrl& url) override { return QNetworkDiskCache::remove(keyOf(url)); }
    QIODevice* prepare(const QNetworkCacheMetaData& metaData) override
    {
        return QNetworkDiskCache::prepare(filed(metaData));
    }
    void updateMetaData(const QNetworkCacheMetaData& metaData) override
    {
        QNetworkDiskCache::updateMetaData(filed(metaData));
    }

private:
    static QUrl keyOf(const QUrl& url)
    {
        const auto key = notesOf(url).queryItemValue(keyItem, QUrl::FullyDecoded);
        if (key.isEmpty())
            return url;
        QUrl file;
        file.setScheme("picture");
        file.setPath(key);
        return file;
    }
    static QNetworkCacheMetaData filed(QNetworkCacheMetaData metaData)
    {
        metaData.setUrl(keyOf(metaData.url()));
        return metaData;
    }
};

class PictureAccess : public QNetworkAccessManager {
public:
    using QNetworkAccessManager::QNetworkAccessManager;

protected:
    QNetworkReply* createRequest(
        Operation operation, const QNetworkRequest& original, QIODevice* data) override
    {
        auto request = original;
        // A picture never changes under its key: what is here is right, however old.
        request.setAttribute(QNetworkRequest::CacheLoadControlAttribute, QNetworkRequest::PreferCache);
        for (const auto& [name, value] : notesOf(request.url()).queryItems(QUrl::FullyDecoded)) {
            if (name != keyItem)
                request.setRawHeader(name.toUtf8(), value.toUtf8());
        }
        return QNetworkAccessManager::createRequest(operation, request, data);
    }
};

/// The engine asks for one in each of its threads.
class PictureNetwork : public QQmlNetworkAccessManagerFactory {
public:
    QNetworkAccessManager* create(QObject* parent) override
    {
        auto* access = new PictureAccess(parent);
        access->setCache(new PictureCache(access));
        return access;
    }
};

}

QString mediaCacheKey(const QString& address)
{
    return address.section('?', 0, 0);
}

QUrl Pictures::stored(const QString& address, const QString& cacheKey)
{
    return withNotes(address, cacheKey.isEmpty() ? mediaCacheKey(address) : cacheKey, {});
}

QUrl Pictures::media(const QString& address, const QVariantMap& headers)
{
    return withNotes(address, mediaCacheKey(address), headers);
}

void Pictures::serve(QQmlEngine& engine)
{
    static PictureNetwork network;
    engine.setNetworkAccessManagerFactory(&network);
}

void Pictures::clear()
{
    PictureCache().clear();
}

}
