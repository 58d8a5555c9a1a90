#include "image_editor/image_file.h"

#include <QBuffer>
#include <QColorSpace>
#include <QImageReader>
#include <QPainter>

#include <cstdio>

#include <csetjmp>
#include <jpeglib.h>
#include <png.h>

namespace palindorvex {

namespace {

/// The ending of a file's name in lower case, or the whole name when it has no dot.
QString extensionOf(const QString& name) { return name.mid(name.lastIndexOf(u'.') + 1).toLower(); }

}

bool canEditImage(const QString& name)
{
    static const QStringList extensions { "jpg", "jpeg", "png", "webp" };
    return extensions.contains(extensionOf(name));
}

}

namespace palindorvex::image_editor {

namespace {

/// The most pixels that are read. More than a result can show, also after a crop, only cost memory.
constexpr qreal largestArea = 48e6;

// The libraries for JPEG and PNG are used directly. Qt always halves the colours of a JPEG, which
// blurs coloured letters, and can't turn off the filters of a PNG, which take most of the time for
// a large one.

struct JpegFailure {
    jpeg_error_mgr manager;
    std::jmp_buf start;
};

/// Writes a JPEG. A failure leaves this function by a jump, so it holds no object that would need
/// its destructor.
bool compressJpeg(const uchar* pixels, int width, int height, int bytesPerLine,
    unsigned char** file, unsigned long* size)
{
    jpeg_compress_struct jpeg {};
    JpegFailure failure {};
    jpeg.err = jpeg_std_error(&failure.manager);
    failure.manager.error_exit = [](j_common_ptr jpeg) {
        std::longjmp(reinterpret_cast<JpegFailure*>(jpeg->err)->start, 1);
    };
    if (setjmp(failure.start)) {
        jpeg_destroy_compress(&jpeg);
        return false;
    }
    jpeg_create_compress(&jpeg);
    jpeg_mem_dest(&jpeg, file, size);
    jpeg.image_width = JDIMENSION(width);
    jpeg.image_height = JDIMENSION(height);
    jpeg.input_components = 3;
    jpeg.in_color_space = JCS_RGB;
    jpeg_set_defaults(&jpeg);
    jpeg_set_quality(&jpeg, 92, TRUE);
    // Keeps the colours at full sharpness (4:4:4).
    jpeg.comp_info[0].h_samp_factor = 1;
    jpeg.comp_info[0].v_samp_factor = 1;
    jpeg_start_compress(&jpeg, TRUE);
    while (jpeg.next_scanline < jpeg.image_height) {
        auto* line = const_cast<JSAMPROW>(pixels + size_t(jpeg.next_scanline) * bytesPerLine);
        jpeg_write_scanlines(&jpeg, &line, 1);
    }
    jpeg_finish_compress(&jpeg);
    jpeg_destroy_compress(&jpeg);
    return true;
}

QByteArray writeJpeg(const QImage& picture)
{
    QImage opaque(picture.size(), QImage::Format_RGB888);
    opaque.fill(Qt::white);
    QPainter(&opaque).drawImage(0, 0, picture);
    unsigned char* file = nullptr;
    unsigned long size = 0;
    const bool isDone = compressJpeg(opaque.constBits(), opaque.width(), opaque.height(),
        int(opaque.bytesPerLine()), &file, &size);
    const QByteArray bytes
        = isDone ? QByteArray(reinterpret_cast<const char*>(file), qsizetype(size)) : QByteArray();
    std::free(file);
    return bytes;
}

/// Writes a PNG. A failure leaves this function by a jump, so it holds no object that would need
/// its destructor.
bool compressPng(const QImage& image, QByteArray& file)
{
    png_structp png = png_create_write_struct(PNG_LIBPNG_VER_STRING, nullptr, nullptr, nullptr);
    png_infop info = png ? png_create_info_struct(png) : nullptr;
    if (!info || setjmp(png_jmpbuf(png))) {
        png_destroy_write_struct(&png, &info);
        return false;
    }
    png_set_write_fn(
        png, &file,
        [](png_structp png, png_bytep data, size_t length) {
            static_cast<QByteArray*>(png_get_io_ptr(png))
                ->append(reinterpret_cast<const char*>(data), qsizetype(length));
        },
        nullptr);
    png_set_compression_level(png, 6);
    png_set_filter(png, PNG_FILTER_TYPE_BASE, PNG_FILTER_NONE);
    png_set_IHDR(png, info, png_uint_32(image.width()), png_uint_32(image.height()), 8,
        image.hasAlphaChannel() ? PNG_COLOR_TYPE_RGBA : PNG_COLOR_TYPE_RGB, PNG_INTERLACE_NONE,
        PNG_COMPRESSION_TYPE_DEFAULT, PNG_FILTER_TYPE_DEFAULT);
    png_write_info(png, info);
    for (int y = 0; y < image.height(); ++y)
        png_write_row(png, image.constScanLine(y));
    png_write_end(png, info);
    png_destroy_write_struct(&png, &info);
    return true;
}

QByteArray writePng(const QImage& picture)
{
    const auto image = picture.convertToFormat(
        picture.hasAlphaChannel() ? QImage::Format_RGBA8888 : QImage::Format_RGB888);
    QByteArray file;
    return compressPng(image, file) ? file : QByteArray();
}

}

QImage readPicture(const QByteArray& bytes)
{
    QBuffer buffer;
    buffer.setData(bytes);
    QImageReader reader(&buffer);
    reader.setAutoTransform(true);
    const QSizeF size = reader.size();
    const qreal area = size.width() * size.height();
    if (area > largestArea)
        reader.setScaledSize((size * std::sqrt(largestArea / area)).toSize());
    auto picture = reader.read();
    if (picture.colorSpace().isValid())
        picture.convertToColorSpace(QColorSpace::SRgb);
    return picture;
}

bool staysPng(const QString& name) { return name.endsWith(u".png", Qt::CaseInsensitive); }

QString editedName(const QString& name)
{
    const auto base = name.contains(u'.') ? name.left(name.lastIndexOf(u'.')) : name;
    return base + (staysPng(name) ? ".png" : ".jpg");
}

QByteArray writePicture(const QImage& picture, bool asPng)
{
    return asPng ? writePng(picture) : writeJpeg(picture);
}

}
