#include "features/platform_kit/extras/extras_text.h"

#include "features/platform_kit/extras/extras_markdown.h"
#include "features/platform_kit/extras/extras_preview.h"

namespace palindorvex::platform_kit {

ExtrasText::ExtrasText(const QString& markdown, QObject* parent)
    : QObject(parent)
    , m_stored(markdown)
    , m_original(documentOf(markdown))
{
    m_controller.setDocument(m_original);
    connect(&m_controller, &RichTextController::documentChanged, this, &ExtrasText::changed);
}

QString ExtrasText::markdown() const
{
    return m_controller.document() == m_original ? m_stored : markdownOf(m_controller.document());
}

QString ExtrasText::variablesHelp() const
{
    return QString(
        "هنگام ارسال، «تاریخ» با تاریخ همان روز (مثلا %1) و «ساعت» با ساعت ارسال (مثلا %2) جایگزین می‌شود. نتیجه را در پیش‌نمایش می‌بینید.")
        .arg(previewDate(), previewTime());
}

}
