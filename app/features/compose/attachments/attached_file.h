#pragma once

#include "core/text/persian_format.h"
#include "features/compose/attachments/album_file.h"

#include <QObject>

namespace palindorvex::compose {

/// The single file of a message, in words and icons; see FileCard.
class AttachedFile : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(palindorvex::compose::AlbumFile file MEMBER m_file NOTIFY changed)
    Q_PROPERTY(QString name READ name NOTIFY changed)
    Q_PROPERTY(bool isPicture READ isPicture NOTIFY changed)
    Q_PROPERTY(bool isEditable READ isEditable NOTIFY changed)
    Q_PROPERTY(QString icon READ icon NOTIFY changed)
    /// The icon and the colour that FileKind gives to PDFs, sheets and other documents.
    Q_PROPERTY(QString kindIcon READ kindIcon NOTIFY changed)
    Q_PROPERTY(QColor kindColor READ kindColor NOTIFY changed)

    Q_PROPERTY(bool isUploading READ isUploading NOTIFY changed)
    /// Whether the upload has failed.
    Q_PROPERTY(bool hasFailed READ hasFailed NOTIFY changed)
    /// The uploaded share of the file, from 0 to 1.
    Q_PROPERTY(qreal progress READ progress NOTIFY changed)
    Q_PROPERTY(QString status READ status NOTIFY changed)
    /// The size in words, such as "۱.۵ کیلوبایت".
    Q_PROPERTY(QString size READ size NOTIFY changed)

public:
    const QString& name() const { return m_file.name; }
    bool isPicture() const { return !m_file.bytes.isEmpty() && compose::isPicture(m_file.name); }
    bool isEditable() const;
    QString icon() const { return fileIcon(m_file.name); }
    QString kindIcon() const { return FileKind::of(m_file.name).icon; }
    QColor kindColor() const { return FileKind::of(m_file.name).color; }
    bool isUploading() const { return m_file.uploading; }
    bool hasFailed() const { return m_file.isError(); }
    qreal progress() const { return m_file.progress; }
    QString status() const;
    QString size() const { return faBytes(m_file.size()); }

Q_SIGNALS:
    void changed();

private:
    AlbumFile m_file;
};

}
