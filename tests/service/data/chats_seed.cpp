/*
 * Fills an account with linked messengers and chats that come out the same each time, since names,
 * types and avatars follow from fixed tables and running counters. seedMessengers sets up the
 * connections and their logs; seedChats adds the named chats, then branches and customers, and
 * finally changes some of the finished records. The Instagram destinations are added by a function
 * of their own, with a separate ChatSeed. All of them write into the Messengers they are given,
 * and only the times in the logs depend on the current time.
 */
#include "service/data/messengers.h"

namespace palindorvex::service {

namespace {

// Shares its index with latinCities, so both lists must keep the same order and length.
// addBranches reads them without a bounds check, which limits its count to 15.
constexpr const char* cities[] = { "رشت", "لاهیجان", "انزلی", "ساری", "گرگان", "قزوین", "کرج",
    "تهران", "اصفهان", "شیراز", "تبریز", "مشهد", "یزد", "کرمان", "اهواز" };
constexpr const char* latinCities[] = { "rasht", "lahijan", "anzali", "sari", "gorgan", "qazvin",
    "karaj", "tehran", "isfahan", "shiraz", "tabriz", "mashhad", "yazd", "kerman", "ahvaz" };
// With 17 first and 11 last names, which have no common divisor, a full name comes back only after
// 187 customers. seedChats adds 79, so none is repeated.
constexpr const char* firstNames[] = { "مریم", "سارا", "علی", "رضا", "نگار", "حسین", "زهرا", "امیر",
    "الهام", "مهدی", "شیما", "کاوه", "پریسا", "بهنام", "لیلا", "فرهاد", "آیدا" };
constexpr const char* lastNames[] = { "حسینی", "کریمی", "رضایی", "موسوی", "صادقی", "قاسمی", "یوسفی",
    "نوری", "جعفری", "کاظمی", "رحیمی" };

// A row of the table below, with its fields in the order in which ChatSeed::add takes them.
struct Named {
    const char* messenger;
    const char* title;
    const char* username;
    const char* type;
    const char* role;
};
// Wording matters here: addPeculiarities later picks chats by the start of their title and by the
// role "member", so changing either also changes which chats are special.
constexpr Named named[] = {
    { "telegram", "کتاب‌سرای نارون 📚", "naarvan_books", "channel", "admin" },
    { "telegram", "نارون کودک و نوجوان 🧸", "naarvan_kids", "channel", "admin" },
    { "telegram", "پیشنهاد هفته", "naarvan_weekly", "channel", "admin" },
    { "telegram", "حراج", "", "channel", "admin" },
    { "telegram",
        "اطلاع‌رسانی نمایشگاه‌های استانی کتاب، برنامهٔ رونمایی‌ها و دیدار با نویسندگان و مترجمان",
        "naarvan_events", "channel", "admin" },
    { "telegram", "Naarvan Stationery", "naarvan_stationery", "channel", "admin" },
    { "telegram", "همکاران فروشگاه", "", "group", "admin" },
    { "telegram", "سفارش عمدهٔ مدرسه‌ها و کتابخانه‌ها", "", "group",
        "admin" },
    { "telegram", "📖 هر شب ده صفحه", "ten_pages_a_night", "group", "member" },
    { "bale", "کتاب‌سرای نارون", "naarvan_books", "channel", "admin" },
    { "bale", "نارون؛ کتاب‌های درسی و کمک‌درسی", "naarvan_school",
        "channel", "admin" },
    { "bale", "هماهنگی پیک و ارسال", "", "group", "admin" },
    { "eitaa", "کتاب‌سرای نارون", "naarvan_books", "channel", "admin" },
    { "eitaa", "نارون کودک", "naarvan_kids", "channel", "admin" },
    { "eitaa", "لوازم تحریر نارون ✏️", "naarvan_tahrir", "channel", "admin" },
    { "rubika", "کتاب‌سرای نارون", "naarvan_books", "channel", "admin" },
    { "rubika", "مسابقهٔ کتاب‌خوانی تابستان 🏆", "naarvan_summer",
        "channel", "admin" },
    { "rubika_plus", "باشگاه مشتریان نارون", "naarvan_club", "channel", "owner" },
    { "rubika_plus", "گروه والدین کتاب‌خوان", "", "group", "owner" },
    { "splus", "کتاب‌سرای نارون", "naarvan_books", "channel", "owner" },
    { "splus", "دبیران ادبیات گیلان", "", "group", "member" },
    { "whatsapp", "نارون | تازه‌های کتاب", "", "channel", "owner" },
    { "whatsapp", "سفارش‌های امروز 🚚", "", "group", "admin" },
    { "whatsapp", "ناشران همکار", "", "group", "member" },
};

// Adds chats with varied but repeatable details. The counters run on across messengers for as long
// as the object lives, so a chat inserted early shifts the avatars, and a customer the names, of
// those that follow.
class ChatSeed {
public:
    ChatSeed(Messengers& messengers, Media& media)
        : m_messengers(messengers)
        , m_media(media)
    {
    }

