#include "service/account.h"

namespace palindorvex::service {

void serveWhatsapp(Account& account)
{
    auto* whatsapp = account.messengers.find("whatsapp");
    account.router.on(
        "PATCH /api/v1/platforms/whatsapp/channel-replies", [whatsapp](const Request& request) {
            if (!whatsapp->sending)
                return refused(422, "اول واتساپ را وصل کنید.");
            whatsapp->repliesInChannels = isTrue(request.json(), "enabled");
            return done("تغییر ذخیره شد.");
        });
}

}
