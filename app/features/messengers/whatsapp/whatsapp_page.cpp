#include "features/messengers/whatsapp/whatsapp_page.h"

#include "core/design/toasts.h"
#include "core/text/text.h"

namespace palindorvex::messengers {

QCoro::Task<> WhatsappPage::saveReplies(bool isOn)
{
    const Call call(this);
    const auto outcome = co_await m_messengers->replyInChannels(isOn);
    if (!call.isOver() && !outcome.isSuccessful && !outcome.message.isEmpty()) {
        failedDialog(
            text("تغییر ذخیره نشد. دوباره امتحان کن.", "Couldn't save the change. Try again."));
    }
}

}
