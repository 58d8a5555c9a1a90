#pragma once

#include <QStringList>

// What the names of files say about them.
namespace palindorvex::compose {

/// What follows the last dot of the name, in lower case.
QString extensionOf(const QString& name);
/// What the file is: "photo", "video", "audio" or "document".
QString fileType(const QString& name);
/// The extensions of the files that the service stores.
const QStringList& acceptedExtensions();
/// Whether the file is a photo, which can be drawn.
bool isPicture(const QString& name);
QString fileIcon(const QString& name);
/// Whether messengers compress the file unless it goes out as a document.
bool isCompressible(const QString& name);

}
