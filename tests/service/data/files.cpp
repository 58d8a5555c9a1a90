#include "service/data/files.h"

#include "service/data/pictures.h"

#include <QBuffer>
#include <QImage>
#include <QtEndian>
#include <QtMath>

namespace palindorvex::service {

namespace {

QByteArray number(quint32 number, int bytes = 4)
{
    const auto value = qToLittleEndian(number);
    return { reinterpret_cast<const char*>(&value), bytes };
}

QByteArray numbers(std::initializer_list<quint32> list)
{
    QByteArray bytes;
    for (const auto value : list)
        bytes += number(value);
    return bytes;
}

/// A chunk of a RIFF file: its name, its length, and its content, filled up to an even length.
QByteArray chunk(const QByteArray& name, const QByteArray& content)
{
    return name + number(quint32(content.size())) + content + QByteArray(content.size() % 2, '\0');
}

QByteArray jpeg(const QImage& image)
{
    QBuffer buffer;
    buffer.open(QIODevice::WriteOnly);
    image.save(&buffer, "JPG", 70);
    return buffer.data();
}

}

QByteArray melody(uint seed)
{
    constexpr int rate = 8000, seconds = 3;
    QByteArray samples;
    for (int i = 0; i < rate * seconds; ++i) {
        const int note = int((seed >> (i * 4 / rate)) % 8);
        const auto pitch = 220 * qPow(2, note / 12.0);
        const auto fade = 1 - (i % (rate / 4)) / double(rate / 4);
        samples += char(uchar(128 + 60 * fade * qSin(2 * M_PI * pitch * i / rate)));
    }
    const auto format
        = number(1, 2) + number(1, 2) + numbers({ rate, rate }) + number(1, 2) + number(8, 2);
    return chunk("RIFF", "WAVE" + chunk("fmt ", format) + chunk("data", samples));
}

QByteArray film(uint seed)
{
    constexpr quint32 width = 320, height = 240, frames = 24, perSecond = 8;
    const auto whole = shelf(seed, width * 2, height);
    QByteArray pictures;
    for (quint32 i = 0; i < frames; ++i)
        pictures += chunk("00dc", jpeg(whole.copy(int(i * width / frames), 0, width, height)));

    const auto main
        = numbers({ 1000000 / perSecond, 0, 0, 0, frames, 0, 1, 0, width, height, 0, 0, 0, 0 });
    const auto stream = "vidsMJPG"
        + numbers({ 0, 0, 0, 1, perSecond, 0, frames, 0, 0, 0, 0, width | height << 16 });
    const auto format = numbers({ 40, width, height, 24 << 16 | 1 }) + "MJPG"
        + numbers({ width * height * 3, 0, 0, 0, 0 });
    const auto streamList = chunk("LIST", "strl" + chunk("strh", stream) + chunk("strf", format));
    return chunk("RIFF",
        "AVI " + chunk("LIST", "hdrl" + chunk("avih", main) + streamList)
            + chunk("LIST", "movi" + pictures));
}

QByteArray sticker(uint seed)
{
    constexpr quint32 side = 512, frames = 4, milliseconds = 200;
    const auto whole = shelf(seed, side * 2, side);
    constexpr quint32 isAnimated = 2;
    auto pictures = chunk("VP8X", number(isAnimated) + number(side - 1, 3) + number(side - 1, 3))
        + chunk("ANIM", number(0) + number(0, 2));
    for (quint32 i = 0; i < frames; ++i) {
        QBuffer frame;
        frame.open(QIODevice::WriteOnly);
        whole.copy(int(i * side / frames), 0, side, side).save(&frame, "WEBP", 70);
        // The picture's own chunk follows the 12 bytes of its file's head.
        pictures += chunk("ANMF",
            number(0, 3) + number(0, 3) + number(side - 1, 3) + number(side - 1, 3)
                + number(milliseconds, 3) + number(0, 1) + frame.data().mid(12));
    }
    return chunk("RIFF", "WEBP" + pictures);
}

QByteArray leaflet()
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

}
