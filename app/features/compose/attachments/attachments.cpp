#include "features/compose/attachments/attachments.h"

#include "core/design/toasts.h"
#include "core/system/native_services.h"
#include "core/text/text.h"
#include "features/message/sending/send_rules.h"

#include <QCoroFuture>
#include <QFileInfo>
#include <QPromise>
#include <QUuid>
#include <QtConcurrent>

namespace palindorvex::compose {

namespace {

using File = Attachments::File;

AlbumFile albumFile(const File& file)
{
    return { .id = QUuid::createUuid().toString(QUuid::WithoutBraces),
        .name = file.name,
        .bytes = file.bytes };
}

QFuture<QStringList> choosePaths(engine::FileSelector& selector)
{
    const auto chosen = std::make_shared<QPromise<QStringList>>();
    chosen->start();
    selector.open(text("افزودن فایل", "Add file"),
        { text("فایل‌ها", "Files"), compose::acceptedExtensions() }, true,
        [chosen](QStringList paths) {
            chosen->addResult(paths);
            chosen->finish();
        });
    return chosen->future();
}

/// Without those that are too large or can't be read.
QList<File> readFiles(const QStringList& paths)
{
    QList<File> files;
    for (const auto& path : paths) {
        QFile file(path);
        if (file.size() > message::largestAttachment || !file.open(QIODevice::ReadOnly))
            continue;
        const auto bytes = file.readAll();
        if (file.error() == QFile::NoError)
            files.append({ bytes, QFileInfo(path).fileName() });
    }
    return files;
}

}

Attachments::Attachments(Container& container)
    : m_messages(container.read(message::messageControllerProvider))
    , m_selector(container.read(fileSelectorProvider))
{
}

void Attachments::onDispose()
{
    // A call that still runs keeps this object alive, which must not keep the upload.
    m_messages.reset();
}

void Attachments::setForceDocument(bool forceDocument)
{
    m_forceDocument = forceDocument;
    touch();
}

bool Attachments::isUploaded() const { return m_media && m_messages->state().media == m_media; }

bool Attachments::isAlbumUploading() const
{
    return std::ranges::any_of(m_album, &AlbumFile::uploading);
}

bool Attachments::hasAlbumFailed() const
{
    return std::ranges::any_of(m_album, &AlbumFile::isError);
}

qint64 Attachments::totalBytes() const
{
    qint64 total = m_file.bytes.size();
    for (const auto& file : m_album)
        total += file.bytes.size();
    return total;
}

QStringList Attachments::formats() const
{
    if (hasFile())
        return { message::instagramMediaFormat({}, m_file.name) };
    QStringList formats;
    for (const auto& file : m_album)
        formats.append(message::instagramMediaFormat(file.type(), file.name));
    return formats;
}

QList<message::AlbumItem> Attachments::albumItems() const
{
    QList<message::AlbumItem> items;
    for (const auto& file : m_album)
        items.append({ file.mediaId, file.type() });
    return items;
}

// Adding

QCoro::Task<> Attachments::pick()
{
    const Call call(this);
    const auto paths = co_await choosePaths(*m_selector);
    if (call.isOver() || paths.isEmpty())
        co_return;
    const auto pick = m_picks.take();
    m_isReading = true;
    touch();
    const auto files = co_await QtConcurrent::run(readFiles, paths);
    if (call.isOver() || !m_picks.isNewest(pick))
        co_return;
    m_isReading = false;
    touch();
    if (files.isEmpty())
        failedDialog(text("حجم فایل نباید بیشتر از ۵۰ مگابایت باشد.", "Files can be up to 50 MB."));
    else if (files.size() < paths.size())
        Q_EMIT leftOut(text(
            "بعضی فایل‌ها بیشتر از ۵۰ مگابایت بودن و اضافه نشدن.",
            "Some files were over 50 MB and were skipped."));
    attach(files);
}

void Attachments::drop(const QVariantList& files)
{
    QList<File> accepted;
    for (const auto& dropped : files) {
        const auto file = dropped.toMap();
        if (compose::acceptedExtensions().contains(compose::extensionOf(file["name"].toString())))
            accepted.append({ file["bytes"].toByteArray(), file["name"].toString() });
    }
    if (accepted.size() < files.size())
        failedDialog(text("فایل انتخاب‌شده مجاز نیست",
            "The selected file is not allowed"));
    attach(accepted);
}

void Attachments::attach(const QList<File>& files)
{
    if (files.isEmpty())
        return;
    if (files.size() == 1) {
        attachOne(files.first());
        return;
    }
    clear();
    for (const auto& file : files)
        m_album.append(albumFile(file));
    uploadAlbum();
}

QCoro::Task<> Attachments::attachOne(File file)
{
    const Call call(this);
    clear();
    m_file = file;
    const auto media = co_await m_messages->upload(file.bytes, file.name);
    // A late answer may be that for an earlier file.
    if (call.isOver() || !media || m_messages->state().media != *media)
        co_return;
    m_media = *media;
    touch();
}

QCoro::Task<> Attachments::uploadAlbum()
{
    if (!m_albumUpload.isEmpty())
        co_return;
    const Call call(this);
    // Files may come, go and move while one of them is on its way.
    while (true) {
        const auto next = std::ranges::find_if(m_album, &AlbumFile::uploading);
        if (next == m_album.end())
            break;
        m_albumUpload = next->id;
        const auto media = co_await m_messages->upload(next->bytes, next->name);
        if (call.isOver())
            co_return;
        if (auto* file = findAlbumFile(m_albumUpload)) {
            file->uploading = false;
            file->mediaId = media ? media->id : 0;
            file->isError = !file->mediaId;
            touch();
        }
    }
    m_albumUpload.clear();
}

void Attachments::uploadAgain()
{
    if (hasFile()) {
        replaceFile(File(m_file));
        return;
    }
    for (auto& file : m_album) {
        file.uploading |= file.isError;
        file.isError = false;
    }
    touch();
    uploadAlbum();
}

void Attachments::reclaimPlace()
{
    if (m_media)
        m_messages->setMedia(*m_media);
}

// Taking away

void Attachments::removeAlbumFile(int index)
{
    endUploadOf(m_album.takeAt(index).id);
    if (m_album.size() == 1)
        attachOne({ m_album.first().bytes, m_album.first().name });
    touch();
}

void Attachments::endUploadOf(const QString& id)
{
    if (id == m_albumUpload)
        m_messages->restartMedia();
}

void Attachments::clear()
{
    m_picks.invalidate();
    m_isReading = false;
    m_file = {};
    m_media.reset();
    m_album.clear();
    m_forceDocument = false;
    m_messages->restartMedia();
    touch();
}

// Editing

void Attachments::editAlbumFile(int index)
{
    const auto& file = m_album.at(index);
    edit({ file.bytes, file.name }, file.id);
}

QCoro::Task<> Attachments::edit(File file, QString albumFileId)
{
    const Call call(this);
    const auto edited = co_await openImageEditor(m_imageEditing, file.bytes, file.name);
    if (call.isOver() || !edited)
        co_return;
    const File picture { edited->bytes, edited->name };
    if (!albumFileId.isEmpty())
        replaceAlbumFile(albumFileId, picture);
    else if (m_file.bytes.isSharedWith(file.bytes))
        replaceFile(picture);
}

void Attachments::replaceFile(const File& picture)
{
    const bool forceDocument = m_forceDocument;
    attachOne(picture);
    m_forceDocument = forceDocument;
}

void Attachments::replaceAlbumFile(const QString& id, const File& picture)
{
    auto* file = findAlbumFile(id);
    if (!file)
        return;
    *file = albumFile(picture);
    endUploadOf(id);
    touch();
    uploadAlbum();
}

AlbumFile* Attachments::findAlbumFile(const QString& id)
{
    const auto found = std::ranges::find(m_album, id, &AlbumFile::id);
    return found == m_album.end() ? nullptr : &*found;
}

}
