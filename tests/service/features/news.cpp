/*
 * Answers requests about news watches, the customer's own feeds, the terms and the articles found.
 * One desk object holds the state, seeded when the routes are registered, and the handlers that
 * need it share it. A watch refers to feeds and chats by id: saving checks these references, and
 * removing a feed takes its id out of the watches. New watches, and switching one on, depend on
 * the terms having been accepted.
 */
#include "service/data/news.h"

#include <QRegularExpression>
#include <QUrl>

// News monitoring. Customers whose phone number ends in 00 don't have it.

namespace palindorvex::service {

namespace {

/// The current version of the terms. Customers who have accepted an older one have to accept this
/// one too.
constexpr auto termsVersion = "1405-2";

Answer refused(int status, const char* code, const QString& message)
{
    // The outer function has to be named with its namespace, because this overload hides it within
    // the unnamed namespace.
    auto answer = service::refused(status, message);
    auto body = parseJson(answer.body).as_object();
    body["code"] = code;
    answer.body = toBytes(body);
    return answer;
}

// The result points into the array and is valid until elements are added or removed; null means
// that no record has the id.
json::object* find(json::array& records, int id)
{
    for (auto& record : records) {
        if (number(record, "id") == id)
            return &record.as_object();
    }
    return nullptr;
}

bool remove(json::array& records, int id)
{
    // The lookup guards the erasure below, which needs an element that exists.
    const auto* record = find(records, id);
    if (!record)
        return false;
    records.erase(std::ranges::find_if(
        records, [id](const Json& other) { return number(other, "id") == id; }));
    return true;
}

// Never fails on a missing key: it puts an empty array there, and also replaces a value of another
// type, null included, with one. Calling it can therefore change the record.
json::array& listIn(json::object& record, std::string_view key)
{
    auto& value = record[key];
    return value.is_array() ? value.get_array() : value.emplace_array();
}

// Holds the news state of one account and turns requests into changes to it. Watches and feeds
// draw their ids from the same counter, so an id given to a new watch is not given to a new feed
// as well.
class NewsDesk {
public:
    explicit NewsDesk(Account& account)
        : m_account(account)
        , m_news(seedNews(account))
    {
    }

    Json overview()
    {
        // The count is brought up to date here, when the overview is requested, and not whenever a
        // feed is added or removed.
        m_news.limits["feeds_used"] = m_news.feeds.size();
        return { { "watches", m_news.watches }, { "limits", m_news.limits },
            { "message", newsTemplates() }, { "legal", terms() }, { "feeds", m_news.feeds } };
    }
    Json terms() const
    {
        return { { "version", termsVersion }, { "required", true },
            { "accepted", m_news.hasAcceptedTerms } };
    }

    // Creates a watch when known is null and otherwise updates the one it points to.
    Answer save(const Json& body, json::object* known)
    {
        // The changes are made on a copy, so a watch that is refused leaves the stored one
        // untouched. Fields that the body omits keep their stored or default values.
        auto watch = known ? *known : emptyWatch();
        for (const auto& [key, value] : body.as_object())
            watch[key] = value;
        // The check sees the merged watch, so a request that changes one field is still judged
        // together with the others.
        if (auto objection = this->objection(watch, !known))
            return *objection;
        // A missing list ends up as null as well, because listIn first turns it into an empty one.
        // With only_feeds set, the empty list stays.
        if (!isTrue(watch, "only_feeds") && listIn(watch, "sources").empty())
            watch["sources"] = nullptr;
        // The service sorts the ids, so clients can't rely on the order in which they sent them.
        auto& chats = listIn(watch, "chat_ids");
        std::sort(chats.begin(), chats.end(), [](const Json& one, const Json& other) {
            return one.to_number<qint64>() < other.to_number<qint64>();
        });
        // Assigning through the pointer updates the record inside the desk's list.
        if (known)
            return done("پایش ذخیره شد.", *known = watch);
        // The id is taken after the checks, so refused attempts use none up.
        watch["id"] = ++m_news.lastId;
        m_news.watches.push_back(watch);
        return done("پایش ساخته شد.", watch);
    }
    Answer save(const Request& request)
    {
        auto* watch = find(m_news.watches, request.id());
        return watch ? save(request.json(), watch) : missing();
    }
    Answer toggle(const Request& request)
    {
        auto* watch = find(m_news.watches, request.id());
        if (!watch)
            return missing();
        const bool isOn = isTrue(request.json(), "is_active");
        // Switching a watch off is possible without accepting the terms; switching it on isn't.
        if (isOn && !m_news.hasAcceptedTerms)
            return termsChanged();
        (*watch)["is_active"] = isOn;
        return done(isOn ? "پایش روشن شد." : "پایش خاموش شد.", *watch);
    }
    Answer removeWatch(const Request& request)
    {
        if (!remove(m_news.watches, request.id()))
            return missing();
        // The whole overview is sent back, so the client gets the remaining watches without
        // another request.
        return done("پایش حذف شد.", overview());
    }

