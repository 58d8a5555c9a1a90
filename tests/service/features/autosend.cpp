/*
 * Keeps forwarding rules in memory and answers the routes that list, create, change, switch and
 * remove them; no message is forwarded here. AutosendDesk holds the rules and the customer's
 * limits, but looks chats and messengers up in the account for each answer, so it shows their
 * present state. create and update send a rule through fill, which reads and checks the whole
 * request, while the smaller routes change one part directly. written turns a rule's ids into chat
 * records for the client.
 */
#include "service/account.h"

// AutoSend: rules that forward new messages of a chat. The shop has several rules. The customer
// with 09121234568 has a single one and no room for another, and the one with 09121234569 has none
// and no limits.

namespace palindorvex::service {

namespace {

using Ids = std::vector<int>;

Ids idsIn(const Json& list)
{
    // to_number throws for an entry that isn't a number, so such an entry never becomes an id.
    Ids ids;
    for (const auto& id : list.as_array())
        ids.push_back(int(id.to_number<qint64>()));
    return ids;
}

Ids idsIn(const QString& list)
{
    Ids ids;
    // Empty parts are dropped, so "3,,7" gives 3 and 7. toInt gives 0 for text that isn't a
    // number, and fill then looks up chat 0 like any other id.
    for (const auto& id : list.split(',', Qt::SkipEmptyParts))
        ids.push_back(id.toInt());
    return ids;
}

json::object noFilters()
{
    return { { "skip_forwarded", false }, { "skip_keywords", json::array() },
        { "required_keywords", json::array() }, { "blocked_types", json::array() },
        { "text_only", false }, { "quiet_hours", nullptr }, { "delay_seconds", 0 } };
}

// Chats are kept as ids and looked up when an answer is written. reports is the chat that requests
// call status_chat_id.
struct Rule {
    int id = 0;
    bool isOn = true;
    Ids sources;
    int reports = 0;
    Ids targets;
    /// The settings status_notify, split_long_messages and split_long_captions.
    json::object settings;
    json::object filters = noFilters();
};

class AutosendDesk {
public:
    explicit AutosendDesk(Account& account)
        : m_account(account)
    {
        // An empty object differs from no object: with the empty one mostRules gives 1, without
        // one create checks no number. The digit 8 is tested first and brings limits even to an
        // account that isn't established.
        if (account.phone.endsWith('8'))
            m_limits = json::object();
        else if (account.established && !account.phone.endsWith('9'))
            m_limits = json::object { { "autosends", 5 }, { "sources", 3 } };
        if (account.established && !account.phone.endsWith('9'))
            seed(!account.phone.endsWith('8'));
    }

    Json overview() const
    {
        json::array items;
        for (const auto& rule : m_rules)
            items.push_back(written(rule));
        json::array platforms;
        for (const auto& messenger : m_account.messengers.all()) {
            // platform dereferences sending, so messengers without it must be left out here.
            if (messenger.sending)
                platforms.push_back(platform(messenger));
        }
        json::object data { { "items", items }, { "platforms", platforms } };
        // Without limits the key is absent, not null.
        if (m_limits)
            data["limits"] = *m_limits;
        return data;
    }

