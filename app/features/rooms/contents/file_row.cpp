#include "features/rooms/contents/file_row.h"

#include "core/system/addresses.h"
#include "core/system/documents.h"
#include "core/text/isolation.h"
#include "core/text/persian_format.h"

namespace palindorvex::rooms {

FileRow fileRow(const message::Message& message)
{
    const auto name = message.fileName.isEmpty() ? message.path.section('/', -1) : message.fileName;
    const auto& kind = FileKind::of(name);
    QStringList details { faBytes(message.fileSize), kind.label };
    details.removeAll(QString());
    return { kind.icon, kind.color,
        name.isEmpty() ? kind.label : isolateLtr(faTruncateFileName(safeFileName(name))),
        details.join("، "), webAddress(message.fileUrl), name, faBytes(message.fileSize) };
}

}
