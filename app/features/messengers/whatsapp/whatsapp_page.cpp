#include "features/messengers/whatsapp/whatsapp_page.h"

#include "core/design/toasts.h"
#include "core/text/text.h"

namespace palindorvex::messengers {

QCoro::Task<> WhatsappPage::saveReplies(bool isOn)
{
    const auto outcome = co_await m_messengers->replyInChannels(isOn);
    // Told wherever the user is by now.
    if (!outcome.isSuccessful && !outcome.message.isEmpty()) {
        failedDialog(failureOf(outcome,
            text("تغییر ذخیره نشد. دوباره امتحان کن.", "Couldn't save the change. Try again.")));
    }
}

}