    // Returns the stored record itself and not a copy, so that a caller can go on filling it in,
    // as addInstagramDestinations does.
    json::object& add(const QString& messenger, const QString& title, const QString& username,
        const char* type, const char* role)
    {
        ++m_count;
        // Every third chat goes without an avatar: the count is raised first, so chats 1 and 2
        // have one and chat 3 has none.
        const auto avatar = m_count % 3 ? m_media.avatar(m_count) : QString();
        return m_messengers
            .add(messenger,
                { { "id", 0 }, { "title", toJsonString(title) }, { "username", orNull(username) },
                    { "avatar_url", orNull(avatar) }, { "type", type }, { "status", "approved" },
                    { "can_send", true }, { "can_receive", true }, { "role", role },
                    { "cannot_send_reason", nullptr }, { "cannot_receive_reason", nullptr },
                    { "replacements", json::array() }, { "signature", nullptr },
                    { "signature_options",
                        { { "position", "bottom" }, { "separator", "newline" },
                            { "apply_to", "all" } } } })
            .record;
    }

    // Adds one reading club for each of the first `count` cities. Even indexes get a username and
    // every fourth is a channel: 0 is a group with "naarvan_rasht", 1 a group without a username,
    // 3 a channel without one. As channels fall on odd indexes, none of them has a username.
    void addBranches(const QString& messenger, int count)
    {
        for (int i = 0; i < count; ++i) {
            add(messenger,
                QString("باشگاه کتاب‌خوانی نارون – %1").arg(cities[i]),
                i % 2 ? QString() : QString("naarvan_%1").arg(latinCities[i]),
                i % 4 == 3 ? "channel" : "group", "admin");
        }
    }