    Answer create(const Request& request)
    {
        // Rules that are switched off count too, so toggle needs no check of its own. With three
        // seeded rules and a limit of five, two more fit. mostRules dereferences m_limits, hence
        // the order of the conditions.
        if (m_limits && int(m_rules.size()) >= mostRules())
            return refused(
                422, "به سقف ارسال‌های خودکارتان رسیده‌اید.");
        // The id is counted only after fill has accepted the rule, so a refused request uses up
        // none.
        Rule rule { .id = m_lastId + 1 };
        if (auto objection = fill(rule, request.json()))
            return *objection;
        ++m_lastId;
        m_rules.push_back(rule);
        return done("ارسال خودکار روشن شد.", written(rule));
    }
    Answer update(const Request& request)
    {
        return withRule(request, [&](Rule& known) {
            // fill writes into the rule before checking it. The copy keeps the known rule whole if
            // the request is refused, and it carries over id and isOn, which fill doesn't set.
            auto rule = known;
            if (auto objection = fill(rule, request.json()))
                return *objection;
            known = rule;
            return done("تغییرات ارسال خودکار ذخیره شد.", written(known));
        });
    }
    Answer remove(const Request& request)
    {
        return withRule(request, [&](const Rule& rule) {
            // The id is copied into the lambda, because rule refers into m_rules and erase_if
            // moves other elements over it while it runs.
            std::erase_if(m_rules, [id = rule.id](const Rule& other) { return other.id == id; });
            return done("ارسال خودکار حذف شد.");
        });
    }
    Answer changeSettings(const Request& request)
    {
        return withRule(request, [&](Rule& rule) {
            put(rule.settings, request.json());
            return done("تنظیمات ذخیره شد.", rule.settings);
        });
    }
    Answer changeFilters(const Request& request)
    {
        return withRule(request, [&](Rule& rule) {
            // Merges key by key, so filters that aren't sent stay as they are. fill, by contrast,
            // replaces them all at once.
            put(rule.filters, request.json());
            return done("فیلترها ذخیره شد.", Json { { "filters", rule.filters } });
        });
    }
    Answer toggle(const Request& request)
    {
        return withRule(request, [&](Rule& rule) {
            rule.isOn = isTrue(request.json(), "status");
            return done(rule.isOn ? "ارسال خودکار روشن شد." : "ارسال خودکار خاموش شد.",
                Json { { "status", rule.isOn } });
        });
    }

private:
    /// The number of rules that the customer may have; one if the limits don't say.
    int mostRules() const
    {
        return m_limits->contains("autosends") ? number(*m_limits, "autosends") : 1;
    }
    /// The ids of some of a messenger's chats that take messages, from the given place on.
    Ids chats(const char* messenger, std::size_t from, std::size_t count) const
    {
        Ids ids;
        for (const auto& chat : m_account.messengers.chats()) {
            if (chat.messenger == messenger && isTrue(chat.record, "can_send"))
                ids.push_back(chat.id);
        }
        // Both ends are cut to the list: with ten chats, from 8 and count 12 give the last two,
        // and from 20 gives none.
        from = std::min(from, ids.size());
        return { ids.begin() + from, ids.begin() + std::min(from + count, ids.size()) };
    }
    static void put(json::object& record, const Json& changes)
    {
        // A value is replaced as a whole; nested objects aren't merged.
        for (const auto& [key, value] : changes.as_object())
            record[key] = value;
    }

    void seed(bool hasSeveral)
    {
        const auto joined = [](std::initializer_list<Ids> lists) {
            Ids all;
            for (const auto& list : lists)
                all.insert(all.end(), list.begin(), list.end());
            return all;
        };
        const json::object settings { { "status_notify", false }, { "split_long_messages", true },
            { "split_long_captions", true } };
        // Seeded rules don't pass through fill, so their places are chosen to meet its condition:
        // no chat of one is a source of another. at(0) throws if too few chats take messages: the
        // reports need seven on telegram here, eight for the second rule, and 22 on whatsapp for
        // the third.
        m_rules.push_back({ .id = ++m_lastId,
            .sources = chats("telegram", 0, hasSeveral ? 2 : 1),
            .reports = chats("telegram", 6, 1).at(0),
            .targets = joined({ chats("telegram", 8, 12), chats("bale", 0, 10),
                chats("eitaa", 0, 3), chats("whatsapp", 0, 12), chats("instagram", 0, 3) }),
            .settings = settings });
        m_rules.back().filters["skip_keywords"] = { "تبلیغ", "حراج" };
        m_rules.back().filters["delay_seconds"] = 30;
        if (!hasSeveral)
            return;
        // Its whatsapp targets, places 2 to 7, are targets of the first rule too. That is allowed,
        // since fill compares with the sources of other rules and not with their targets.
        m_rules.push_back({ .id = ++m_lastId,
            .sources = chats("telegram", 2, 1),
            .reports = chats("telegram", 7, 1).at(0),
            .targets = joined({ chats("splus", 0, 4), chats("whatsapp", 2, 6) }),
            .settings = settings });
        m_rules.push_back({ .id = ++m_lastId,
            .isOn = false,
            .sources = chats("whatsapp", 20, 1),
            .reports = chats("whatsapp", 21, 1).at(0),
            .targets = joined({ chats("rubika", 0, 1), chats("eitaa", 1, 2) }),
            .settings = settings });
    }

    Answer withRule(const Request& request, const std::function<Answer(Rule&)>& operation)
    {
        // The reference handed to the operation holds until m_rules changes, so remove must not
        // use it after erasing.
        const auto rule = std::ranges::find(m_rules, request.id(), &Rule::id);
        if (rule == m_rules.end())
            return refused(404, "این ارسال خودکار دیگر وجود ندارد.");
        return operation(*rule);
    }

