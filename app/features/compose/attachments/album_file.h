#pragma once

#include "features/compose/attachments/file_types.h"
#include "features/media/media_service.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::compose {

/// One file that goes with the next message, and how far its upload has got.
struct AlbumFile {
    Q_GADGET
    QML_VALUE_TYPE(albumFile)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QByteArray bytes MEMBER bytes)
public:
    /// Tells the file from the others while they change; an edited picture gets a new one.
    QString id;
    QString name;
    QByteArray bytes;
    /// Where the service keeps it; nothing until it has it.
    std::optional<media::Media> media;
    bool uploading = true;
    /// From 0 to 1.
    qreal progress = 0;
    /// "voice" for a recorded note; otherwise the name tells what it is.
    QString kind = {};

    /// Of one that comes back after the end of the program, only the service has the bytes.
    qint64 size() const { return media && bytes.isEmpty() ? media->size : bytes.size(); }
    bool isReady() const { return media.has_value(); }
    /// Its upload failed.
    bool isError() const { return !uploading && !media; }
    /// "photo", "video", "audio" or "document".
    QString type() const { return fileType(name); }
    bool operator==(const AlbumFile&) const = default;
};

}
