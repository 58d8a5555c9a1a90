/*
 * Keeps automatic reply rules in memory and answers the routes that list, change and try them.
 * serveAutoReplies makes one ReplyDesk that its handlers share, so a change made by one request is
 * seen by the next. The order of the rules carries meaning: they stand in line for the mostOn
 * places, and in tryText the first match answers. Whether a rule is paused is worked out from its
 * position by isAnswering, so methods hand on references to the stored rules, not copies.
 */
#include "service/account.h"

// Automatic replies. Of the shop's rules, three can be active at a time.

namespace palindorvex::service {

namespace {

// The limit is for all platforms together, not for each one.
constexpr int mostOn = 3;

json::object trigger(const char* key, const char* title, const char* hint)
{
    return { { "key", key }, { "title", title }, { "hint", hint } };
}

json::object rule(const char* platform, const char* name, const char* trigger,
    std::initializer_list<json::value_ref> keywords, const char* reply, const char* description)
{
    // QByteArray compares the text; == on two const char* would compare addresses.
    const bool isComment = QByteArray(trigger) == "comment";
    // The record has no id yet; add gives it one. Empty keywords give the match "any", so the rule
    // fits whatever is written, and the trigger "comment" makes the action a reply_comment.
    return { { "platform", platform }, { "name", name }, { "description", description },
        { "enabled", true }, { "trigger", trigger },
        { "match", keywords.size() ? "keywords" : "any" }, { "keywords", json::array(keywords) },
        { "actions",
            { { { "type", isComment ? "reply_comment" : "send_message" }, { "text", reply } } } },
        { "once_per_person", true }, { "hours", nullptr }, { "replies_count", 0 } };
}

struct Offer {
    const char* key;
    const char* title;
    bool isReady;
};
// An offer that isn't ready still appears in the catalog, with a badge and without templates.
constexpr Offer offers[] = {
    { "whatsapp", "واتساپ", true },
    { "instagram", "اینستاگرام", true },
    { "eitaa_account", "ایتا", true },
    { "rubika_plus", "روبیکا", true },
    { "splus", "سروش‌پلاس", true },
    { "telegram_account", "تلگرام", false },
};

json::array triggersOf(const QString& platform)
{
    json::array triggers { trigger(
        "message", "پیام", "وقتی کسی در چت خصوصی پیام می‌دهد") };
    if (platform == "instagram") {
        triggers.push_back(trigger("story_reply", "جواب استوری",
            "وقتی کسی به استوری شما جواب می‌دهد"));
        triggers.push_back(trigger("comment", "کامنت",
            "وقتی کسی زیر پست شما کامنت می‌گذارد"));
    }
    return triggers;
}

json::array templatesOf(const char* platform)
{
    // Positions count here: index 1 must stay the rule for the closed hours, because the code
    // below sets its hours and ReplyDesk's constructor copies it by that index.
    json::array templates {
        rule(platform, "قیمت", "message", { "قیمت", "چنده" },
            "سلام {name} 🌷 قیمت همهٔ کتاب‌ها در کانال هست: @naarvan_books",
            "به کسی که قیمت می‌پرسد"),
        rule(platform, "بیرون از ساعت کاری", "message", {},
            "سلام {name}، الان بسته‌ایم. فردا از ساعت ۹ جواب می‌دهیم.",
            "شب‌ها و روزهای تعطیل"),
    };
    // The start is later than the end, so the span runs over midnight: 15 hours.
    templates[1].as_object()["hours"] = { { "from", "18:00" }, { "to", "09:00" } };
    if (QByteArray(platform) == "instagram")
        templates.push_back(rule(platform, "جواب کامنت قیمت", "comment", { "قیمت" },
            "{name} عزیز، قیمت را در دایرکت فرستادیم 📚", "زیر پست‌ها"));
    return templates;
}

class ReplyDesk {
public:
    explicit ReplyDesk(Account& account)
        : m_account(account)
    {
        // The last digit of the phone number picks the starting point of an established account: 9
        // gives no rules, 8 gives one, the others give four. All four are switched on, one more
        // than mostOn, so the last is paused from the beginning. This is possible because add
        // doesn't check the limit.
        if (!account.established || account.phone.endsWith('9'))
            return;
        add(rule("whatsapp", "ارسال سفارش", "message", { "ارسال", "پیک", "کی می‌رسه" },
            "سلام {name}، سفارش‌ها هر روز ساعت ۱۷ با پیک فرستاده می‌شوند.",
            ""));
        // Set afterwards, since add resets the count to 0.
        m_rules.back()["replies_count"] = 128;
        if (account.phone.endsWith('8'))
            return;
        auto night = templatesOf("whatsapp")[1].as_object();
        add(night);
        add(rule("instagram", "قیمت در کامنت", "comment", { "قیمت", "چند" },
            "{name} عزیز، قیمت را در دایرکت فرستادیم 📚", ""));
        add(rule("instagram", "خوشامد", "message", {}, "سلام {name} 🌷 چطور کمکت کنیم؟", ""));
    }

