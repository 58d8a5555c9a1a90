#pragma once

#include "features/message/records/message.h"
#include "features/rooms/media/media_headers.h"

#include <QColor>
#include <QRectF>

namespace palindorvex::rooms {

/// One file of an album, as a tile.
struct AlbumTile {
    Q_GADGET
    QML_VALUE_TYPE(albumTile)
    Q_PROPERTY(bool isPhoto READ isPhoto)
    Q_PROPERTY(bool isVideo READ isVideo)
    Q_PROPERTY(QString address MEMBER address)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString label MEMBER label)
    Q_PROPERTY(QColor color MEMBER color)
public:
    enum Kind { Photo, Video, Audio, Voice, Document };

    Kind kind = Photo;
    /// On the web; empty when it leads anywhere else.
    QString address;
    QString icon;
    /// What it is called, or what it is.
    QString label;
    QColor color;

    bool isPhoto() const { return kind == Photo; }
    bool isVideo() const { return kind == Video; }
    bool operator==(const AlbumTile&) const = default;
};

/// All files of the album, in order.
QList<AlbumTile> albumTiles(const message::Message& message);
/// The places of that many tiles side by side, from the reading start, and how high they are
/// together.
QList<QRectF> albumPlaces(int count, qreal width);
qreal albumHeight(int count, qreal width);

/// The same for views.
class Album : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    Q_INVOKABLE static QList<palindorvex::rooms::AlbumTile> tiles(
        const palindorvex::message::Message& message)
    {
        return albumTiles(message);
    }
    Q_INVOKABLE static QList<QRectF> places(int count, qreal width)
    {
        return albumPlaces(count, width);
    }
    Q_INVOKABLE static qreal height(int count, qreal width) { return albumHeight(count, width); }
    /// What its pictures are asked for with.
    Q_INVOKABLE static QVariantMap headers() { return pictureHeaders(); }
};

}
