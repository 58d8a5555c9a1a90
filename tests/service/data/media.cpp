#include "service/data/media.h"

#include "service/data/pictures.h"

#include <QFileInfo>
#include <QUuid>
#include <QtEndian>
#include <QtMath>

namespace palindorvex::service {

namespace {

uint seedOf(const QString& path)
{
    uint seed = 17;
    for (const auto character : path)
        seed = seed * 31 + character.unicode();
    return seed;
}

QByteArray littleEndian(quint32 number, int bytes)
{
    const auto value = qToLittleEndian(number);
    return { reinterpret_cast<const char*>(&value), bytes };
}

/// Three seconds of a soft melody.
QByteArray sound(uint seed)
{
    constexpr int rate = 8000, seconds = 3;
    QByteArray samples;
    for (int i = 0; i < rate * seconds; ++i) {
        const int note = int((seed >> (i * 4 / rate)) % 8);
        const auto pitch = 220 * qPow(2, note / 12.0);
        const auto fade = 1 - (i % (rate / 4)) / double(rate / 4);
        samples += char(128 + 60 * fade * qSin(2 * M_PI * pitch * i / rate));
    }
    return "RIFF" + littleEndian(quint32(samples.size() + 36), 4) + "WAVEfmt " + littleEndian(16, 4)
        + littleEndian(1, 2) + littleEndian(1, 2) + littleEndian(rate, 4) + littleEndian(rate, 4)
        + littleEndian(1, 2) + littleEndian(8, 2) + "data"
        + littleEndian(quint32(samples.size()), 4) + samples;
}

/// One empty page with a line of text.
QByteArray document()
{
    const QByteArray line = "BT /F1 20 Tf 72 760 Td (Price list) Tj ET";
    const QList<QByteArray> objects {
        "<</Type/Catalog/Pages 2 0 R>>",
        "<</Type/Pages/Kids[3 0 R]/Count 1>>",
        "<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R"
        "/Resources<</Font<</F1 5 0 R>>>>>>",
        "<</Length " + QByteArray::number(line.size()) + ">>stream\n" + line + "\nendstream",
        "<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>",
    };
    QByteArray pdf = "%PDF-1.4\n", offsets;
    for (qsizetype i = 0; i < objects.size(); ++i) {
        offsets += QByteArray::number(pdf.size()).rightJustified(10, '0') + " 00000 n \n";
        pdf += QByteArray::number(i + 1) + " 0 obj" + objects[i] + "endobj\n";
    }
    const auto start = QByteArray::number(pdf.size());
    return pdf + "xref\n0 6\n0000000000 65535 f \n" + offsets + "trailer<</Size 6/Root 1 0 R>>\n"
        + "startxref\n" + start + "\n%%EOF\n";
}

std::optional<MediaFile> made(const QString& path)
{
    const auto seed = seedOf(path);
    const auto ending = QFileInfo(path).suffix();
    if (path.startsWith("avatars/"))
        return MediaFile { .contentType = "image/png", .bytes = avatarPicture(seed) };
    if (ending == "png")
        return MediaFile { .contentType = "image/png", .bytes = photo(seed, 960, 720) };
    if (ending == "wav")
        return MediaFile { .contentType = "audio/wav", .bytes = sound(seed) };
    if (ending == "pdf")
        return MediaFile { .contentType = "application/pdf", .bytes = document() };
    return {};
}

}

Media::Media(const QString& address)
    : m_address(address)
{
}

MediaFile Media::store(const QString& directory, const QString& name, const QByteArray& contentType,
    const QByteArray& bytes)
{
    const int id = 7001 + int(m_uploads.size());
    const auto ending = QFileInfo(name).suffix();
    const auto path = directory + '/' + QUuid::createUuid().toString(QUuid::WithoutBraces)
        + (ending.isEmpty() ? QString() : '.' + ending);
    const MediaFile file { id, path, name, contentType, bytes };
    m_uploads.insert(id, file);
    return file;
}

const MediaFile* Media::find(int id) const
{
    const auto found = m_uploads.find(id);
    return found == m_uploads.end() ? nullptr : &*found;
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
