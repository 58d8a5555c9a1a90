#include "features/send_parts/attachments/album_view.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/send_parts/attachments/file_look.h"
#include "image_editor/image_file.h"

#include <QJSValue>
#include <QMetaProperty>
#include <QSequentialIterable>

namespace palindorvex::send_parts {

namespace {

/// Views hand lists over in a wrapping of their own.
QVariant unwrapped(const QVariant& list)
{
    return list.metaType() == QMetaType::fromType<QJSValue>() ? list.value<QJSValue>().toVariant()
                                                              : list;
}

QVariant valueOf(const QVariant& file, const char* property)
{
    const auto* type = file.metaType().metaObject();
    return type ? type->property(type->indexOfProperty(property)).readOnGadget(file.constData())
                : QVariant();
}

AlbumTile tileOf(const QVariant& file)
{
    AlbumTile tile { .id = valueOf(file, "id").toString(),
        .name = valueOf(file, "name").toString() };
    if (isPicture(tile.name))
        tile.picture = valueOf(file, "bytes").toByteArray();
    tile.isEditable = canEditImage(tile.name);
    tile.isUploading = valueOf(file, "uploading").toBool();
    tile.hasFailed = valueOf(file, "isError").toBool();
    return tile;
}

}

void AlbumView::setFiles(const QVariant& files)
{
    m_files = files;
    m_uploading = m_ready = m_failed = 0;
    QList<AlbumTile> tiles;
    const auto list = unwrapped(files);
    if (list.canConvert<QSequentialIterable>()) {
        for (const auto& file : list.value<QSequentialIterable>()) {
            tiles.append(tileOf(file));
            m_uploading += tiles.last().isUploading;
            m_failed += tiles.last().hasFailed;
            m_ready += valueOf(file, "isReady").toBool();
        }
    }
    m_tiles.update(tiles);
    Q_EMIT changed();
}

AlbumView::Progress AlbumView::progress() const
{
    if (m_uploading)
        return Uploading;
    if (m_ready == count())
        return Ready;
    return m_failed ? Failed : Unknown;
}

QString AlbumView::status() const
{
    switch (progress()) {
    case Uploading:
        return text("در حال آپلود ", "Uploading ") + localizedDigits(m_uploading) + "…";
    case Ready:
        return localizedDigits(m_ready) + text(" آماده", " ready");
    case Failed:
        return localizedDigits(m_failed) + text(" ناموفق", " failed");
    case Unknown:
        break;
    }
    return {};
}

}