    Answer acknowledge(const Json& body)
    {
        // Consent to another version than the current one doesn't count and is answered as if the
        // terms had changed.
        if (text(body, "version") != termsVersion)
            return termsChanged();
        // The client can also send false here, which withdraws an earlier consent.
        m_news.hasAcceptedTerms = isTrue(body, "accepted");
        return done("تأیید شما ثبت شد.", terms());
    }

    Answer addFeed(const Json& body)
    {
        const QUrl url(text(body, "url"));
        // An address without a host, such as a bare word, is refused before the limit is looked
        // at.
        if (url.host().isEmpty() || !url.scheme().startsWith("http"))
            return refused(422, "news_feed_invalid", "این نشانی خوراک RSS ندارد.");
        // The limit is the number of feeds allowed: with a limit of 3, the third feed is accepted
        // and the fourth refused.
        if (qint64(m_news.feeds.size()) >= number(m_news.limits, "feeds"))
            return refused(422, "news_feed_limit",
                "به سقف سایت‌های خودتان رسیده‌اید.");
        const auto label = text(body, "title");
        // The title is what is displayed and falls back to the host, while the label records what
        // the customer wrote.
        json::object feed { { "id", ++m_news.lastId }, { "url", toJsonString(url.toString()) },
            { "title", toJsonString(label.isEmpty() ? url.host() : label) },
            { "label", orNull(label) }, { "status", "active" }, { "health", "checking" },
            { "last_article_at", nullptr } };
        m_news.feeds.push_back(feed);
        return done("سایت اضافه شد.", feed);
    }
    Answer renameFeed(const Request& request)
    {
        auto* feed = find(m_news.feeds, request.id());
        if (!feed)
            return missing();
        // An empty title undoes a renaming: the displayed title becomes the host of the feed's
        // address again.
        const auto label = text(request.json(), "title");
        (*feed)["label"] = orNull(label);
        (*feed)["title"] = toJsonString(label.isEmpty() ? QUrl(text(*feed, "url")).host() : label);
        return done("اسم سایت عوض شد.", *feed);
    }
    Answer removeFeed(const Request& request)
    {
        if (!remove(m_news.feeds, request.id()))
            return missing();
        // Without this, watches would keep an id that objection rejects, and saving them would
        // fail until the client dropped it.
        for (auto& watch : m_news.watches) {
            auto& ids = listIn(watch.as_object(), "feed_ids");
            ids.erase(std::remove(ids.begin(), ids.end(), Json(request.id())), ids.end());
        }
        return done("سایت حذف شد.", Json { { "feeds", m_news.feeds } });
    }

    Json found(const Request& request) const
    {
        // Pointers are collected so that the articles aren't copied just to cut out a page.
        std::vector<const json::object*> list;
        for (const auto& item : m_news.found)
            list.push_back(&item);
        return page(request, list);
    }

private:
    // The defaults for a new watch. The title is deliberately no valid one: unless the request
    // brings a title and keywords, objection refuses the watch.
    static json::object emptyWatch()
    {
        return { { "title", "" }, { "is_active", true },
            { "message_options", { { "digits", "fa" } } }, { "feed_ids", json::array() },
            { "only_feeds", false } };
    }
    static Answer missing() { return refused(404, "news_not_found", "دیگر وجود ندارد."); }
    static Answer termsChanged()
    {
        return refused(409, "news_terms_changed",
            "شرایط کوروان به‌روز شده است. نسخهٔ تازه را بخوانید و تأیید کنید.");
    }

    /// An answer with the reason why the watch can't be saved; empty when it can.
    std::optional<Answer> objection(json::object& watch, bool isNew)
    {
        const auto limit = number(m_news.limits, "watches");
        // Consent and the number of watches matter for new watches alone, so existing ones can
        // still be edited when the limit is reached or consent is withdrawn. The first objection
        // found is the one reported.
        if (isNew && !m_news.hasAcceptedTerms)
            return termsChanged();
        if (isNew && qint64(m_news.watches.size()) >= limit)
            return refused(422, "news_watch_limit",
                QString("بیشتر از %1 پایش نمی‌توانید داشته باشید.")
                    .arg(limit));
        if (text(watch, "title").isEmpty() || listIn(watch, "keywords").empty())
            return refused(422, "news_keyword_invalid",
                "نام و کلیدواژه‌ها را بنویسید.");
        // Ids must be integers in the JSON, as as_int64 throws for any other kind of number or
        // value.
        for (const auto& id : listIn(watch, "feed_ids")) {
            if (!find(m_news.feeds, int(id.as_int64())))
                return refused(
                    422, "news_feed_not_found", "یکی از سایت‌ها دیگر نیست.");
        }
        for (const auto& id : listIn(watch, "chat_ids")) {
            if (!m_account.messengers.chat(int(id.as_int64())))
                return refused(
                    422, "news_chat_not_found", "یکی از کانال‌ها دیگر نیست.");
        }
        return templateObjection(text(watch, "message_template"));
    }
    static std::optional<Answer> templateObjection(const QString& written)
    {
        // Matches lower-case letters and underscores in braces. Text such as {Title} or {1}
        // doesn't match and is left unchecked as ordinary words.
        static const QRegularExpression field("\\{[a-z_]+\\}");
        const auto known = newsTemplates().at("placeholders").as_object();
        for (const auto& match : field.globalMatch(written)) {
            // The captured text includes the braces, so the placeholders are keyed with them too.
            if (!known.contains(match.captured().toStdString()))
                return refused(422, "news_template_unknown",
                    "بخش " + match.captured() + " در متن پیام شناخته نیست.");
        }
        return {};
    }

