#include "service/data/news.h"

namespace palindorvex::service {

namespace {

struct Agency {
    const char* id;
    const char* name;
    bool hasLogo = true;
    bool feedOnly = false;
};
constexpr Agency agencies[] = {
    { "tooska", "خبرگزاری توسکا" },
    { "sepidar", "پیک سپیدار" },
    { "arghavan", "ارغوان‌نیوز", true, true },
    { "baloot", "روزنامهٔ بلوط" },
    { "termeh", "بازار ترمه", false },
    { "chakavak", "چکاوک خبر" },
    { "fanoos", "فانوس آنلاین" },
    { "kaj", "کاج اقتصادی" },
    { "abgineh", "آبگینه؛ فرهنگ و هنر" },
    { "pamchal", "ورزش پامچال", false, true },
    { "nilgoon", "فناوری نیلگون" },
    { "babooneh", "سلامت بابونه" },
    { "pishran", "پیشران؛ دنیای خودرو" },
    { "ketabnama", "کتاب‌نما" },
    { "mordab", "صدای گیلان", false },
    { "azin", "دانش آذین" },
};

/// A topic of the news, on which each news agency has stories of its own.
struct Topic {
    const char* title;
    const char* watch;
};
constexpr Topic topics[] = {
    { "نمایشگاه کتاب %1 با حضور ۱۲۰ ناشر گشایش یافت", "خبرهای کتاب" },
    { "کاغذ تحریر در %1 ارزان‌تر شد", "قیمت کاغذ" },
    { "کتابخانهٔ تازهٔ %1 با ۴۰ هزار جلد کتاب باز شد", "خبرهای کتاب" },
    { "نویسندهٔ اهل %1 برندهٔ جایزهٔ داستان کوتاه شد", "خبرهای کتاب" },
    { "چاپخانه‌داران %1 از کمبود کاغذ می‌گویند", "قیمت کاغذ" },
    { "طرح اهدای کتاب به مدرسه‌های %1 آغاز شد", "خبرهای کتاب" },
};
constexpr const char* places[] = { "رشت", "لاهیجان", "انزلی", "ساری", "گرگان", "قزوین", "کرج",
    "اصفهان", "شیراز", "تبریز", "یزد", "کرمان", "همدان", "سنندج" };

constexpr const char* reasons[] = { "quota", "rate_limited", "no_channels", "stale",
    "not_available", "ai_filtered", "duplicate" };

constexpr auto ownText
    = "📚 **{title}**\n\n{summary}\n\n[متن کامل در {source}]({link})\n{hashtags}";

QList<int> channels(const Account& account, int count)
{
    QList<int> chosen;
    for (const auto& chat : account.messengers.chats()) {
        if (chosen.size() < count && text(chat.record, "type") == "channel"
            && isTrue(chat.record, "can_send"))
            chosen.append(chat.id);
    }
    return chosen;
}

json::array list(const QList<int>& numbers) { return json::array(numbers.begin(), numbers.end()); }

json::object watch(int id, const char* title, std::initializer_list<json::value_ref> keywords)
{
    return { { "id", id }, { "title", title }, { "keywords", json::array(keywords) },
        { "excluded_keywords", json::array() }, { "sources", nullptr },
        { "chat_ids", json::array() }, { "is_active", true }, { "delivery", "instant" },
        { "quiet_hours", nullptr }, { "ai_summary", false }, { "message_template", nullptr },
        { "search_scope", "full" }, { "ai_filter", nullptr }, { "dedupe", false },
        { "message_options", { { "digits", "fa" } } }, { "exact_words", false },
        { "send_image", false }, { "feed_ids", json::array() }, { "only_feeds", false } };
}

json::array watches(const Account& account)
{
    auto books = watch(31, "خبرهای کتاب", { "کتاب", "کتابخانه", "ناشر", "نویسنده" });
    books["excluded_keywords"] = json::array { "کتاب‌سوزی" };
    books["chat_ids"] = list(channels(account, 4));
    books["message_template"] = ownText;
    books["send_image"] = true;
    books["feed_ids"] = json::array { 12 };

    auto paper = watch(32, "قیمت کاغذ", { "کاغذ تحریر", "بازار کاغذ", "چاپخانه" });
    paper["sources"] = { "kaj", "termeh", "tooska", "sepidar" };
    paper["chat_ids"] = list(channels(account, 1));
    paper["delivery"] = "hourly";
    paper["quiet_hours"] = { { "start", "23:00" }, { "end", "07:00" } };
    paper["search_scope"] = "lead";
    paper["ai_filter"] = "فقط خبرهایی که به قیمت کاغذ در ایران مربوط است.";
    paper["dedupe"] = true;

    auto writers = watch(33, "یادداشت‌های همکاران", { "معرفی کتاب" });
    writers["sources"] = json::array();
    writers["only_feeds"] = true;
    writers["feed_ids"] = { 11, 12 };
    writers["chat_ids"] = list(channels(account, 2));
    writers["is_active"] = false;
    writers["search_scope"] = "lead";
    return { books, paper, writers };
}

json::array feeds(const QDateTime& now)
{
    return {
        { { "id", 11 }, { "url", "https://www.varagh.example/rss" }, { "title", "مجلهٔ ورق" },
            { "label", nullptr }, { "status", "active" }, { "health", "ok" },
            { "last_article_at", instant(now.addSecs(-5400)) } },
        { { "id", 12 }, { "url", "https://ghafaseh.example/feed" }, { "title", "قفسه" },
            { "label", "قفسه" }, { "status", "active" }, { "health", "failing" },
            { "last_article_at", instant(now.addDays(-3)) } },
        { { "id", 13 }, { "url", "https://nashr-e-baran.example/rss" },
            { "title", "nashr-e-baran.example" }, { "label", nullptr }, { "status", "pending" },
            { "health", "checking" }, { "last_article_at", nullptr } },
    };
}

json::object limits(bool established)
{
    return { { "watches", established ? 4 : 1 }, { "keywords", established ? 10 : 3 },
        { "channels", established ? 8 : 2 }, { "sources", established ? -1 : 5 },
        { "messages", 900 }, { "messages_used", established ? 212 : 0 },
        { "messages_remaining", established ? 688 : 900 }, { "resets", "daily" },
        { "ai_summary", "available" }, { "ai_tools", "available" }, { "ai", true },
        { "feeds", established ? 5 : 1 }, { "feeds_used", established ? 3 : 0 },
        { "user_feeds", "available" } };
}

QString titleOf(int number)
{
    return QString(topics[number % std::size(topics)].title)
        .arg(places[number / 2 % std::size(places)]);
}

/// Gives the story its state. Most were sent, but every page of the list has one of each other
/// state.
void settle(json::object& item, int number, const QDateTime& now)
{
    switch (number % 8) {
    case 1:
        item["status"] = "held";
        item["send_after"] = instant(now.addSecs(1800 + 60 * number));
        break;
    case 3:
    case 6: {
        const std::string_view reason = reasons[number / 3 % std::size(reasons)];
        item["status"] = "skipped";
        item["reason"] = reason;
        if (reason == "ai_filtered")
            item["ai_reason"] = "خبر دربارهٔ کتاب درسی است، نه بازار کاغذ.";
        if (reason == "duplicate")
            item["duplicate_of"] = toJsonString(titleOf(number + 6));
        break;
    }
    case 4:
        item["status"] = number % 3 ? "queued" : "failed";
        item["reason"] = number % 3 ? Json() : Json("telegram_error");
        break;
    default:
        item["status"] = "sent";
    }
}

json::object story(int number, const QDateTime& now, const Media& media)
{
    const auto& agency = agencies[number * 5 % std::size(agencies)];
    const auto published = now.addSecs(-420 - 2340 * number);
    const auto picture = "news/" + QString::number(number) + ".png";
    json::object item { { "id", 9000 - number }, { "reason", nullptr }, { "ai_reason", nullptr },
        { "duplicate_of", nullptr }, { "send_after", nullptr }, { "message_id", nullptr },
        { "chats_count", 1 + number % 4 },
        { "watches", json::array { topics[number % std::size(topics)].watch } },
        { "article",
            { { "title", toJsonString(titleOf(number)) },
                { "url",
                    toJsonString(
                        QString("https://%1.example/news/%2").arg(agency.id).arg(number)) },
                { "image_url", number % 3 ? toJsonString(media.addressOf(picture)) : Json() },
                { "source_id", agency.id }, { "source_name", agency.name },
                { "published_at", instant(published) } } },
        { "created_at", instant(published.addSecs(240)) } };
    settle(item, number, now);
    return item;
}

/// Links the newest sent stories with the customer's news messages, so that their delivery can be
/// followed.
void publish(std::vector<json::object>& found, Messages& messages)
{
    std::vector<int> posted;
    for (const auto* message : messages.list()) {
        if (text(*message, "status") == "news" && text(*message, "type") == "text")
            posted.push_back(number(*message, "id"));
    }
    auto next = posted.begin();
    for (auto& item : found) {
        if (next == posted.end())
            return;
        if (text(item, "status") != "sent")
            continue;
        item["message_id"] = *next;
        const auto title = text(item.at("article"), "title");
        (*messages.find(*next++))["content"] = toJsonString("📰 **" + title + "**");
    }
}

}

News seedNews(Account& account)
{
    News news { .limits = limits(account.established) };
    if (!account.established)
        return news;
    const auto now = account.clock.now();
    news.watches = watches(account);
    news.feeds = feeds(now);
    for (int number = 0; number < 74; ++number)
        news.found.push_back(story(number, now, account.media));
    publish(news.found, account.messages);
    return news;
}

json::array newsAgencies(const Media& media)
{
    json::array list;
    for (const auto& agency : agencies) {
        const auto logo = media.addressOf("avatars/" + QString(agency.id) + ".png");
        list.push_back(
            { { "id", agency.id }, { "name", agency.name }, { "feed_only", agency.feedOnly },
                { "site", toJsonString("https://" + QString(agency.id) + ".example") },
                { "logo", agency.hasLogo ? toJsonString(logo) : Json() } });
    }
    return list;
}

json::object newsTemplates()
{
    constexpr auto standard = "📰 **{title}**\n\n{summary}\n\n"
                              "🔗 [ادامه‌ی خبر در {source}]({link})\n🕒 {time}";
    return {
        { "default_template", standard },
        { "max_length", 1000 },
        { "placeholders",
            { { "{title}", "تیتر" }, { "{summary}", "خلاصه" }, { "{full_text}", "متن کامل" },
                { "{source}", "خبرگزاری" }, { "{link}", "لینک خبر" }, { "{time}", "زمان خبر" },
                { "{clock}", "ساعت" }, { "{date}", "تاریخ" }, { "{weekday}", "روز هفته" },
                { "{category}", "دسته" }, { "{keyword}", "کلیدواژه" },
                { "{hashtags}", "هشتگ‌ها" }, { "{watch}", "اسم پایش" } } },
        { "presets",
            { { "standard", standard }, { "short", "⚡ **{title}**\n[{source}]({link})" },
                { "full", "📰 **{title}**\n\n{full_text}\n\n🔗 [{source}]({link})\n{hashtags}" },
                { "bulletin",
                    "🔴 **{title}**\n🗓 {weekday} {date}، {clock}\n\n##{summary}##\n\n"
                    "[متن کامل خبر]({link})" } } },
    };
}

}