    Answer catalog() const
    {
        json::array platforms, accounts;
        for (const auto& [key, title, isReady] : offers) {
            platforms.push_back({ { "key", key }, { "title", title }, { "ready", isReady },
                { "badge", isReady ? Json() : Json("به‌زودی") },
                { "active", activeOn(key) }, { "triggers", triggersOf(key) },
                { "templates", isReady ? templatesOf(key) : json::array() } });
            // Messengers without a sending state are left out. The ids are positions in the
            // answer, starting at 1, so leaving one out makes no gap.
            const auto* messenger = m_account.messengers.find(key);
            if (messenger && messenger->sending)
                accounts.push_back({ { "id", int(accounts.size()) + 1 }, { "platform", key },
                    { "username", orNull(messenger->username) },
                    { "connected", messenger->isConnected() },
                    { "sending", *messenger->sending } });
        }
        return done("پاسخ‌های خودکار دریافت شد.",
            Json { { "platforms", platforms }, { "limit", limit() }, { "accounts", accounts } });
    }
    Answer index(const Request& request) const
    {
        // The items belong to one platform, but limit counts the rules of all. For the four seeded
        // rules, whatsapp lists two items while used is 3.
        json::array items;
        for (const auto& record : m_rules) {
            if (text(record, "platform") == request.value("platform"))
                items.push_back(written(record));
        }
        return done("پاسخ‌ها دریافت شد.",
            Json { { "items", items }, { "limit", limit() } });
    }
    Answer history(const Request& request) const
    {
        // Without an answering rule on the platform the history is empty; a rule that is merely
        // paused there doesn't count.
        if (!activeOn(request.value("platform")))
            return done("هنوز چیزی نیست.", Json { { "items", json::array() } });
        constexpr std::pair<const char*, const char*> messages[] = {
            { "مریم حسینی", "سلام، سفارشم کی می‌رسه؟" },
            { "علی کریمی", "ارسال به لاهیجان هم دارید؟" },
            { "نگار صادقی", "کتاب «کلیدر» موجوده؟" },
            { "رضا موسوی", "پیک امروز میاد؟" },
            { "سارا رضایی", "هزینهٔ ارسال چقدره؟" },
            { "امیر نوری", "سلام، ارسال با پست هم هست؟" },
            { "الهام جعفری", "ممنون، رسید 🌷" },
        };
        json::array items;
        for (const auto& [sender, message] : messages) {
            // The place decides the rest: 2 and 6 are skipped, the ids fall from 900 to 894, and
            // the times go back in steps of 1900 seconds, so the list runs from newest to oldest.
            const int place = int(items.size());
            const bool isAnswered = place != 2 && place != 6;
            items.push_back({ { "id", 900 - place }, { "kind", "message" },
                { "status", isAnswered ? "sent" : "skipped" },
                { "reason",
                    isAnswered
                        ? Json()
                        : Json("هیچ پاسخی به این پیام نمی‌خورد.") },
                { "sender", sender }, { "text", message },
                { "reply",
                    isAnswered
                        ? Json(
                              "سفارش‌ها هر روز ساعت ۱۷ با پیک فرستاده می‌شوند.")
                        : Json() },
                { "created_at", instant(m_account.clock.now().addSecs(-1900 * (place + 1))) },
                { "auto_reply", { { "name", "ارسال سفارش" } } } });
        }
        return done("آخرین جواب‌ها دریافت شد.", Json { { "items", items } });
    }

