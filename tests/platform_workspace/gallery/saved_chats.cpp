/*
 * Builds the gallery's chat rows from the platform that the controller holds, and supplies a fixed
 * guide. `update` makes the complete list anew and hands it to the row model.
 */
#include "saved_chats.h"

namespace palindorvex::workspace_gallery {

void SavedChats::update()
{
    const auto& detail = m_messengers->state().platform;
    QList<platform_kit::ManagedChat> rows;
    for (const auto& chat :
        detail ? detail->chats.value_or(QList<platform::Chat>()) : QList<platform::Chat>()) {
        // The case of letters matters here, and an empty search keeps each chat.
        if (chat.title.contains(m_search))
            rows.append(platform_kit::managedChat(chat));
    }
    m_rows.update(rows);
}

QList<platform_kit::GuideRow> SavedChats::steps()
{
    return platform_kit::guideRows({
        { .type = "step",
            .text = "کانال را در سروش‌پلاس باز کنید.",
            .number = 1 },
        { .type = "step", .text = "ربات @palindorvex_bot را مدیر کانال کنید.", .number = 2 },
        { .type = "copy_field", .label = "شناسه‌ی ربات", .value = "@palindorvex_bot" },
        { .type = "info_box",
            .text
            = "ربات تنها پیام‌های همین کانال را می‌بیند." },
    });
}

}