    Account& m_account;
    News m_news;
};

/// A suggested watch that fits the customer's description.
Json suggestion(const Json& body)
{
    const auto description = text(body, "description");
    if (description.contains("کتاب"))
        return { { "title", "دنیای کتاب" },
            { "keywords", { "کتاب", "رونمایی کتاب", "نمایشگاه کتاب", "ناشر" } },
            { "excluded", json::array { "کتاب درسی" } }, { "exact_words", true } };
    // Splits at everything that is neither a letter nor a zero-width non-joiner, which Persian
    // uses inside words and which must not tear them apart.
    QStringList words = description.split(QRegularExpression("[^\\p{L}\\x{200C}]+"));
    // Short words are dropped and the first four others become keywords: "a new club for local
    // football fans today" gives "club", "local", "football" and "fans", with "club" in the title.
    words.removeIf([](const QString& word) { return word.size() < 4; });
    json::array keywords;
    for (const auto& word : words.mid(0, 4))
        keywords.push_back(toJsonString(word));
    // value(0) yields an empty string when no word is left, where indexing would be invalid.
    return { { "title", toJsonString("اخبار " + words.value(0)) }, { "keywords", keywords },
        { "excluded", json::array { "شایعه" } }, { "exact_words", false } };
}

}

void serveNews(Account& account)
{
    // The handlers hold copies of this pointer, which keeps the desk alive after this function has
    // returned.
    const auto desk = std::make_shared<NewsDesk>(account);
    // Puts the same availability check in front of each news route, so the handlers don't have to
    // repeat it.
    const auto on = [&account](const QString& route, const Router::Handler& handler) {
        // Decided once, at registration: a later change of the phone number has no effect on these
        // routes.
        const bool isAvailable = !account.phone.endsWith("00");
        account.router.on(route, [isAvailable, handler](const Request& request) {
            return isAvailable
                ? handler(request)
                : refused(403, "news_not_available", "کوروان هنوز برای حساب شما فعال نشده است.");
        });
    };
    on("GET /api/v1/news/watches", [desk](const Request&) {
        return done("پایش‌ها دریافت شد.", desk->overview());
    });
    on("POST /api/v1/news/watches",
        [desk](const Request& request) { return desk->save(request.json(), nullptr); });
    on("PATCH /api/v1/news/watches/{id}",
        [desk](const Request& request) { return desk->save(request); });
    on("DELETE /api/v1/news/watches/{id}",
        [desk](const Request& request) { return desk->removeWatch(request); });
    on("POST /api/v1/news/watches/{id}/toggle",
        [desk](const Request& request) { return desk->toggle(request); });
    // The suggestion is computed from the description alone and saves nothing; the client creates
    // the watch with a separate request.
    on("POST /api/v1/news/watches/suggest-keywords", [](const Request& request) {
        return done("پیشنهاد آماده است.", suggestion(request.json()));
    });
    on("GET /api/v1/news/sources", [&account](const Request&) {
        return done("خبرگزاری‌ها دریافت شد.",
            Json { { "sources", newsAgencies(account.media) } });
    });
    on("GET /api/v1/news/history", [desk](const Request& request) {
        return done("خبرهای پیدا شده دریافت شد.", desk->found(request));
    });
    on("GET /api/v1/news/legal",
        [desk](const Request&) { return done("شرایط کوروان دریافت شد.", desk->terms()); });
    on("POST /api/v1/news/legal/acknowledge",
        [desk](const Request& request) { return desk->acknowledge(request.json()); });
    on("POST /api/v1/news/feeds",
        [desk](const Request& request) { return desk->addFeed(request.json()); });
    on("PATCH /api/v1/news/feeds/{id}",
        [desk](const Request& request) { return desk->renameFeed(request); });
    on("DELETE /api/v1/news/feeds/{id}",
        [desk](const Request& request) { return desk->removeFeed(request); });
}

}
