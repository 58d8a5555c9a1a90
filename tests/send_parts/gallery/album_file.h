/*
 * Holds one album file's bytes with its two upload flags as properties readable by name, and
 * derives readiness from the flags, so a default-constructed file already counts as ready.
 */
#pragma once

#include <QByteArray>
#include <QObject>

/// A file of an album as the form keeps it.
struct AlbumFile {
    Q_GADGET
    Q_PROPERTY(QString id MEMBER id)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QByteArray bytes MEMBER bytes)
    Q_PROPERTY(bool uploading MEMBER uploading)
    Q_PROPERTY(bool isError MEMBER isError)
    Q_PROPERTY(bool isReady READ isReady)
public:
    QString id;
    QString name;
    QByteArray bytes;
    bool uploading = false;
    bool isError = false;

    bool isReady() const { return !uploading && !isError; }
};
