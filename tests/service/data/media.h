#pragma once

#include <QByteArray>
#include <QHash>
#include <QString>

#include <optional>

namespace palindorvex::service {

/// A file that somebody has uploaded, or one of the files of the shop's history, made when asked
/// for.
struct MediaFile {
    int id = 0;
    QString path;
    QString name;
    QByteArray contentType;
    QByteArray bytes;
    /// "voice" for a recorded note.
    QString kind;
};

/// The service's file store.
class Media {
public:
    /// `address`: where the service is reached, for the files' own addresses.
    explicit Media(const QString& address);

    MediaFile store(const QString& directory, const QString& name, const QByteArray& contentType,
        const QByteArray& bytes, const QString& kind = {});
    const MediaFile* find(int id) const;
    std::optional<MediaFile> find(const QString& path) const;

    /// Anybody may fetch it there, without signing in.
    QString addressOf(const QString& path) const { return m_address + "/storage/" + path; }
    QString avatar(int seed) const
    {
        return addressOf("avatars/" + QString::number(seed) + ".png");
    }

private:
    QString m_address;
    QHash<int, MediaFile> m_uploads;
};

}