    Answer create(const Request& request)
    {
        const auto body = request.json().as_object();
        // this-> is needed, because the variable being declared already hides the method of the
        // same name in its own initializer.
        if (auto objection = this->objection(body, isTrue(body, "enabled")))
            return *objection;
        // written gets the reference into m_rules that add returns. With body itself, isAnswering
        // couldn't find the rule's position.
        return done("پاسخ خودکار ساخته شد.", written(add(body)));
    }
    Answer update(const Request& request)
    {
        return withRule(request, [&](json::object& known) {
            const auto body = request.json().as_object();
            // Only a change from off to on needs a free place. A rule that is already on, even a
            // paused one, can be saved while the limit is used up.
            if (auto objection
                = this->objection(body, isTrue(body, "enabled") && !isTrue(known, "enabled")))
                return *objection;
            // Keys that the body lacks keep their old values.
            for (const auto& [key, value] : body)
                known[key] = value;
            return done("پاسخ خودکار ذخیره شد.", written(known));
        });
    }
    Answer toggle(const Request& request)
    {
        return withRule(request, [&](json::object& known) {
            const bool isOn = isTrue(request.json(), "enabled");
            // on() counts paused rules too. With four on, switching one off leaves three, and
            // switching it on again is refused until another goes off.
            if (isOn && !isTrue(known, "enabled") && on() >= mostOn)
                return limitReached();
            known["enabled"] = isOn;
            return done(isOn ? "پاسخ خودکار روشن شد." : "پاسخ خودکار خاموش شد.", written(known));
        });
    }
    Answer remove(const Request& request)
    {
        return withRule(request, [&](const json::object&) {
            // The record passed in is gone or replaced after this, which is why the lambda doesn't
            // name it. If the rule was switched on, a paused one behind it can move up and answer.
            std::erase_if(m_rules, [id = request.id()](const json::object& record) {
                return number(record, "id") == id;
            });
            return done("پاسخ خودکار حذف شد.");
        });
    }
    Answer tryText(const Json& body) const
    {
        const auto message = text(body, "text");
        for (const auto& record : m_rules) {
            // The first rule that fits wins. Among the four seeded rules, a whatsapp message
            // containing a delivery keyword gets the delivery reply; any other falls through to
            // the night rule, whose empty keyword list fits every text.
            const auto& words = record.at("keywords").as_array();
            const bool isMeant = words.empty() || std::ranges::any_of(words, [&](const Json& word) {
                return message.contains(toQString(word.as_string()));
            });
            if (isMeant && isAnswering(record) && text(record, "platform") == text(body, "platform")
                && text(record, "trigger") == text(body, "trigger")) {
                const auto& action = record.at("actions").as_array().at(0);
                return done("پاسخ پیدا شد.",
                    Json { { "match", { { "name", record.at("name") } } },
                        { "reply",
                            toJsonString(text(action, "text").replace("{name}", "مریم")) } });
            }
        }
        // Finding no rule is a normal result of a try, so it is sent with done and two nulls, not
        // with refused.
        return done("پاسخی پیدا نشد.", Json { { "match", nullptr }, { "reply", nullptr } });
    }

private:
    json::object& add(json::object record)
    {
        // Replaces an id or a count that the client may have sent. The returned reference holds
        // only until m_rules grows or shrinks, since its elements may then move.
        record["id"] = ++m_lastId;
        record["replies_count"] = 0;
        return m_rules.emplace_back(std::move(record));
    }
    Answer withRule(const Request& request, const std::function<Answer(json::object&)>& operation)
    {
        for (auto& record : m_rules) {
            // Returns at once, because the operation may have erased the record and made the
            // loop's iterators invalid.
            if (number(record, "id") == request.id())
                return operation(record);
        }
        return refused(404, "این پاسخ خودکار دیگر وجود ندارد.");
    }