    void addCustomers(const QString& messenger, int count)
    {
        for (int i = 0; i < count; ++i) {
            // Raised before use, so the first customer takes index 1 of both lists. The remainders
            // wrap each list on its own: customer 23 takes first name 6 and last name 1.
            ++m_customers;
            add(messenger,
                QString("%1 %2").arg(firstNames[m_customers % std::size(firstNames)],
                    lastNames[m_customers % std::size(lastNames)]),
                {}, "private", "contact");
        }
    }

private:
    Messengers& m_messengers;
    Media& m_media;
    int m_count = 0;
    int m_customers = 0;
};

}

void addInstagramDestinations(Messengers& messengers, Media& media)
{
    // A new seed starts its count again, so the third and sixth destinations are the ones without
    // an avatar.
    ChatSeed seed(messengers, media);
    struct Destination {
        const char* title;
        const char* type;
        const char* kind;
        std::initializer_list<json::value_ref> formats;
        int textLimit;
        int albumMaxItems;
    };
    // The limits differ on purpose of the form's checks: the note takes only text of up to 60 and
    // no album, the reel a single video, and the rest up to 10 items.
    const Destination destinations[] = {
        { "پست", "publication", "feed", { "photo", "video" }, 2200, 10 },
        { "استوری", "publication", "story", { "photo", "video" }, 2200, 10 },
        { "ریلز", "publication", "reel", { "video" }, 2200, 1 },
        { "نوت", "publication", "note", { "text" }, 60, 0 },
        { "کانال خوانندگان نارون", "channel", "broadcast", { "text", "photo", "video", "voice" },
            1000, 10 },
        { "نگار صادقی", "private", "direct", { "text", "photo", "video", "voice" }, 1000, 10 },
    };
    for (const auto& destination : destinations) {
        // This must stay a reference, or the keys added below would go into a copy and be lost.
        auto& chat = seed.add("instagram", destination.title, {}, destination.type, "owner");
        chat["destination_kind"] = destination.kind;
        chat["destination_options"]
            = { { "enabled", true }, { "audience", 0 }, { "media_only_acknowledged", false } };
        chat["capabilities"] = { { "formats", json::array(destination.formats) },
            { "text_limit", destination.textLimit },
            { "album_max_items", destination.albumMaxItems } };
    }
}

namespace {

/// Makes some chats special: they can't be written to, add a signature, replace words, or are
/// paused.
void addPeculiarities(Messengers& messengers)
{
    // Counts the clubs across all messengers, not within each one.
    int club = 0;
    // Bound by reference, so the changes reach the stored records.
    for (auto& [id, messenger, record] : messengers.chats()) {
        const auto title = text(record, "title");
        if (text(record, "role") == "member") {
            record["can_send"] = false;
            record["cannot_send_reason"]
                = "در این گروه فقط مدیران می‌توانند پیام بفرستند.";
        }
        // Matching the start also takes in the Telegram channel whose title ends in an emoji. Five
        // of the named chats match.
        if (title.startsWith("کتاب‌سرای نارون")) {
            record["signature"] = "📚 کتاب‌سرای نارون | @naarvan_books";
            record["replacements"] = json::array { { { "from", "نارون" }, { "to", "**نارون**" },
                { "match", "word" }, { "case_sensitive", true } } };
        }
        // Has to follow the block above, which sets the signature; until then it is null. Of the
        // seeded Rubika chats, only the shop's own channel is paused.
        if (messenger == "rubika" && !text(record, "signature").isEmpty())
            record["extras_paused"] = true;
        // The counter rises only for titles that match, because && skips it otherwise. seedChats
        // adds 40 such titles, so four of them, the 9th, 18th, 27th and 36th met, can't receive.
        if (title.startsWith("باشگاه") && ++club % 9 == 0) {
            record["can_receive"] = false;
            record["cannot_receive_reason"]
                = "ربات در این گروه مدیر نیست و پیام‌ها را نمی‌بیند.";
        }
    }
}

}

void seedMessengers(Messengers& messengers, const QDateTime& now)
{
    struct Linked {
        const char* name;
        const char* credential;
        const char* condition;
        bool sending;
    };
    // The rows cover different states: two connections have trouble, and Rubika is connected but
    // has sending switched off.
    constexpr Linked linked[] = {
        { "telegram", "6048213377:AAHq3vW0mZ7-kTnR2dXbE5uYcL9sJf1oPgQ", "connected", true },
        { "bale", "1482205591:Zk4mWc8TqR7vNx2LbYd5HsJf0uEgPa3o", "webhook_delivery_error", true },
        { "eitaa", "tvm-5c1e0b7a94d24f3f8a6e", "connected", true },
        { "rubika", "BHDFC0KTMVLEWNQJXSYOZGPIRAUBHDFC", "connected", false },
        { "rubika_plus", "989121234567", "auth_required", true },
        { "splus", "989121234567", "connected", true },
        { "whatsapp", "989121234567", "connected", true },
        { "instagram", "", "connected", true },
    };
    for (const auto& [name, credential, condition, sending] : linked) {
        // The result is used without a check, so each name in the table must be one that
        // Messengers knows.
        auto& messenger = *messengers.find(name);
        messengers.link(messenger, credential);
        // Condition and sending are written after `link`, so the table's values stand whatever
        // linking sets.
        messenger.condition = condition;
        messenger.sending = sending;
    }

    // Makes a log entry dated `hours` before now, with its date in the Solar Hijri calendar.
    // Entries older than 48 hours count as read: those of 3, 20 and 6 hours are unread, the one of
    // 90 is read.
    const auto log = [&](int id, const char* chat, const char* title, const char* error,
                         int hours) {
        const auto when = now.addSecs(-hours * 3600);
        return json::object { { "id", id }, { "event_type", "register" },
            { "chat_identifier", chat }, { "chat_title", title }, { "error_fa", error },
            { "is_read", hours > 48 },
            { "created_at_fa",
                toJsonString(toSolarHijri(when.date(), '/') + when.time().toString(" HH:mm")) } };
    };
    // Listed from newest to oldest, with ids that fall accordingly.
    messengers.find("telegram")->logs = {
        log(31, "@ketab_gilan", "کتاب گیلان", "ربات هنوز مدیر این کانال نیست.", 3),
        log(30, "-1001884520017", "گروه ناشران",
            "این گروه پیش‌تر اضافه شده است.", 20),
        log(27, "@naarvan_old", "", "کانالی با این نشانی پیدا نشد.", 90),
    };
    messengers.find("bale")->logs = {
        log(44, "@daneshamooz_rasht", "دانش‌آموزان رشت",
            "ربات از این گروه حذف شده است.", 6),
    };
}

void seedChats(Messengers& messengers, Media& media)
{
    // One seed serves all the calls below, so their order decides which avatars and names the
    // chats get.
    ChatSeed seed(messengers, media);
    for (const auto& [messenger, title, username, type, role] : named)
        seed.add(messenger, title, username, type, role);
    // Fifteen uses up the whole list of cities; a larger count would read past its end.
    seed.addBranches("telegram", 15);
    seed.addBranches("bale", 8);
    seed.addBranches("rubika_plus", 6);
    seed.addBranches("whatsapp", 10);
    seed.addCustomers("telegram", 22);
    // Names go on where the Telegram customers stopped, at number 23, so the two messengers don't
    // begin with the same people.
    seed.addCustomers("bale", 9);
    seed.addCustomers("rubika", 4);
    seed.addCustomers("rubika_plus", 7);
    seed.addCustomers("splus", 9);
    seed.addCustomers("whatsapp", 28);
    // Comes last because it walks over the finished chats; one added after it would stay ordinary.
    addPeculiarities(messengers);
}

}
