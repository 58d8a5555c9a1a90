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

/// Reads a picture, upright and in the screen's colours; null when it can't be read.
QImage readPicture(const QByteArray& bytes);

/// Whether the edited picture is a PNG: those that came as PNG stay that, and all others become
/// JPEG.
bool staysPng(const QString& name);
QString editedName(const QString& name);
/// Makes the bytes of the file; empty when there was no memory for them.
QByteArray writePicture(const QImage& picture, bool asPng);

}
