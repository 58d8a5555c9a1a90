/*
 * Works out an album file's type from its name at each call.
 */
#include "features/send/attachments/album_file.h"

#include "features/send/attachments/file_types.h"

namespace palindorvex::send {

QString AlbumFile::type() const { return fileType(name); }

}
