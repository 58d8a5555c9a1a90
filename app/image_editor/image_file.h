#pragma once

#include <QByteArray>
#include <QImage>

namespace palindorvex {

/// Whether the image editor takes a file of that name.
bool canEditImage(const QString& name);

}

namespace palindorvex::image_editor {

/// The longest side that an edited picture may have.
constexpr int largestSide = 2560;

/// The picture upright and in the screen's colours; null when it can't be read.
QImage readPicture(const QByteArray& bytes);

/// Pictures that came as PNG stay PNG, all others become JPEG.
bool staysPng(const QString& name);
QString editedName(const QString& name);
/// The file's bytes, or nothing when there was no room for them.
QByteArray writePicture(const QImage& picture, bool asPng);

}
