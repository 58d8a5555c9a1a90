/*
 * Answers the requests about the customer's profile, sending statistics and signed-in devices.
 * serveAccount registers all the routes on the account's router, and most handlers keep a
 * reference to the Account, which must therefore outlive them. The profile is one JSON object that
 * the update route changes and the main account route reads. Statistics are counted from the
 * message list at each request, and the device routes pass the request's own session to Sessions
 * to tell the current device from the others.
 */
#include "service/account.h"

namespace palindorvex::service {

namespace {

json::object user(const Account& account)
{
    // The id is made of the phone's last six digits, so it stays the same for the same phone: an
    // ending of 004217 gives 4217.
    json::object user { { "id", account.phone.right(6).toInt() }, { "fullname", "کاربر تازه" },
        { "firstname", nullptr }, { "lastname", nullptr }, { "phone", toJsonString(account.phone) },
        { "email", nullptr }, { "avatar", nullptr } };
    // A new account keeps the nulls and the general name above.
    if (account.established) {
        user["fullname"] = "نیلوفر احمدی";
        user["firstname"] = "نیلوفر";
        user["lastname"] = "احمدی";
        user["email"] = "niloufar@naarvan.example";
        user["avatar"] = toJsonString(account.media.avatar(2));
    }
    return user;
}

/// The number of sent messages on each of the last days, oldest first.
json::object statistics(const Account& account, const QString& kind, int days)
{
    const auto today = account.clock.now().date();
    json::object stats;
    // Enters each day with 0 first, so days without messages appear too, in order from the oldest.
    // It also gives as_int64 below an integer to raise. For 7 days the offsets run from 6 down to
    // 0, which is today.
    for (int day = days - 1; day >= 0; --day)
        stats[toSolarHijri(today.addDays(-day), '/').toStdString()] = 0;
    for (const auto* message : account.messages.list()) {
        const auto date = fromWallClock(text(*message, "created_at")).date();
        // Stopping here instead of skipping relies on the list being newest first. For 7 days, a
        // message from 6 days ago still counts and one from 7 days ago ends the loop.
        if (date.daysTo(today) >= days)
            break;
        const auto status = text(*message, "status");
        // Every status other than "auto" and "scheduled" counts as "normal". A kind that is none
        // of these three matches nothing and leaves all days at 0.
        const auto series = status == "auto" || status == "scheduled" ? status : "normal";
        if (series == kind)
            ++stats[toSolarHijri(date, '/').toStdString()].as_int64();
    }
    return stats;
}

// The counter of unread notifications may be unset, in which case the count is 0. One messenger
// with a value in "sending" is enough for "platform_connected".
json::object summary(const Account& account, const json::object& user)
{
    json::array messengers;
    for (const auto& messenger : account.messengers.all())
        messengers.push_back(account.messengers.row(messenger));
    return {
        { "user", user },
        { "app_version", "1.9.1" },
        { "store_versions",
            { { "windows", "1.9.1" }, { "macos", "1.9.1" }, { "direct", "1.9.1" },
                { "bazaar", "1.9.0" }, { "myket", "1.9.0" } } },
        { "direct_update_stores", json::array() },
        { "bazaar_unrestricted", false },
        { "min_version", "1.7.0" },
        { "notes",
            "- ارسال سریع‌تر آلبوم‌ها\n- دیدن وضعیت هر پیام‌رسان هنگام ارسال\n- رفع مشکل نمایش تاریخ در پیام‌های زمان‌بندی‌شده" },
        { "link", "https://palindorvex.example/download" },
        { "platform_connected",
            std::ranges::any_of(account.messengers.all(),
                [](const Messenger& messenger) { return messenger.sending.has_value(); }) },
        { "has_chats", !account.messengers.chats().empty() },
        { "has_messages", !account.messages.list().empty() },
        { "normal_stats", statistics(account, "normal", 7) },
        { "autosend_stats", statistics(account, "auto", 7) },
        { "scheduled_stats", statistics(account, "scheduled", 7) },
        { "platforms", messengers },
        { "notifications_count", account.unreadNotifications ? account.unreadNotifications() : 0 },
        { "news_available", true },
        { "avg_rating", 4.8 },
        { "reviews_count", 1264 },
        { "videos_count", 18 },
    };
}

void serveProfile(Account& account)
{
    // Shared, because both handlers below capture the pointer and an update must show in the next
    // GET; with an object captured by value, each would have its own. The function needs its
    // qualified name, as the variable "user" already hides it here.
    const auto user = std::make_shared<json::object>(service::user(account));
    account.router.on("GET /api/v1/me", [&account, user](const Request&) {
        // Comes before summary, so that its effect on the messages is included in the statistics
        // of this same answer.
        account.messages.sendDue();
        return done("اطلاعات حساب دریافت شد.", summary(account, *user));
    });
    account.router.on("POST /api/v1/me/update", [&account, user](const Request& request) {
        const auto body = request.json();
        // Trimmed before the test, so a name of spaces alone is refused, and that happens before
        // any field has changed.
        const auto firstname = text(body, "firstname").trimmed();
        const auto lastname = text(body, "lastname").trimmed();
        if (firstname.isEmpty() || lastname.isEmpty())
            return refused(422, "نام و نام خانوادگی را وارد کنید.");
        (*user)["firstname"] = toJsonString(firstname);
        (*user)["lastname"] = toJsonString(lastname);
        (*user)["fullname"] = toJsonString(firstname + ' ' + lastname);
        (*user)["email"] = orNull(text(body, "email"));
        // A missing "media_id" reads as 0. When no picture is found, the old avatar stays, whereas
        // an email that is missing from the body is set to null.
        if (const auto* picture = account.media.find(number(body, "media_id")))
            (*user)["avatar"] = toJsonString(account.media.addressOf(picture->path));
        return done("مشخصات شما ذخیره شد.", *user);
    });
    account.router.on(
        "PATCH /api/v1/me/fcm-token", [](const Request&) { return done("توکن اعلان ثبت شد."); });
    account.router.on("POST /api/v1/me/presence", [](const Request&) { return done("ثبت شد."); });
    account.router.on("POST /api/v1/me/stats", [&account](const Request& request) {
        const auto body = request.json();
        // A missing or zero "days" gives 1, which is today alone.
        const auto days = std::clamp(number(body, "days"), 1, 365);
        return done("آمار ارسال دریافت شد.",
            Json { { "stats", statistics(account, text(body, "status"), days) } });
    });
}

void serveSessions(Account& account)
{
    account.router.on("GET /api/v1/me/tokens", [&account](const Request& request) {
        return done("دستگاه‌های فعال دریافت شد.",
            account.sessions.list(request.session));
    });
    account.router.on("DELETE /api/v1/me/tokens/others", [&account](const Request& request) {
        // The asking device is the one that stays signed in.
        account.sessions.endOthers(request.session);
        return done("از بقیهٔ دستگاه‌ها خارج شدید.");
    });
    account.router.on("DELETE /api/v1/me/tokens/{id}", [&account](const Request& request) {
        // Also false for a device that has already ended, so repeating the same DELETE gives 404.
        if (!account.sessions.end(request.id()))
            return refused(404, "این دستگاه پیدا نشد.");
        return done("دستگاه از حساب شما خارج شد.");
    });
    account.router.on("POST /api/v1/auth/logout", [&account](const Request& request) {
        // The result is not needed, as the answer is the same either way. From here on find
        // refuses both the access and the refresh token of this session.
        account.sessions.end(request.session);
        return done("از حساب خارج شدید.");
    });
}

}

void serveAccount(Account& account)
{
    serveProfile(account);
    serveSessions(account);
}

}
