#pragma once

#include "core/state/row_model.h"
#include "features/compose/attachments/album_file.h"

#include <QtQml/qqmlregistration.h>

namespace palindorvex::compose {

/// A file of an album, as AlbumCell shows it.
struct AlbumTile {
    Q_GADGET
    QML_VALUE_TYPE(albumTile)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QByteArray picture MEMBER picture)
    Q_PROPERTY(bool isPicture READ isPicture)
    Q_PROPERTY(bool isEditable MEMBER isEditable)
    Q_PROPERTY(bool isUploading MEMBER isUploading)
    Q_PROPERTY(bool hasFailed MEMBER hasFailed)
public:
    QString id;
    QString name;
    /// The bytes of a photo; empty for any other file, which can't be drawn.
    QByteArray picture;
    bool isEditable = false;
    bool isUploading = false;
    bool hasFailed = false;

    bool isPicture() const { return !picture.isEmpty(); }
    /// Pictures are not compared, as that would take long: another picture has another id.
    bool operator==(const AlbumTile& other) const
    {
        return id == other.id && isUploading == other.isUploading && hasFailed == other.hasFailed;
    }
};

/// The files of an album, and how their uploads go; see AlbumGrid.
class AlbumView : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        QList<palindorvex::compose::AlbumFile> files MEMBER m_files WRITE setFiles NOTIFY changed)
    Q_PROPERTY(palindorvex::compose::AlbumFile first READ first NOTIFY changed)
    Q_PROPERTY(QAbstractItemModel* tiles READ tiles CONSTANT)
    Q_PROPERTY(int count READ count NOTIFY changed)
    Q_PROPERTY(int uploading MEMBER m_uploading NOTIFY changed)
    Q_PROPERTY(int failed MEMBER m_failed NOTIFY changed)
    Q_PROPERTY(palindorvex::compose::AlbumView::Progress progress READ progress NOTIFY changed)
    Q_PROPERTY(QString status READ status NOTIFY changed)

public:
    enum Progress { Uploading, Ready, Failed };
    Q_ENUM(Progress)

    void setFiles(const QList<AlbumFile>& files);
    AlbumFile first() const { return m_files.value(0); }
    QAbstractItemModel* tiles() { return &m_tiles; }
    int count() const { return m_tiles.rowCount(); }
    Progress progress() const;
    QString status() const;

Q_SIGNALS:
    void changed();

private:
    QList<AlbumFile> m_files;
    int m_uploading = 0;
    int m_failed = 0;
    RowModel<AlbumTile> m_tiles { &AlbumTile::id };
};

}
