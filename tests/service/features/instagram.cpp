/*
 * Registers the Instagram routes on the account's router: checking the connection, switching
 * publishing, starting the official authorization and storing a chat's options. The handlers share
 * one messenger record, taken from the account's messengers when the routes are registered.
 * Authorization takes two steps: the request marks the record as pending, and a task on the
 * account's clock links it later.
 */
#include "service/account.h"

namespace palindorvex::service {

namespace {

constexpr int approvalTakes = 8000;

/// An error with a code beside its message, as the service sends it for Instagram.
Answer failed(const char* code, const QString& message)
{
    auto answer = refused(422, message);
    // The body is already serialised at this point, so it is parsed, extended and written back to
    // get the code in.
    auto body = parseJson(answer.body).as_object();
    body["code"] = code;
    answer.body = toBytes(body);
    return answer;
}

}

void serveInstagram(Account& account)
{
    auto& instagram = *account.messengers.find("instagram");
    const auto path = QString("/api/v1/platforms/instagram");

    account.router.on("GET " + path + "/check", [&](const Request&) {
        return done("اتصال اینستاگرام بررسی شد.", account.messengers.detail(instagram));
    });
    account.router.on("PATCH " + path, [&](const Request& request) {
        // An empty value means that no page is connected, which differs from false, where
        // publishing is merely off.
        if (!instagram.sending)
            return failed("disconnected", "هیچ پیجی وصل نیست.");
        instagram.sending = isTrue(request.json(), "status");
        return done(*instagram.sending ? "انتشار در اینستاگرام روشن شد."
                                       : "انتشار در اینستاگرام خاموش شد.");
    });
    account.router.on("POST " + path + "/official/authorize", [&](const Request&) {
        instagram.condition = "official_pending";
        instagram.pendingUntil = account.clock.now().addSecs(600);
        // The condition is checked again when the task runs, so a record that has left the pending
        // state meanwhile isn't linked.
        account.clock.after(approvalTakes, [&account, &instagram] {
            if (instagram.condition == "official_pending")
                account.messengers.link(instagram, {});
        });
        return done("در صفحهٔ اینستاگرام وارد شوید و دسترسی را تأیید کنید.",
            Json { { "authorize_url",
                "https://www.instagram.com/oauth/authorize?client_id=1&response_type=code" } });
    });
    account.router.on("PATCH /api/v1/chats/{id}/instagram-options", [&](const Request& request) {
        auto* chat = account.messengers.chat(request.id());
        const auto options = request.json();
        if (!chat || chat->messenger != "instagram" || !options.is_object())
            return refused(404, "این مقصد پیدا نشد.");
        auto& known = chat->record["destination_options"].as_object();
        // The options are merged: keys that were sent replace the stored ones and the others stay.
        for (const auto& [key, value] : options.get_object())
            known[key] = value;
        return done("تنظیمات انتشار ذخیره شد.", chat->record);
    });
}

}
