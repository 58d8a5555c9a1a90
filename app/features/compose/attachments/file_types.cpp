#include "features/compose/attachments/file_types.h"

namespace palindorvex::compose {

namespace {

const QStringList photos { "jpg", "jpeg", "png", "gif", "webp" };
const QStringList videos { "mp4", "mov", "webm" };
const QStringList sounds { "mp3", "ogg", "m4a", "aac", "wav", "flac", "amr" };
const QStringList documents { "pdf", "doc", "docx", "xls", "xlsx", "ppt", "pptx", "txt", "vcf",
    "ttf", "otf", "ttc", "woff", "woff2", "zip", "rar", "7z", "gz", "bz2", "xz", "tar", "epub",
    "rtf", "csv", "json" };

}

QString extensionOf(const QString& name) { return name.section('.', -1).toLower(); }

QString fileType(const QString& name)
{
    const auto extension = extensionOf(name);
    return photos.contains(extension) ? "photo"
        : videos.contains(extension)  ? "video"
        : sounds.contains(extension)  ? "audio"
                                      : "document";
}

const QStringList& acceptedExtensions()
{
    static const QStringList all = photos + videos + sounds + documents;
    return all;
}

bool isPicture(const QString& name) { return fileType(name) == "photo"; }

QString fileIcon(const QString& name)
{
    const auto type = fileType(name);
    return type == "video" ? "video" : type == "audio" ? "music" : "file";
}

bool isCompressible(const QString& name)
{
    const auto type = fileType(name);
    return type == "photo" || type == "video";
}

}
