#include "features/compose/attachments/album_view.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "image_editor/image_file.h"

namespace palindorvex::compose {

namespace {

AlbumTile tileOf(const AlbumFile& file)
{
    return { .id = file.id,
        .name = file.name,
        .picture = isPicture(file.name) ? file.bytes : QByteArray(),
        .isEditable = !file.bytes.isEmpty() && canEditImage(file.name),
        .isUploading = file.uploading,
        .hasFailed = file.isError() };
}

}

void AlbumView::setFiles(const QList<AlbumFile>& files)
{
    m_files = files;
    m_uploading = int(std::ranges::count_if(files, &AlbumFile::uploading));
    m_failed = int(std::ranges::count_if(files, &AlbumFile::isError));
    QList<AlbumTile> tiles;
    for (const auto& file : files)
        tiles.append(tileOf(file));
    m_tiles.update(tiles);
    Q_EMIT changed();
}

AlbumView::Progress AlbumView::progress() const
{
    if (m_uploading)
        return Uploading;
    return m_failed ? Failed : Ready;
}

QString AlbumView::status() const
{
    switch (progress()) {
    case Uploading:
        return text("در حال آپلود ", "Uploading ") + localizedDigits(m_uploading) + "…";
    case Ready:
        return localizedDigits(count()) + text(" آماده", " ready");
    case Failed:
        return localizedDigits(m_failed) + text(" ناموفق", " failed");
    }
    return {};
}

}
