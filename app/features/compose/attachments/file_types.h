#pragma once

#include <QStringList>

// What the names of files say about them.
namespace palindorvex::compose {

/// After the last dot, in lower case.
QString extensionOf(const QString& name);
/// "photo", "video", "audio" or "document".
QString fileType(const QString& name);
/// The service stores files with these extensions.
const QStringList& acceptedExtensions();
/// It can be drawn from its bytes.
bool isPicture(const QString& name);
/// For AppIcon.
QString fileIcon(const QString& name);
/// Messengers would make the file smaller unless it goes as a document.
bool isCompressible(const QString& name);

}
