#include "features/compose/attachments/attachments.h"

#include "core/design/toasts.h"
#include "core/state/operations.h"
#include "core/system/file_choice.h"
#include "core/text/text.h"

#include <QCoroFuture>
#include <QFileInfo>
#include <QUuid>
#include <QtConcurrent>

namespace palindorvex::compose {

namespace {

using File = Attachments::File;

AlbumFile albumFile(const File& file)
{
    return { .id = QUuid::createUuid().toString(QUuid::WithoutBraces),
        .name = file.name,
        .bytes = file.bytes,
        .kind = file.kind };
}

struct ReadFiles {
    QList<File> files;
    bool hasTooLarge = false;
    /// Whether some file can't be read: another program may hold it.
    bool hasUnreadable = false;
};

/// Reads the picked files, and leaves out those that are too large or can't be read.
ReadFiles readFiles(const QStringList& paths)
{
    ReadFiles read;
    for (const auto& path : paths) {
        QFile file(path);
        if (file.size() > message::largestAttachment) {
            read.hasTooLarge = true;
            continue;
        }
        const auto bytes = file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
        if (file.error() == QFile::NoError)
            read.files.append({ bytes, QFileInfo(path).fileName() });
        else
            read.hasUnreadable = true;
    }
    return read;
}

}

Attachments::Attachments(Container& container)
    : m_media(container.read(media::mediaServiceProvider))
    , m_selector(container.read(fileSelectorProvider))
{
}

void Attachments::setForceDocument(bool forceDocument)
{
    m_forceDocument = forceDocument;
    touch();
}

bool Attachments::isUploading() const
{
    return std::ranges::any_of(m_files, &AlbumFile::uploading);
}

bool Attachments::hasFailed() const { return std::ranges::any_of(m_files, &AlbumFile::isError); }

qint64 Attachments::totalBytes() const
{
    qint64 total = 0;
    for (const auto& file : m_files)
        total += file.size();
    return total;
}

QStringList Attachments::formats() const
{
    QStringList formats;
    for (const auto& file : m_files)
        formats.append(
            message::instagramMediaFormat(hasFile() ? file.kind : file.type(), file.name));
    return formats;
}

message::SendFacts Attachments::facts() const
{
    const bool isAlbum = m_files.size() > 1;
    return {
        .hasFile = hasFile() || m_reading,
        .albumCount = isAlbum ? int(m_files.size()) : 0,
        .totalBytes = isEmpty() ? std::nullopt : std::optional(totalBytes()),
        .formats = formats(),
        .forceDocument = m_forceDocument,
        .fileUploading = m_reading || (hasFile() && isUploading()),
        .hasUploadedMedia = hasFile() && m_files.first().isReady(),
        .albumUploading = isAlbum && isUploading(),
        .albumItemFailed = isAlbum && hasFailed(),
    };
}

QList<message::WrittenFile> Attachments::written() const
{
    QList<message::WrittenFile> written;
    for (const auto& file : m_files)
        written.append({ file.name, file.bytes, file.type(), file.media, file.kind });
    return written;
}

void Attachments::restore(const QList<message::WrittenFile>& files)
{
    clear();
    for (const auto& file : files) {
        m_files.append(albumFile({ file.bytes, file.name, file.kind }));
        m_files.last().media = file.media;
        m_files.last().uploading = !file.media;
    }
    upload();
}

// Adding files

QCoro::Task<> Attachments::pick()
{
    const Call call(this);
    m_isAsking = true;
    touch();
    const auto paths = co_await chooseFiles(*m_selector, text("افزودن فایل", "Add file"),
        { text("فایل‌ها", "Files"), acceptedExtensions() }, true);
    m_isAsking = false;
    touch();
    if (call.isOver() || paths.isEmpty())
        co_return;
    const auto message = m_message;
    ++m_reading;
    const auto read = co_await QtConcurrent::run(readFiles, paths);
    if (call.isOver() || message != m_message)
        co_return;
    --m_reading;
    touch();
    if (read.hasTooLarge)
        m_tell(read.files.isEmpty() ? AllTooLarge : SomeTooLarge);
    if (read.hasUnreadable)
        failedDialog(text(
            "فایل باز نشد. اگه توی برنامه‌ی دیگه‌ای بازه، اونجا ببندش و دوباره انتخابش کن.",
            "Couldn't read the file. If another program has it open, close it there and choose it again."));
    m_take(read.files);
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
        m_tell(NotAllowed);
    m_take(accepted);
}

void Attachments::tell(Refusal refusal)
{
    switch (refusal) {
    case AllTooLarge:
        failedDialog(text("حجم فایل نباید بیشتر از ۵۰ مگابایت باشد.", "Files can be up to 50 MB."));
        break;
    case SomeTooLarge:
        Q_EMIT leftOut(text(
            "بعضی فایل‌ها بیشتر از ۵۰ مگابایت بودن و اضافه نشدن.",
            "Some files were over 50 MB and were skipped."));
        break;
    case NotAllowed:
        failedDialog(text("فایل انتخاب‌شده مجاز نیست",
            "The selected file is not allowed"));
    }
}

void Attachments::attach(const QList<File>& files)
{
    if (files.isEmpty())
        return;
    clear();
    add(files);
}

void Attachments::add(const QList<File>& files)
{
    m_forceDocument = false;
    for (const auto& file : files)
        m_files.append(albumFile(file));
    touch();
    upload();
}

QCoro::Task<> Attachments::upload()
{
    if (!m_uploaded.isEmpty())
        co_return;
    const Call call(this);
    const auto onSent = [this](qint64 done, qint64 total) {
        auto* file = find(m_uploaded);
        if (!file || total < 1)
            return;
        file->progress = qreal(done) / qreal(total);
        touch();
    };
    // Files may be added, removed and moved while one of them is being uploaded.
    while (true) {
        const auto next = std::ranges::find_if(m_files, &AlbumFile::uploading);
        if (next == m_files.end())
            break;
        m_uploaded = next->id;
        m_upload = CancelToken();
        const auto answer = co_await m_media->store(
            next->bytes, next->name, "messages", onSent, next->kind, m_upload);
        if (call.isOver())
            co_return;
        if (auto* file = find(m_uploaded)) {
            file->uploading = false;
            if (answer && answer->status)
                file->media = answer->data;
            // The service has refused the file and would do so again, so the user reads why.
            else if (answer || !isUnanswered(answer.error()))
                failedDialog(refusalOf(answer));
            touch();
        }
    }
    m_uploaded.clear();
}

void Attachments::uploadAgain()
{
    for (auto& file : m_files) {
        if (file.isError())
            file = albumFile({ file.bytes, file.name, file.kind });
    }
    touch();
    upload();
}

// Removing files

void Attachments::removeFile(int index)
{
    if (index < 0 || index >= m_files.size())
        return;
    endUploadOf(m_files.takeAt(index).id);
    // When one file of an album is left, it is uploaded anew as a single file.
    if (const auto left = m_files; left.size() == 1 && !left.first().bytes.isEmpty())
        attach({ { left.first().bytes, left.first().name, left.first().kind } });
    touch();
}

void Attachments::endUploadOf(const QString& id)
{
    if (id == m_uploaded)
        m_upload.cancel();
}

void Attachments::clear()
{
    ++m_message;
    m_reading = 0;
    m_files.clear();
    m_forceDocument = false;
    m_upload.cancel();
    touch();
}

// Editing pictures

void Attachments::editFile(int index)
{
    if (index >= 0 && index < m_files.size())
        edit(m_files.at(index));
}

QCoro::Task<> Attachments::edit(AlbumFile file)
{
    const Call call(this);
    const auto edited = co_await openImageEditor(m_imageEditing, file.bytes, file.name);
    if (call.isOver() || !edited)
        co_return;
    auto* replaced = find(file.id);
    if (!replaced)
        co_return;
    *replaced = albumFile({ edited->bytes, edited->name });
    endUploadOf(file.id);
    touch();
    upload();
}

AlbumFile* Attachments::find(const QString& id)
{
    const auto found = std::ranges::find(m_files, id, &AlbumFile::id);
    return found == m_files.end() ? nullptr : &*found;
}

}
