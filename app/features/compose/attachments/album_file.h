#pragma once

#include "features/compose/attachments/file_types.h"
#include "features/media/media_service.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::compose {

/// A file that goes with the next message, and how its upload goes.
struct AlbumFile {
    Q_GADGET
    QML_VALUE_TYPE(albumFile)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QByteArray bytes MEMBER bytes)
public:
    /// Names the file while others come and go. An edited picture gets a new id.
    QString id;
    QString name;
    QByteArray bytes;
    /// Where the service keeps the file; nothing until it is uploaded.
    std::optional<media::Media> media;
    bool uploading = true;
    /// The uploaded share of the file, from 0 to 1.
    qreal progress = 0;
    /// "voice" for a recorded note. Other files need no kind, as their names tell what they are.
    QString kind = {};

    /// The size in bytes. A file that comes back with a stored message has no bytes on this device,
    /// but the service knows its size.
    qint64 size() const { return media && bytes.isEmpty() ? media->size : bytes.size(); }
    bool isReady() const { return media.has_value(); }
    /// Whether the upload has failed.
    bool isError() const { return !uploading && !media; }
    /// What the file is, by its name: "photo", "video", "audio" or "document".
    QString type() const { return fileType(name); }
    bool operator==(const AlbumFile&) const = default;
};

}
