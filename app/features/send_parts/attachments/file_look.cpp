/*
 * Chooses by the ending of a file's name whether it counts as a picture and which icon stands for
 * it; the content is never read.
 */
#include "features/send_parts/attachments/file_look.h"

#include <QSet>

namespace palindorvex::send_parts {

namespace {

// "Photo.JPG" gives "jpg", so the sets below need lower-case entries only. A name without a dot
// comes back whole.
QString ending(const QString& name) { return name.section('.', -1).toLower(); }

}

bool isPicture(const QString& name)
{
    static const QSet<QString> pictures { "jpg", "jpeg", "png", "gif", "webp" };
    return pictures.contains(ending(name));
}

QString fileIcon(const QString& name)
{
    static const QSet<QString> videos { "mp4", "mov", "webm" };
    static const QSet<QString> sounds { "mp3", "ogg", "m4a", "aac", "wav", "flac", "amr" };
    return videos.contains(ending(name)) ? "video"
        : sounds.contains(ending(name))  ? "music"
                                         : "file";
}

}
