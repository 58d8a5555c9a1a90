#include "features/rooms/contents/album.h"

#include "core/system/addresses.h"
#include "core/text/isolation.h"
#include "core/text/persian_format.h"
#include "features/message/records/album_types.h"
#include "features/rooms/bubble/bubble_row.h"
#include "features/rooms/contents/file_row.h"

namespace palindorvex::rooms {

namespace {

using enum AlbumTile::Kind;

constexpr qreal gap = 2;

/// The height of each row of tiles in an album with more than three files.
qreal rowHeight(qreal width) { return std::floor((std::floor(width * 0.72) - gap) / 2); }

AlbumTile::Kind kindNamed(const QString& name)
{
    static const QHash<QString, AlbumTile::Kind> kinds { { "video", Video }, { "voice", Voice },
        { "audio", Audio }, { "document", Document } };
    return kinds.value(name, Photo);
}

AlbumTile tile(AlbumTile::Kind kind, const QString& address, const QString& name)
{
    static const QColor sound("#0EA5E9");
    AlbumTile tile { .kind = kind, .address = webAddress(address) };
    switch (kind) {
    case Photo:
        tile.icon = "broken_image_rounded";
        tile.label = kindLabel("photo");
        break;
    case Video:
        tile.icon = "play_arrow_rounded";
        tile.label = kindLabel("video");
        break;
    case Audio:
        tile.icon = "audiotrack_rounded";
        tile.label = kindLabel("audio");
        tile.color = sound;
        break;
    case Voice:
        tile.icon = "mic_rounded";
        tile.label = kindLabel("voice");
        tile.color = sound;
        break;
    case Document:
        const auto& file
            = FileKind::of(name.isEmpty() ? address.section('?', 0, 0).section('/', -1) : name);
        tile.icon = file.icon;
        tile.label = name.isEmpty() ? file.label : isolateLtr(name);
        tile.color = file.color;
    }
    return tile;
}

}

QList<AlbumTile> albumTiles(const message::Message& message)
{
    const auto types = message::albumTypes(message);
    QList<AlbumTile> tiles;
    for (qsizetype i = 0; i < message.albumItems.size(); ++i) {
        const auto& address = message.albumItems[i];
        tiles.append(tile(
            kindNamed(types[i]), address, message.albumItemNames.value(i).value_or(QString())));
    }
    return tiles;
}

qreal albumHeight(int count, qreal width)
{
    constexpr qreal shares[] = { 0, 0.75, 0.5, 0.62, 0.72 };
    if (count <= 4)
        return std::floor(width * shares[std::max(count, 0)]);
    const qreal rows = (count + 1) / 2;
    return rows * (rowHeight(width) + gap) - gap;
}

QList<QRectF> albumPlaces(int count, qreal width)
{
    const qreal height = albumHeight(count, width);
    const qreal half = std::floor((width - gap) / 2);
    const qreal right = width - half;
    switch (count) {
    case 0:
        return {};
    case 1:
        return { { 0, 0, width, height } };
    case 2:
        return { { 0, 0, half, height }, { right, 0, half, height } };
    case 3: {
        const qreal large = std::floor((width - gap) * 2 / 3);
        const qreal small = width - gap - large;
        const qreal upper = std::floor((height - gap) / 2);
        const qreal lower = height - upper;
        return { { 0, 0, large, height }, { large + gap, 0, small, upper },
            { large + gap, lower, small, upper } };
    }
    }
    QList<QRectF> places;
    for (int place = 0; place < count; ++place) {
        const qreal top = place / 2 * (rowHeight(width) + gap);
        const bool isAlone = place % 2 == 0 && place == count - 1;
        places.append({ place % 2 ? right : 0, top, isAlone ? width : half, rowHeight(width) });
    }
    return places;
}

}
