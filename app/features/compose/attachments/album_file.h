#pragma once

#include "features/compose/attachments/file_types.h"

#include <QByteArray>
#include <QObject>
#include <QtQml/qqmlregistration.h>

namespace palindorvex::compose {

/// One file of the album that the next message carries.
struct AlbumFile {
    Q_GADGET
    QML_VALUE_TYPE(albumFile)
    Q_PROPERTY(QString id MEMBER id)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QByteArray bytes MEMBER bytes)
    Q_PROPERTY(int mediaId MEMBER mediaId)
    Q_PROPERTY(bool uploading MEMBER uploading)
    Q_PROPERTY(bool isError MEMBER isError)
    Q_PROPERTY(bool isReady READ isReady)
public:
    /// Tells the file from the others while the album changes; an edited picture gets a new one.
    QString id;
    QString name;
    QByteArray bytes;
    /// The service's number for the file; 0 until it has it.
    int mediaId = 0;
    bool uploading = true;
    /// Its upload failed.
    bool isError = false;

    bool isReady() const { return !uploading && mediaId && !isError; }
    /// "photo", "video", "audio" or "document".
    QString type() const { return fileType(name); }
    bool operator==(const AlbumFile&) const = default;
};

}