    /// Fills the rule with the request's values. Returns an answer with the reason if they can't be
    /// accepted.
    std::optional<Answer> fill(Rule& rule, const Json& body) const
    {
        // Reads everything first and checks afterwards, so after a refusal the rule holds the
        // refused values and has to be dropped. Keys read with at() must be present, or it throws.
        // The sources come as a JSON array, but the targets as one string with commas.
        rule.sources = idsIn(body.at("source_chat_ids"));
        rule.reports = number(body, "status_chat_id");
        rule.targets = idsIn(text(body, "chat_ids"));
        // The service sorts the ids, so clients can't rely on the order in which they sent them.
        std::ranges::sort(rule.targets);
        for (const auto* key : { "status_notify", "split_long_messages", "split_long_captions" })
            rule.settings[key] = body.at(key);
        rule.filters = body.at("filters").as_object();
        if (rule.sources.empty() || rule.targets.empty())
            return refused(422, "منبع و مقصدها را انتخاب کنید.");
        // Targets, sources and the chat for reports go through the same two checks: each must
        // exist, and none may be a source of another rule.
        auto all = rule.targets;
        all.insert(all.end(), rule.sources.begin(), rule.sources.end());
        all.push_back(rule.reports);
        if (std::ranges::any_of(all, [this](int id) { return !m_account.messengers.chat(id); }))
            return refused(422, "یکی از چت‌ها دیگر وجود ندارد.");
        for (const auto& other : m_rules) {
            const auto isItsSource = [&other](int id) {
                return std::ranges::find(other.sources, id) != other.sources.end();
            };
            // A rule isn't compared with itself, so an update can keep its sources. Others count
            // even when they are switched off. In the seeded shop, a new rule that targets the
            // first telegram chat is refused, because rule 21 has it as a source.
            if (other.id != rule.id && std::ranges::any_of(all, isItsSource))
                return refused(422, "این چت منبع یک ارسال خودکار دیگر است.");
        }
        return {};
    }

    json::object platform(const Messenger& messenger) const
    {
        json::array chats;
        for (const auto& chat : m_account.messengers.chats()) {
            if (chat.messenger == messenger.name)
                chats.push_back(chat.record);
        }
        // sending must be set, which overview checks before the call. can_receive is true or false
        // for an account and null for other messengers.
        return { { "name", toJsonString(messenger.name) }, { "status", *messenger.sending },
            { "can_receive", messenger.isAccount() ? Json(messenger.isConnected()) : Json() },
            { "chats", chats } };
    }
    Json chat(int id) const
    {
        const auto* chat = m_account.messengers.chat(id);
        // A chat that no longer exists gives null. chats leaves it out of its list, while
        // source_chat and status_chat pass the null on.
        if (!chat)
            return nullptr;
        auto record = chat->record;
        const auto* messenger = m_account.messengers.find(chat->messenger);
        record["platform_name"] = toJsonString(chat->messenger);
        record["platform_status"]
            = messenger && messenger->sending ? Json(*messenger->sending) : Json();
        return record;
    }
    json::array chats(const Ids& ids) const
    {
        json::array chats;
        for (const int id : ids) {
            if (auto record = chat(id); !record.is_null())
                chats.push_back(record);
        }
        return chats;
    }
    json::object written(const Rule& rule) const
    {
        json::object record { { "id", rule.id }, { "status", rule.isOn },
            { "filters", rule.filters }, { "source_chats", chats(rule.sources) },
            { "source_chat", rule.sources.empty() ? Json() : chat(rule.sources.front()) },
            { "status_chat", chat(rule.reports) }, { "chats", chats(rule.targets) } };
        // The settings go to the top level of the record, next to id and status, while the filters
        // stay nested under their own key.
        put(record, rule.settings);
        return record;
    }

    Account& m_account;
    std::vector<Rule> m_rules;
    /// The customer's limits; empty for a customer without limits.
    std::optional<json::object> m_limits;
    int m_lastId = 20;
};

}

void serveAutosend(Account& account)
{
    const auto desk = std::make_shared<AutosendDesk>(account);
    // Binds a method to a route. Each handler gets its own copy of the desk pointer, which keeps
    // the desk alive after this function. overview takes no request and returns plain JSON, so it
    // doesn't fit this helper and is bound separately.
    const auto on = [&account, desk](
                        const QString& route, Answer (AutosendDesk::*operation)(const Request&)) {
        account.router.on(route,
            [desk, operation](const Request& request) { return (*desk.*operation)(request); });
    };
    account.router.on("GET /api/v1/auto-sends", [desk](const Request&) {
        return done("ارسال‌های خودکار دریافت شد.", desk->overview());
    });
    on("POST /api/v1/auto-sends", &AutosendDesk::create);
    on("PUT /api/v1/auto-sends/{id}", &AutosendDesk::update);
    on("DELETE /api/v1/auto-sends/{id}", &AutosendDesk::remove);
    on("PATCH /api/v1/auto-sends/{id}/settings", &AutosendDesk::changeSettings);
    on("PATCH /api/v1/auto-sends/{id}/filters", &AutosendDesk::changeFilters);
    on("POST /api/v1/auto-sends/{id}/toggle", &AutosendDesk::toggle);
}

}
