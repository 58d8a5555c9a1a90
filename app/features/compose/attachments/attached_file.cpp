#include "features/compose/attachments/attached_file.h"

#include "core/text/digits.h"
#include "core/text/text.h"
#include "features/compose/attachments/file_types.h"
#include "image_editor/image_file.h"

namespace palindorvex::compose {

AttachedFile::AttachedFile(QObject* parent)
    : QObject(parent)
    , m_messages(Container::current().read(message::messageControllerProvider))
{
    connect(m_messages.get(), &Controller::changed, this, &AttachedFile::changed);
}

bool AttachedFile::isPicture() const { return compose::isPicture(m_name); }

bool AttachedFile::isEditable() const { return canEditImage(m_name); }

QString AttachedFile::icon() const { return fileIcon(m_name); }

qreal AttachedFile::progress() const
{
    const auto& state = m_messages->state();
    return state.totalUpload < 1 ? 0 : qreal(state.uploaded) / qreal(state.totalUpload);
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
