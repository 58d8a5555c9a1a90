#pragma once

#include "features/message/records/message.h"
#include "features/rooms/media/media_headers.h"

#include <QColor>
#include <QRectF>

namespace palindorvex::rooms {

/// A file of an album, as its tile shows it.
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
    /// The file's web address; empty for addresses of any other kind, which are not opened.
    QString address;
    QString icon;
    /// The name of a document, or the kind of any other file.
    QString label;
    QColor color;

    bool isPhoto() const { return kind == Photo; }
    bool isVideo() const { return kind == Video; }
    bool operator==(const AlbumTile&) const = default;
};

/// The tiles of all files of the album, in order.
QList<AlbumTile> albumTiles(const message::Message& message);
/// The places of `count` tiles side by side, and the height of all of them together. In each place,
/// x counts from the reading start.
QList<QRectF> albumPlaces(int count, qreal width);
qreal albumHeight(int count, qreal width);

/// Gives these functions to QML.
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
    /// The HTTP headers of the requests for the album's pictures.
    Q_INVOKABLE static QVariantMap headers() { return pictureHeaders(); }
};

}
