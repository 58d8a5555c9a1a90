/*
 * Fills an account with sample notifications and serves them, with routes to mark one or all as
 * read. The list is built once, at registration, and is shared by the handlers and the account's
 * unread counter, so marking something as read lowers the count at once. Each record is made from
 * an entry in a fixed table, chosen by its position in the list, which also determines its id, age
 * and whether it has been read.
 */
#include "service/account.h"

namespace palindorvex::service {

namespace {

// The fixed part of a notification, from which written makes the record that clients receive.
struct Notification {
    const char* type;
    const char* title;
    // Null when the title says everything.
    const char* body;
    const char* status;
    const char* actionType;
    /// The screen or the address that the notification opens, and the id of what the screen shows.
    const char* target;
    // 0 when the screen needs no id; action then leaves out the parameters.
    int id;
    bool hasPicture;
};

// The order matters: seed picks the entry at index 6, the welcome, as the sole notification of an
// account that isn't established.
constexpr Notification known[] = {
    { "delivery", "ارسال پیام به روبیکا ناموفق بود", "پیام شما به ۳ چت نرسید. دلیلش را ببینید.",
        "private", "open_screen", "message", 51500, false },
    { "platform", "دریافت پیام در بله قطع شده است",
        "ارسال کار می‌کند، اما ربات پیام‌های تازه را نمی‌بیند.",
        "private", "open_screen", "bale", 0, false },
    { "ticket", "پشتیبانی به تیکت شما پاسخ داد", "«اتصال دوبارهٔ حساب روبیکا»", "private",
        "open_screen", "ticket", 17, false },
    { "public", "نسخهٔ تازه با ارسال آلبوم سریع‌تر",
        "آلبوم‌های ده‌تایی حالا در چند ثانیه به همهٔ پیام‌رسان‌ها می‌رسند. ببینید چه چیزهای دیگری عوض شده است.",
        "public", "open_url", "https://palindorvex.example/news/albums", 0, true },
    { "autosend", "یک ارسال خودکار متوقف شد", "کانال مبدأ دیگر در دسترس نیست.", "private",
        "open_screen", "autosend", 0, false },
    { "scheduled", "۲ پیام زمان‌بندی‌شده برای فردا", nullptr, "private",
        "open_screen", "scheduled-messages", 0, false },
    { "info", "به پالیندورکس خوش آمدید 👋",
        "از وصل‌کردن اولین پیام‌رسان شروع کنید.", "private",
        "info_only", nullptr, 0, false },
    { "platform", "نشست حساب روبیکا تمام شد", "برای ادامهٔ ارسال دوباره وارد شوید.", "private",
        "open_screen", "rubika_plus", 0, false },
    { "delivery", "پیام شما به همهٔ چت‌ها رسید",
        "۲۴ چت در ۴ پیام‌رسان", "private", "open_screen", "messages", 0, false },
    { "public", "قطعی کوتاه برای نگهداری",
        "جمعه از ساعت ۲ تا ۳ بامداد ارسال‌ها با تأخیر انجام می‌شوند.",
        "public", "info_only", nullptr, 0, false },
    { "platform", "واتساپ دوباره وصل شد", nullptr, "private", "open_screen", "whatsapp", 0, false },
    { "platforms", "اینستاگرام هم اضافه شد",
        "پست، استوری و ریلز را از همین‌جا منتشر کنید.",
        "public", "open_screen", "platforms", 0, true },
};

// Builds the payload that goes with the action type: an address for "open_url", a screen with an
// optional id for other targets, and an empty object when there is no target.
json::object action(const Notification& notification)
{
    if (!notification.target)
        return {};
    // The string_view makes this a comparison of the text; two plain char pointers would be
    // compared by address.
    if (notification.actionType == std::string_view("open_url"))
        return { { "url", notification.target } };
    json::object action { { "screen", notification.target } };
    if (notification.id)
        action["params"] = { { "id", notification.id } };
    return action;
}

json::object written(int number, const QDateTime& when, const Media& media)
{
    // The twelve entries repeat when the number runs past the end, so number 15 uses the same
    // entry as number 3.
    const auto& notification = known[std::size_t(number) % std::size(known)];
    // Among the first nine, numbers 3 and 7 are read and the other seven unread; everything older
    // is read. An established account thus starts with seven unread notifications.
    const auto isRead = number > 8 || number % 4 == 3;
    const auto picture = media.addressOf("messages/news-" + QString::number(number) + ".png");
    // Ids fall as the number grows, from 900 for the newest, so a higher id means a newer
    // notification.
    return { { "id", 900 - number }, { "notification_type", notification.type },
        { "title", notification.title }, { "body", orNull(notification.body) },
        { "path", notification.hasPicture ? toJsonString(picture) : Json() },
        { "type", notification.type }, { "link", nullptr }, { "status", notification.status },
        { "is_read", isRead }, { "read_at", isRead ? instant(when.addSecs(60)) : Json() },
        { "action_type", notification.actionType }, { "action_payload", action(notification) },
        { "created_at", instant(when) } };
}

/// The customer's notifications, newest first. The older they are, the further they lie apart.
std::vector<json::object> seed(const Account& account)
{
    std::vector<json::object> notifications;
    const int count = account.established ? 48 : 1;
    for (int number = 0; number < count; ++number) {
        // The age in seconds: 120 for number 0, 120 + 2700 × 1 × 2 = 5520 for number 1 and 120 +
        // 2700 × 2 × 3 = 16320 for number 2. The minimum of 120 keeps a read_at, one minute after
        // creation, in the past.
        const auto age = 120 + 2700 * qint64(number) * (number + 1);
        notifications.push_back(written(
            account.established ? number : 6, account.clock.now().addSecs(-age), account.media));
    }
    return notifications;
}

void markRead(json::object& notification, const QDateTime& now)
{
    // A notification that has been read keeps its first read_at, also when all are marked at once.
    if (isTrue(notification, "is_read"))
        return;
    notification["is_read"] = true;
    notification["read_at"] = instant(now);
}

}

void serveNotifications(Account& account)
{
    const auto all = std::make_shared<std::vector<json::object>>(seed(account));
    // Counts anew on each call instead of keeping a number that the handlers would have to
    // maintain.
    account.unreadNotifications = [all] {
        return int(std::ranges::count_if(
            *all, [](const auto& notification) { return !isTrue(notification, "is_read"); }));
    };
    account.router.on("GET /api/v1/notifications", [all](const Request& request) {
        std::vector<const json::object*> list;
        for (const auto& notification : *all) {
            // Just the value "1" hides what has been read; with any other value, or none, the list
            // is complete.
            if (request.value("unread") != "1" || !isTrue(notification, "is_read"))
                list.push_back(&notification);
        }
        return done("اعلان‌ها دریافت شد.", page(request, list));
    });
    account.router.on("PATCH /api/v1/notifications/read-all", [all, &account](const Request&) {
        for (auto& notification : *all)
            markRead(notification, account.clock.now());
        return done("همهٔ اعلان‌ها خوانده شد.");
    });
    account.router.on(
        "PATCH /api/v1/notifications/{id}/read", [all, &account](const Request& request) {
            // An id that matches nothing changes nothing, and the answer is the same as for a
            // match.
            for (auto& notification : *all) {
                if (number(notification, "id") == request.id())
                    markRead(notification, account.clock.now());
            }
            return done("اعلان خوانده شد.");
        });
}

}
