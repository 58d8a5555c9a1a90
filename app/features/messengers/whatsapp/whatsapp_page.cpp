#include "features/messengers/whatsapp/whatsapp_page.h"

#include "core/design/toasts.h"
#include "core/text/text.h"

namespace palindorvex::messengers {

QCoro::Task<> WhatsappPage::saveReplies(bool isOn)
{
    const auto outcome = co_await m_messengers->replyInChannels(isOn);
    // The failure is shown as a notice, because the user may have left the page meanwhile.
    if (!outcome.isSuccessful && !outcome.message.isEmpty()) {
        failedDialog(failureOf(outcome,
            text("تغییر ذخیره نشد. دوباره امتحان کن.", "Couldn't save the change. Try again.")));
    }
}

}
