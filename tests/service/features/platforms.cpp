#include "service/account.h"

namespace palindorvex::service {

namespace {

Answer unknownMessenger() { return refused(404, "این پیام‌رسان پیدا نشد."); }

}

void servePlatforms(Account& account)
{
    const auto onMessenger = [&account](const QString& route, auto action) {
        account.router.on(route, [&account, action](const Request& request) {
            auto* messenger = account.messengers.find(request.parameters["name"]);
            return messenger ? action(*messenger, request) : unknownMessenger();
        });
    };

    account.router.on("GET /api/v1/platforms", [&account](const Request&) {
        json::array rows;
        for (const auto& messenger : account.messengers.all())
            rows.push_back(account.messengers.row(messenger));
        return done("فهرست پیام‌رسان‌ها دریافت شد.", rows);
    });
    onMessenger("GET /api/v1/platforms/{name}", [&account](Messenger& messenger, const Request&) {
        return done("اطلاعات پیام‌رسان دریافت شد.",
            account.messengers.detail(messenger));
    });
    onMessenger("PUT /api/v1/platforms/{name}", [](Messenger& messenger, const Request& request) {
        if (!messenger.sending)
            return declined("این پیام‌رسان هنوز وصل نشده است.");
        messenger.sending = isTrue(request.json(), "status");
        return done(*messenger.sending
                ? "ارسال به این پیام‌رسان روشن شد."
                : "ارسال به این پیام‌رسان خاموش شد.",
            Json { { "status", *messenger.sending } });
    });
    onMessenger("PATCH /api/v1/platforms/{name}/video-compression",
        [](Messenger& messenger, const Request& request) {
            if (!Messengers::canCompressVideos(messenger.name))
                return refused(422,
                    "ویدیوها برای این پیام‌رسان فشرده نمی‌شوند.");
            messenger.compressesVideos = isTrue(request.json(), "enabled");
            return done("تغییر ذخیره شد.");
        });
    onMessenger(
        "DELETE /api/v1/platforms/{name}", [&account](Messenger& messenger, const Request&) {
            account.messengers.unlink(messenger);
            return done("اتصال پیام‌رسان قطع شد.");
        });
    onMessenger(
        "POST /api/v1/platforms/{name}/repair", [&account](Messenger& messenger, const Request&) {
            if (messenger.condition == "token_revoked")
                return declined("توکن این ربات دیگر معتبر نیست. توکن تازه را وارد کنید.");
            messenger.condition = "connected";
            return done("دریافت پیام دوباره برقرار شد.", account.messengers.detail(messenger));
        });
}

}
