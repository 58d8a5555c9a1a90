#pragma once

#include <QByteArray>
#include <QHash>
#include <QString>

#include <optional>

namespace palindorvex::service {

/// An uploaded file, or one from the shop's history, which is made when a client asks for it.
struct MediaFile {
    int id = 0;
    QString path;
    QString name;
    QByteArray contentType;
    QByteArray bytes;
    /// "voice" for a recorded voice message; empty for other files.
    QString kind;
};

/// The service's file store.
class Media {
public:
    /// `address` is that of the service, with which the addresses of the files begin.
    explicit Media(const QString& address);

    MediaFile store(const QString& directory, const QString& name, const QByteArray& contentType,
        const QByteArray& bytes, const QString& kind = {});
    const MediaFile* find(int id) const;
    std::optional<MediaFile> find(const QString& path) const;

    /// The address at which everybody can download the file without signing in.
    QString addressOf(const QString& path) const { return m_address + "/storage/" + path; }
    QString avatar(int seed) const
    {
        return addressOf("avatars/" + QString::number(seed) + ".png");
    }

    /// Signs the addresses of files in an answer. Like the real service, it does so anew in each
    /// answer.
    QByteArray withSignatures(const QByteArray& answer);
    /// From now on, all answers have the same signatures.
    void keepSignatures() { m_keepsSignatures = true; }
    /// Ends all signatures that were given until now.
    void expireSignatures() { m_expired = m_signature; }
    /// Whether a signature is still valid. Tests may leave it out.
    bool accepts(const QString& signature) const
    {
        return signature.isEmpty() || signature.toInt() > m_expired;
    }

private:
    QString m_address;
    int m_signature = 1;
    bool m_keepsSignatures = false;
    int m_expired = 0;
    QHash<int, MediaFile> m_uploads;
};

}