    static Answer limitReached()
    {
        auto answer = refused(422,
            QString(
                "بیشتر از %1 پاسخ خودکار نمی‌تواند روشن باشد. اول یکی را خاموش کنید.")
                .arg(mostOn));
        // refused is given just a status and a message, so its body is parsed, extended by the
        // code and written back.
        auto body = parseJson(answer.body).as_object();
        body["code"] = "auto_reply_limit_reached";
        answer.body = toBytes(body);
        return answer;
    }
    std::optional<Answer> objection(const json::object& body, bool isSwitchedOn) const
    {
        // An absent actions key makes at() throw, so clients have to send it, also on an update.
        // An empty optional at the end means that there is no objection.
        if (body.at("actions").as_array().empty() || text(body, "name").isEmpty())
            return refused(422, "نام و متن جواب را بنویسید.");
        if (isSwitchedOn && on() >= mostOn)
            return limitReached();
        return {};
    }

    int on() const
    {
        // Includes paused rules, so the result can be higher than mostOn.
        return int(std::ranges::count_if(
            m_rules, [](const json::object& record) { return isTrue(record, "enabled"); }));
    }
    /// Whether the rule answers. Only the first few rules that are switched on do; the others wait
    /// until there is room.
    bool isAnswering(const json::object& record) const
    {
        int before = 0;
        for (const auto& other : m_rules) {
            // Compares addresses, so record must be an element of m_rules; for a copy the loop
            // would run to the end and count all enabled rules. With four on, the third finds two
            // before it and answers, while the fourth finds three and waits.
            if (&other == &record)
                break;
            before += isTrue(other, "enabled");
        }
        return isTrue(record, "enabled") && before < mostOn;
    }
    int activeOn(const QString& platform) const
    {
        return int(std::ranges::count_if(m_rules, [&](const json::object& record) {
            return text(record, "platform") == platform && isAnswering(record);
        }));
    }
    json::object written(const json::object& record) const
    {
        auto copy = record;
        // Uses record and not copy, whose address isn't in m_rules. It also overrides a paused
        // value that a client sent back and update stored.
        copy["paused"] = isTrue(record, "enabled") && !isAnswering(record);
        return copy;
    }
    Json limit() const
    {
        // Four rules on give used 3 and paused 1; two give 2 and 0.
        return { { "max", mostOn }, { "used", std::min(on(), mostOn) },
            { "paused", std::max(0, on() - mostOn) } };
    }

    Account& m_account;
    // In order of creation, which is also the order in which rules get a place and are tried.
    std::vector<json::object> m_rules;
    int m_lastId = 60;
};

}

void serveAutoReplies(Account& account)
{
    // Each handler holds a copy of this pointer, so the desk lives as long as they do. The desk
    // refers to the account, which has to outlive it.
    const auto desk = std::make_shared<ReplyDesk>(account);
    auto& router = account.router;
    router.on(
        "GET /api/v1/auto-replies/catalog", [desk](const Request&) { return desk->catalog(); });
    router.on("GET /api/v1/auto-replies",
        [desk](const Request& request) { return desk->index(request); });
    router.on("GET /api/v1/auto-replies/history",
        [desk](const Request& request) { return desk->history(request); });
    router.on("POST /api/v1/auto-replies",
        [desk](const Request& request) { return desk->create(request); });
    router.on("POST /api/v1/auto-replies/try",
        [desk](const Request& request) { return desk->tryText(request.json()); });
    router.on("PUT /api/v1/auto-replies/{id}",
        [desk](const Request& request) { return desk->update(request); });
    router.on("POST /api/v1/auto-replies/{id}/toggle",
        [desk](const Request& request) { return desk->toggle(request); });
    router.on("DELETE /api/v1/auto-replies/{id}",
        [desk](const Request& request) { return desk->remove(request); });
}

}
