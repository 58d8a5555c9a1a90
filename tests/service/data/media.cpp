#include "service/data/media.h"

#include "service/data/files.h"
#include "service/data/pictures.h"

#include <QFileInfo>
#include <QRegularExpression>
#include <QUuid>

namespace palindorvex::service {

namespace {

uint seedOf(const QString& path)
{
    uint seed = 17;
    for (const auto character : path)
        seed = seed * 31 + character.unicode();
    return seed;
}

std::optional<MediaFile> made(const QString& path)
{
    const auto seed = seedOf(path);
    const auto ending = QFileInfo(path).suffix();
    if (path.startsWith("avatars/"))
        return MediaFile { .contentType = "image/png", .bytes = avatarPicture(seed) };
    if (ending == "png")
        return MediaFile { .contentType = "image/png", .bytes = photo(seed) };
    if (ending == "webp")
        return MediaFile { .contentType = "image/webp", .bytes = sticker(seed) };
    if (ending == "wav")
        return MediaFile { .contentType = "audio/wav", .bytes = melody(seed) };
    if (ending == "avi")
        return MediaFile { .contentType = "video/x-msvideo", .bytes = film(seed) };
    if (ending == "pdf")
        return MediaFile { .contentType = "application/pdf", .bytes = leaflet() };
    return {};
}

}

Media::Media(const QString& address)
    : m_address(address)
{
}

MediaFile Media::store(const QString& directory, const QString& name, const QByteArray& contentType,
    const QByteArray& bytes, const QString& kind)
{
    const int id = 7001 + int(m_uploads.size());
    const auto ending = QFileInfo(name).suffix();
    const auto path = directory + '/' + QUuid::createUuid().toString(QUuid::WithoutBraces)
        + (ending.isEmpty() ? QString() : '.' + ending);
    const MediaFile file { id, path, name, contentType, bytes, kind };
    m_uploads.insert(id, file);
    return file;
}

const MediaFile* Media::find(int id) const
{
    const auto found = m_uploads.find(id);
    return found == m_uploads.end() ? nullptr : &*found;
}

QByteArray Media::withSignatures(const QByteArray& answer)
{
    const auto start = QRegularExpression::escape(addressOf({}));
    const QRegularExpression addresses("(\"" + start + "[^\"?]+)\"");
    m_signature += !m_keepsSignatures;
    const auto signature = QString("\\1?expires=1893456000&signature=%1\"").arg(m_signature);
    return QString::fromUtf8(answer).replace(addresses, signature).toUtf8();
}

std::optional<MediaFile> Media::find(const QString& path) const
{
    for (const auto& upload : m_uploads) {
        if (upload.path == path)
            return upload;
    }
    auto file = made(path);
    if (file)
        file->path = path;
    return file;
}

}
