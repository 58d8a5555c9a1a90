#include "features/compose/attachments/attached_file.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "image_editor/image_file.h"

namespace palindorvex::compose {

bool AttachedFile::isEditable() const
{
    return !m_file.bytes.isEmpty() && canEditImage(m_file.name);
}

QString AttachedFile::status() const
{
    if (isUploading()) {
        const auto percent = localizedDigits(qRound(100 * progress()));
        return text("در حال آپلود… " + percent + "٪", "Uploading… " + percent + "%");
    }
    return hasFailed() ? text("آپلود نشد", "Upload failed")
                       : text("آماده‌ی ارسال", "Ready to send");
}

}
