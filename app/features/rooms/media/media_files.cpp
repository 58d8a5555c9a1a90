#include "features/rooms/media/media_files.h"

#include "core/network/http_client.h"
#include "core/network/transport_error.h"
#include "core/system/documents.h"
#include "core/text/text.h"
#include "features/rooms/media/media_headers.h"

#include <QCryptographicHash>
#include <QDir>
#include <QRegularExpression>
#include <QSaveFile>
#include <QStandardPaths>
#include <QtConcurrent>
#include <QtEndian>

#include <QCoroFuture>

#include <taglib/fileref.h>

namespace palindorvex::rooms {

namespace {

constexpr auto keptFor = 72h;

/// The ending of a file's address, such as ".jpg". Others than letters and digits can't be in it:
/// addresses come from outside, and this becomes part of a path.
QString endingOf(const QUrl& address)
{
    static const QRegularExpression harmless(
        QRegularExpression::anchoredPattern("\\.[A-Za-z0-9]{1,8}"));
    const auto last = address.path().section('/', -1, -1, QString::SectionSkipEmpty);
    const auto dot = last.lastIndexOf('.');
    const auto ending = dot < 0 ? QString() : last.sliced(dot);
    return harmless.match(ending).hasMatch() ? ending : QString();
}

/// Whether this program has loaded the file, or has begun to. Its files have such names as
/// mediaFileName gives, with one more ending while they are loaded, and are read-only after that.
/// Users save files of their own in the same folder, and may name them by a number, too.
bool isLoaded(const QFileInfo& file)
{
    static const QRegularExpression ours(
        QRegularExpression::anchoredPattern("\\d{9,10}(\\.[A-Za-z0-9]{1,8})?(\\.[A-Za-z]{6})?"));
    const auto name = ours.match(file.fileName());
    return name.hasMatch() && (name.hasCaptured(2) || !file.permission(QFile::WriteOwner));
}

QSet<QString> tidied(const QString& folder)
{
    const auto oldest
        = QDateTime::currentDateTime().addMSecs(-std::chrono::milliseconds(keptFor).count());
    QSet<QString> names;
    for (const auto& file : QDir(folder).entryInfoList(QDir::Files | QDir::Hidden)) {
        if (isLoaded(file) && file.lastModified() < oldest)
            removeFile(file.filePath());
        else
            names.insert(file.fileName());
    }
    return names;
}

qint64 soundLengthOf(const QString& path)
{
    const TagLib::FileRef file(QFileInfo(path).filesystemFilePath().c_str());
    const auto* sound = file.audioProperties();
    return sound ? sound->lengthInMilliseconds() : 0;
}

/// Whether a web page came in place of the file, such as the sign-in page of a hotel's network.
bool isWebPage(const HttpResponse& head)
{
    return head.header("Content-Type").value_or("").startsWith("text/html");
}

MediaDownload noRoom()
{
    return { .error = text("فایل روی این دستگاه ذخیره نشد؛ فضای خالی را بررسی کنید.",
                 "The file couldn't be saved on this device. Check the free space.") };
}

}

QString mediaFileName(const QString& address)
{
    const QUrl url(address, QUrl::StrictMode);
    const auto key = url.isValid() ? url.host() + url.path() : address;
    const auto hash = QCryptographicHash::hash(key.toUtf8(), QCryptographicHash::Sha256);
    return QString::number(qFromBigEndian<quint32>(hash.constData())) + endingOf(url);
}

bool isGone(const TransportError& error)
{
    return error.status() == 403 || error.status() == 404 || error.status() == 410;
}

MediaFiles::MediaFiles()
    : m_folder(QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation) + "/chat_media")
{
    m_disk.setMaxThreadCount(1);
}

QCoro::Task<> MediaFiles::tidy()
{
    const Call call(this);
    m_names = co_await QtConcurrent::run(&m_disk, tidied, m_folder);
    touch();
}

QString MediaFiles::find(const QString& address) const
{
    const auto name = mediaFileName(address);
    return m_names.contains(name) ? m_folder + "/" + name : QString();
}

QCoro::Task<qint64> MediaFiles::soundLength(QString address)
{
    const Call call(this);
    co_return co_await QtConcurrent::run(&m_disk, soundLengthOf, find(address));
}

QCoro::Task<MediaDownload> MediaFiles::load(
    QString address, Progress onReceived, CancelToken cancel)
{
    const Call call(this);
    const auto name = mediaFileName(address);
    const auto file = std::make_shared<QSaveFile>(m_folder + "/" + name);
    const bool isOpen = co_await QtConcurrent::run(&m_disk, [file, folder = m_folder] {
        // A damaged file is written over, which a read-only one does not allow.
        QFile::setPermissions(file->fileName(), QFile::ReadOwner | QFile::WriteOwner);
        return QDir().mkpath(folder) && file->open(QIODevice::WriteOnly);
    });
    if (!isOpen)
        co_return noRoom();

    HttpRequest request { .path = address, .headers = mediaHeaders() };
    request.cancel = cancel;
    request.onReceived = std::move(onReceived);
    bool isForeign = false;
    request.onHead = [&](const HttpResponse& head) { isForeign = isWebPage(head); };
    request.onData = [this, file](const QByteArray& data) {
        m_disk.start([file, data] { file->write(data); });
    };
    HttpClient client;
    const auto answer = co_await client.send(std::move(request));

    const bool isComplete = answer && !isForeign && !cancel.isCancelled();
    const bool isWhole = co_await QtConcurrent::run(&m_disk, [file, isComplete] {
        if (!isComplete)
            file->cancelWriting();
        const bool isWritten = file->commit();
        if (isWritten) {
            markAsForeign(file->fileName());
            QFile::setPermissions(file->fileName(), QFile::ReadOwner);
        }
        return isWritten;
    });
    if (isWhole) {
        m_names.insert(name);
        touch();
        co_return MediaDownload { .isWhole = true };
    }
    if (isComplete)
        co_return noRoom();
    const auto error
        = answer ? TransportError { TransportErrorKind::ConnectionError } : answer.error();
    co_return MediaDownload { .isGone = isGone(error),
        .error = mapTransportErrorToFailure(error).message };
}

}
